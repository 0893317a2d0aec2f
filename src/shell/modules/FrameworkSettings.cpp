/*
 * Lets the list of module settings files be read from the asset's data.
 */
#include "shell/modules/FrameworkSettings.h"

#include "engine/data/Describe.h"

void FrameworkSettings::Describe(Engine::Class<FrameworkSettings>& type) {
    type.Base<Engine::Asset>().Field("settings", &FrameworkSettings::m_Settings);
}
