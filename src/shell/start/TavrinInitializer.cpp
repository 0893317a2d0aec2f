#include "shell/start/TavrinInitializer.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "localization/LegacyLocales.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/OrderService.h"
#include "orders/requests/SpecialOrderManager.h"
#include "shell/cameras/BackgroundColorCameraManager.h"

void TavrinInitializer::Describe(Engine::Class<TavrinInitializer>& type) {
    type.Base<ScriptableInitializer>().Field("blackCameraTemplate", &TavrinInitializer::m_BlackCameraTemplate);
}

void TavrinInitializer::InitializeGame() {
    LocaleUpdateInitializer::SetLocaleUponVersionUpdate();
    SpecialOrderManager::PrewarmInstance();
    DecorationManager::PrewarmInstance();
    DynamicOrderManager::PrewarmInstance();
    OrderService::Offer();
    BackgroundColorCameraManager::InitializeBackgroundCamera(m_BlackCameraTemplate, Engine::Color::White);
}
