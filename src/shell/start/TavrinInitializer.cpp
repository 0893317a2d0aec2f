/*
 * Does the game's one-time preparations. It runs inside GameInitializer::Initialize, so an
 * exception from any step here makes the whole step fail, and the steps after it are left out. The
 * first view is launched only after the last line has returned.
 */
#include "shell/start/TavrinInitializer.h"

#include "ads/AdvertisementHelper.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/platform/Preferences.h"
#include "localization/LegacyLocales.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/OrderService.h"
#include "orders/requests/SpecialOrderManager.h"
#include "shell/cameras/BackgroundColorCameraManager.h"
#include "telemetry/attribution/SearchAdAttributionDetailsListener.h"

void TavrinInitializer::Describe(Engine::Class<TavrinInitializer>& type) {
    type.Base<ScriptableInitializer>().Field("blackCameraTemplate", &TavrinInitializer::m_BlackCameraTemplate);
}

void TavrinInitializer::InitializeGame() {
    LocaleUpdateInitializer::SetLocaleUponVersionUpdate();
    SpecialOrderManager::PrewarmInstance();
    DecorationManager::PrewarmInstance();
    DynamicOrderManager::PrewarmInstance();
    OrderService::Offer();
    SearchAdAttributionDetailsListener::PrewarmInstance();
    // Stores a function, not its result: the preference is read anew at each call, so a loop
    // completed later in the run counts at once.
    AdvertisementHelper::IsFreeLoopCompleted() = [] { return Engine::Preferences::GetInt("FREE_LOOP_COMPLETE") == 1; };
    BackgroundColorCameraManager::InitializeBackgroundCamera(m_BlackCameraTemplate, Engine::Color::White);
}
