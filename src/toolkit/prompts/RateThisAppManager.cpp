/*
 * Counts finished loops and shows the rating prompt when a chain of conditions allows it. Callers
 * reach TriggerPopup through the IRateThisApp service, and the prompt comes back through
 * HandleRateItPressed once the user agrees. The lifetime count and the rated mark are kept by the
 * SaveManager, while the session counts are plain fields that start at 0 with each new manager.
 */
#include "toolkit/prompts/RateThisAppManager.h"

#include "core/singletons/CoreServices.h"
#include "engine/phone/SystemInfo.h"
#include "native/ZuvekInternetReachability.h"
#include "native/stores/AppDistributionPlatform.h"
#include "save/SaveManager.h"
#include "shell/services/IRateThisApp.h"
#include "telemetry/ZuvekTelemetry.h"
#include "toolkit/prompts/RateThisAppConfiguration.h"
#include "toolkit/prompts/RateThisAppPrompt.h"

namespace {
// Holds no state and looks the manager up at each call, so it keeps no pointer that could grow
// old.
class Service final : public Engine::Object, public IRateThisApp {
public:
    bool TriggerPopup() override { return RateThisAppManager::Instance().TriggerPopup(); }
};
} // namespace

Engine::Static<bool (*)()> RateThisAppManager::HasCompletedInitialCondition;

void RateThisAppInitializer::InitializeModule() {
    // The manager is made before the service is set, because the service goes straight to
    // Instance() when it is used.
    RateThisAppManager::PrewarmInstance();
    CoreServices::Set<IRateThisApp>(std::make_shared<Service>());
    OnSuccess();
}

void RateThisAppManager::Initialize() {
    SingletonComponent::Initialize();
    m_Config = DynamicConfiguration::Create<RateThisAppConfiguration>();
    m_Config->Load();
}

// --- Asking

bool RateThisAppManager::TriggerPopup() {
    // Both counts rise before the check, so the loop just ended is included, and is kept even when
    // the answer is no. With limits of 2, 6 and 1 and 4 loops saved, the first loop gives 1 and 5
    // and is refused, the second gives 2 and 6 and may ask, and after that 1 < 1 fails.
    ++m_GameLoopsThisSession;
    SaveManager::Instance().Save(SaveKeys::LOOPS_COMPLETE, GameLoopsCompletedLifetime() + 1);
    if (!ShouldShowRateThisApp()) return false;
    TriggerRateThisApp();
    return true;
}

bool RateThisAppManager::ShouldShowRateThisApp() const {
    // A null function means that the game set no condition, which counts as met.
    const auto condition = *HasCompletedInitialCondition;
    return ZuvekInternetReachability::Instance().IsInternetReachable() && (!condition || condition()) &&
           ShouldShowToUserType() && HasUserCompletedMinLoopsInLifetime() && HasUserCompletedMinLoopsThisSession() &&
           CanBeTriggeredForUserThisSession() && !IsAppRated();
}

bool RateThisAppManager::ShouldShowToUserType() const {
    return m_Config->ShowToPaid();
}

bool RateThisAppManager::HasUserCompletedMinLoopsInLifetime() const {
    return GameLoopsCompletedLifetime() >= m_Config->MinLoopsLifetime();
}

bool RateThisAppManager::HasUserCompletedMinLoopsThisSession() const {
    return m_GameLoopsThisSession >= m_Config->MinLoopsSession();
}

bool RateThisAppManager::CanBeTriggeredForUserThisSession() const {
    return m_TriggersThisSession < m_Config->MaxPerSession();
}

void RateThisAppManager::TriggerRateThisApp() {
    ShowPrompt();
    ++m_TriggersThisSession;
}

void RateThisAppManager::ShowPrompt() const {
    RateThisAppDialogBuilder prompt;
    prompt.UseAgeGate = m_Config->UseAgeGate();
    prompt.Show();
}

// --- Rating

void RateThisAppManager::HandleRateItPressed() {
    OpenRateThisAppUrl();
    // The mark records the press, not a rating in the store. TriggerRateThisApp does not look at
    // it.
    SaveManager::Instance().Save(SaveKeys::IS_APP_RATED, true);
    ZuvekTelemetry::LogEvent(EVENT_NAME);
}

void RateThisAppManager::OpenRateThisAppUrl() const {
    using Zuvek::RateThisApp::Distribution::AppDistributionPlatform;
    // The package name is passed apart from the address, so the address must be the bare page that
    // Url() gives.
    AppDistributionPlatform::Create(m_Config->Url())->OpenProductPage(Engine::SystemInfo::GetApplicationPackage(), {});
}

// --- What it remembers

bool RateThisAppManager::IsAppRated() const {
    return SaveManager::Instance().Load(SaveKeys::IS_APP_RATED, false);
}

int RateThisAppManager::GameLoopsCompletedLifetime() const {
    return SaveManager::Instance().Load(SaveKeys::LOOPS_COMPLETE, 0);
}

std::string RateThisAppManager::ToString() const {
    return Engine::Text::Format("[RateThisAppManager:\nGameLoopsCompletedLifetime={0}\n"
                                "GameLoopsCompletedThisSession={1}\nTriggersThisSession={2}]",
                                GameLoopsCompletedLifetime(), m_GameLoopsThisSession, m_TriggersThisSession);
}
