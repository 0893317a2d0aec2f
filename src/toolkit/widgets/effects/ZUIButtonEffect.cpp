/*
 * Connects an effect to the button on its own object and to the configuration, and passes both on
 * to virtual hooks. Button events arrive between enabling and disabling, but configuration updates
 * from creation to destruction, so a disabled effect still takes them in.
 */
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/ZUIInitializer.h"

void ZUIButtonEffect::Describe(Engine::Class<ZUIButtonEffect>& type) {
    type.Field("configID", &ZUIButtonEffect::m_ConfigID);
}

void ZUIButtonEffect::OnCreated() {
    // Looked up here because OnEnabled and OnDisabled do nothing without it.
    m_Button = GetComponent<IZUIButton>();
    ZUIInitializer::ConfigurationUpdated().Add(this, &ZUIButtonEffect::OnConfigurationUpdated);
    // The event tells only of later updates, so a configuration that is already there is applied
    // now. This runs the subclass's hook before the rest of its own OnCreated.
    if (const auto* config = ZUIInitializer::Configuration()) OnConfigurationUpdated(*config);
}

void ZUIButtonEffect::OnEnabled() {
    if (!m_Button) return;
    m_Button->Deselected.Add(this, &ZUIButtonEffect::OnButtonDeselected);
    m_Button->Pressed.Add(this, &ZUIButtonEffect::OnButtonPressed);
    m_Button->Released.Add(this, &ZUIButtonEffect::OnButtonReleased);
    m_Button->Selected.Add(this, &ZUIButtonEffect::OnButtonSelected);
}

void ZUIButtonEffect::OnDisabled() {
    if (!m_Button) return;
    // Mirrors OnEnabled: an event hooked up there must be taken off here too, or it would still
    // arrive while the effect is disabled.
    m_Button->Deselected.Remove(this, &ZUIButtonEffect::OnButtonDeselected);
    m_Button->Pressed.Remove(this, &ZUIButtonEffect::OnButtonPressed);
    m_Button->Released.Remove(this, &ZUIButtonEffect::OnButtonReleased);
    m_Button->Selected.Remove(this, &ZUIButtonEffect::OnButtonSelected);
}

void ZUIButtonEffect::OnDestroyed() {
    ZUIInitializer::ConfigurationUpdated().Remove(this, &ZUIButtonEffect::OnConfigurationUpdated);
}

const ButtonEffectsSettings* ZUIButtonEffect::FindSettings(const ZuvekUIConfiguration& config) const {
    // An effect without an id has no settings, since the configuration keeps no entry under an
    // empty one.
    return config.ButtonEffectsSettings().Find(m_ConfigID);
}
