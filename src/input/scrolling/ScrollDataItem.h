#pragma once
// One entry of a tray: what it shows, how much room it needs, and its id, by which everyone finds it.
// It stays in its list; a cell of the tray borrows the shown object while the entry is in view.

#include "engine/base/Object.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace Engine {
class AudioClip;
class Collider;
} // namespace Engine

class ScrollDataItem : public Engine::Component {
public:
    static void Describe(Engine::Class<ScrollDataItem>& type);

    // Where it lies across the tray.
    enum class eAlignment { CENTER = 0, LEFT_OR_BOTTOM = 1, RIGHT_OR_TOP = 2 };

    virtual const std::string& GetItemId() const { return m_ItemId; }
    virtual void SetItemId(std::string_view id) { m_ItemId = id; }

    Engine::SceneObject* GetToBeDisplayed() const { return m_ToBeDisplayed.Get(); }
    void SetToBeDisplayed(Engine::SceneObject* object);
    // A copy takes the shown object's place; what else was chosen inside it is found there, too.
    void ReplaceToBeDisplayed(Engine::SceneObject& copy);
    Engine::Collider* GetItemCollider() const { return m_ItemCollider.Get(); }
    void SetItemCollider(Engine::Collider* collider);

    eAlignment GetAlignment() const { return m_Alignment; }
    float GetAlignmentPadding() const { return m_AlignmentPadding; } // from the tray's middle line, at a side
    const std::shared_ptr<Engine::AudioClip>& GetSFXTouchBegin() const { return m_SFXTouchBegin; }
    const std::shared_ptr<Engine::AudioClip>& GetSFXTouchEnded() const { return m_SFXTouchEnded; }
    const std::shared_ptr<Engine::AudioClip>& GetSFXTap() const { return m_SFXTap; }

    // Off, it keeps its place in the list but is never seen.
    bool IsShownInTray() const { return m_ShowInTray; }
    void SetShownInTray(bool isShown) { m_ShowInTray = isShown; }

    virtual void HighlightItem(bool isHighlighted);
    bool IsItemHighlighted() const { return m_ItemIsHighlighted; }

    // By the names of their objects, as in a dictionary.
    static bool ComesBefore(const ScrollDataItem& a, const ScrollDataItem& b);

private:
    Engine::Ref<Engine::SceneObject> m_ToBeDisplayed;
    Engine::Ref<Engine::Collider> m_ItemCollider;
    std::shared_ptr<Engine::AudioClip> m_SFXTouchBegin, m_SFXTouchEnded, m_SFXTap;
    eAlignment m_Alignment = eAlignment::CENTER;
    float m_AlignmentPadding = 0.0f;
    std::string m_ItemId;
    Engine::Ref<Engine::SceneObject> m_HighlightItem;
    bool m_ItemIsHighlighted = false;
    bool m_ShowInTray = true;
};
