#pragma once
// The base of what happens when the button or toggle beside it is used; a screen puts a button's behaviour together
// from several. Owned by its scene object. A subclass that overrides a hook of its life calls its base's first.

#include "engine/scene/Component.h"

#include <string>

class ButtonEffectsSettings;
class IZUIButton;
class ZuvekUIConfiguration;

class ZUIButtonEffect : public Engine::Component {
public:
    static void Describe(Engine::Class<ZUIButtonEffect>& type);

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnDestroyed() override;

    // Only while it is enabled.
    virtual void OnButtonDeselected(IZUIButton& button) {}
    virtual void OnButtonPressed(IZUIButton& button) {}
    virtual void OnButtonReleased(IZUIButton& button) {}
    virtual void OnButtonSelected(IZUIButton& button) {}
    // When it is created, and at every change.
    virtual void OnConfigurationUpdated(const ZuvekUIConfiguration& config) {}

    // What the configuration says of this effect; none if it says nothing.
    const ButtonEffectsSettings* FindSettings(const ZuvekUIConfiguration& config) const;

    std::string m_ConfigID;
    Engine::Ref<IZUIButton> m_Button; // there may be none
};
