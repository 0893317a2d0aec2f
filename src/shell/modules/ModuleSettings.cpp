/*
 * Lets a module's on/off switch be read from its settings file.
 */
#include "shell/modules/ModuleSettings.h"

#include "engine/data/Describe.h"

void ModuleSettings::Describe(Engine::Class<ModuleSettings>& type) {
    type.Base<Engine::Asset>().Field("isEnabled", &ModuleSettings::m_IsEnabled);
}
