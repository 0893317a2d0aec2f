#pragma once
// A spot that shows one decoration of its type at most, and tells its observers when it is pressed.
// Its controller gives it the id under which that decoration is saved.

#include "input/touch/BaseTouchable.h"
#include "input/touch/ButtonComponent.h"

class Decoration;
class DecorationDataItem;
namespace Engine {
class AudioClip;
}

class DecorationAnchor : public BaseTouchable, public IButton {
public:
    static void Describe(Engine::Class<DecorationAnchor>& type);

    const std::string& AnchorType() const { return m_AnchorType; }
    const std::string& AnchorID() const { return m_AnchorID; }
    void SetAnchorID(std::string id) { m_AnchorID = std::move(id); }

    // --- Its decoration. Nothing of this is saved.

    bool IsEmpty() const { return !m_Item; }
    std::string ItemID() const; // empty without one
    void SetItem(const DecorationDataItem& item);
    void SetItem(std::string_view controllerId, std::string_view itemID) {
        SetItem(controllerId, m_AnchorType, itemID);
    }
    virtual void SetItem(std::string_view controllerId, std::string_view anchorType, std::string_view itemID);
    virtual void DestroyItem();

    // --- Presses

    void SetAcceptsPresses(bool accepts) { m_IsEnabled = accepts; }
    void CancelButton();
    bool OnButtonDown() override;
    void OnButtonUp() override { SetState(ButtonComponent::ButtonState::ButtonUp); }
    void OnButtonFire() override;
    void OnButtonCancel() override { SetState(ButtonComponent::ButtonState::ButtonCancel); }

protected:
    void OnCreated() override;
    void OnDestroyed() override;

private:
    void SetState(ButtonComponent::ButtonState state);

    bool m_IsEnabled = true;
    std::shared_ptr<Engine::AudioClip> m_ButtonFireSFX;
    std::unique_ptr<ButtonComponent> m_ButtonController;
    Engine::Ref<Decoration> m_Item;
    std::string m_AnchorType, m_AnchorID;
};

// Can't be pressed, and so leaves the fair its taps.
class StallDecorationAnchor : public DecorationAnchor {
protected:
    void OnCreated() override {}
};

// Its decoration takes the place of the booth's own parts, which come back when it goes.
class StallStyleAnchor : public StallDecorationAnchor {
public:
    static void Describe(Engine::Class<StallStyleAnchor>& type);

    using DecorationAnchor::SetItem;
    void SetItem(std::string_view controllerId, std::string_view anchorType, std::string_view itemID) override;
    void DestroyItem() override;

private:
    void ShowPlainParts(bool areShown) const;

    std::vector<Engine::Ref<Engine::SceneObject>> m_PlainParts;
};

// Takes its decorations from one category, whichever it is told.
class StallDecorationMenuAnchor : public DecorationAnchor {
public:
    static void Describe(Engine::Class<StallDecorationMenuAnchor>& type);

    using DecorationAnchor::SetItem;
    void SetItem(std::string_view, std::string_view anchorType, std::string_view itemID) override {
        DecorationAnchor::SetItem(m_AnchorCategory, anchorType, itemID);
    }

private:
    std::string m_AnchorCategory;
};
