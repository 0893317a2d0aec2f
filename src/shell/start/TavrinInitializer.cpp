#include "shell/start/TavrinInitializer.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "localization/LegacyLocales.h"
#include "shell/cameras/BackgroundColorCameraManager.h"

void TavrinInitializer::Describe(Engine::Class<TavrinInitializer>& type) {
    type.Base<ScriptableInitializer>().Field("blackCameraTemplate", &TavrinInitializer::m_BlackCameraTemplate);
}

void TavrinInitializer::InitializeGame() {
    LocaleUpdateInitializer::SetLocaleUponVersionUpdate();
    BackgroundColorCameraManager::InitializeBackgroundCamera(m_BlackCameraTemplate, Engine::Color::White);
}
