/*
 * Switches a scene object on or off from the settings service, once at creation and again when the
 * settings report an update.
 */
#include "shell/title/ESRBTag.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "shell/services/ISettingsConfiguration.h"

void ESRBTag::Describe(Engine::Class<ESRBTag>& type) {
    type.Field("tag", &ESRBTag::m_Tag);
}

void ESRBTag::OnCreated() {
    if (auto* settings = CoreServices::Get<ISettingsConfiguration>())
        settings->Updated().Add(this, &ESRBTag::UpdateTag);
    UpdateTag();
}

void ESRBTag::UpdateTag() {
    const auto* settings = CoreServices::Get<ISettingsConfiguration>();
    // Without a settings service the tag is shown.
    if (m_Tag) m_Tag->SetActive(!settings || settings->ShowESRB());
}
