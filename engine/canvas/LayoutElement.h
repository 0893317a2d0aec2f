#pragma once
// Says what its rectangle should measure in a layout, in place of what its picture or text would say. -1 is unset.
// Owned by its scene object.

#include "engine/canvas/CanvasComponent.h"

namespace Engine {

template <class T>
class Class;

class LayoutElement : public CanvasComponent {
public:
    static void Describe(Class<LayoutElement>& type);

    float GetMinWidth() const { return m_MinWidth; }
    float GetMinHeight() const { return m_MinHeight; }
    float GetPreferredWidth() const { return m_PreferredWidth; }
    float GetPreferredHeight() const { return m_PreferredHeight; }
    float GetFlexibleWidth() const { return m_FlexibleWidth; }
    float GetFlexibleHeight() const { return m_FlexibleHeight; }
    bool IsIgnored() const { return m_IsIgnored; }
    void SetMinWidth(float width) { Set(m_MinWidth, width); }
    void SetMinHeight(float height) { Set(m_MinHeight, height); }
    void SetPreferredWidth(float width) { Set(m_PreferredWidth, width); }
    void SetPreferredHeight(float height) { Set(m_PreferredHeight, height); }
    void SetFlexibleWidth(float share) { Set(m_FlexibleWidth, share); }
    void SetFlexibleHeight(float share) { Set(m_FlexibleHeight, share); }
    // The group leaves it where it is.
    void SetIgnored(bool isIgnored) { Set(m_IsIgnored, isIgnored); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    LayoutWishes GetLayoutWishes(Axis axis) const override;
    int GetLayoutPriority() const override { return 1; }

private:
    void RequestLayout();
    template <class T>
    void Set(T& field, T value) {
        if (field == value) return;
        field = value;
        RequestLayout();
    }

    float m_MinWidth = -1.0f, m_MinHeight = -1.0f;
    float m_PreferredWidth = -1.0f, m_PreferredHeight = -1.0f;
    float m_FlexibleWidth = -1.0f, m_FlexibleHeight = -1.0f;
    bool m_IsIgnored = false;
};

} // namespace Engine
