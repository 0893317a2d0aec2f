#pragma once
// The toolkit's on and off. It tells what a button tells, so that the same effects serve it; Released comes before a
// tap flips it. Owned by its scene object.

#include "engine/canvas/Toggle.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/styles/IZUIStylable.h"
#include "toolkit/widgets/styles/PlatformStyleMaskDictionary.h"

class ZUIToggle : public Engine::Toggle, public IZUIButton, public IZUIElement, public IZUIStylable {
public:
    static void Describe(Engine::Class<ZUIToggle>& type);

    // Only while it is enabled.
    Engine::Event<bool> ValueChanged;

    void SetStyle(const ZUIStylePointer& style) override;

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnPointerEnter(const Engine::PointerEvent& event) override;
    void OnPointerExit(const Engine::PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnSubmitted() override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

    virtual void OnValueChanged(bool isOn) { ValueChanged.Raise(isOn); }
    ZUIStyleResource::eStyleMask GetActiveStyleMask() const { return m_ActiveStyleMask; }

private:
    void Raise(const Engine::Event<IZUIButton&>& event);

    ZUIStylePointer m_Style;
    ZUIStyleResource::eStyleMask m_DefaultStyleMask = ZUIStyleResource::eStyleMask::Default;
    PlatformStyleMaskDictionary m_PlatformSpecificStyleMasks;
    ZUIStyleResource::eStyleMask m_ActiveStyleMask = ZUIStyleResource::eStyleMask::Default;
    bool m_IsPointerInside = false;
};
