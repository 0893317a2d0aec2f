/*
 * Brings the advertising up as a module of the start-up and offers it to the rest of the game
 * through CoreServices. The initializer starts AdvertisementHelper and then registers one adapter
 * under two interfaces, so callers need not know the static class. Starting doesn't wait for the
 * server, and the module counts as initialized only once the server has answered.
 */
#include "ads/AdvertisementModule.h"

#include "ads/AdvertisementConsole.h"
#include "ads/AdvertisementHelper.h"
#include "core/singletons/CoreServices.h"
#include "engine/app/Application.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"
#include "shell/services/IAdvertisements.h"
#include "telemetry/ITelemetryInterstitials.h"

namespace {

// Keeps no state of its own: each call goes straight on to the static helper.
class AdvertisementService : public Engine::Object, public IAdvertisements, public ITelemetryInterstitials {
public:
    using Helper = AdvertisementHelper;

    void PreloadAdvertisement(std::string_view location) override { Helper::PreloadAdvertisement(location); }
    void ShowAdvertisement(std::string_view location, float reward, std::string_view locationPrefix) override {
        Helper::ShowAdvertisement(location, reward, locationPrefix);
    }
    void WithdrawAdvertisement() override { Helper::WithdrawAdvertisement(); }
    void ShowTelemetryInterstitial(std::string_view eventName, std::string_view source) override {
        Helper::ShowTelemetryInterstitial(eventName, source);
    }
    int AdulthoodAge() const override { return Helper::AdulthoodAge(); }
    bool IsUnderage() const override { return Helper::IsUnderage(); }
    void UpdateUnderageStatus() override { Helper::UpdateUnderageStatus(); }
    bool CanToggleAdvertisement() const override { return Helper::CanToggleAdvertisement(); }
    bool IsAttemptingToShowAd() const override { return Helper::IsAttemptingToShowAd(); }
};

} // namespace

// Binds the private member to the name under which the settings store it. Renaming the text would
// cut it off from stored values.
void AdvertisementHelperSettings::Describe(Engine::Class<AdvertisementHelperSettings>& type) {
    type.Base<ModuleSettings>().Field("keySalt", &AdvertisementHelperSettings::m_KeySalt);
}

void AdvertisementHelperInitializer::InitializeModule() {
    // Comes before the helper starts, so that recording is already on for the messages of the
    // start.
    if (Engine::Application::GetCommandLine().Has("developer")) {
        AdvertisementConsole::SetRecording(true);
        AdvertisementConsole::ToggleGUIConsole(true);
        Engine::SceneObject::Create("AdvertisementConsole").AddComponent<AdvertisementConsole>();
    }
    AdvertisementHelper::Initialize();
    const auto service = std::make_shared<AdvertisementService>();
    // Both entries share ownership of the same object.
    CoreServices::Set<IAdvertisements>(service);
    CoreServices::Set<ITelemetryInterstitials>(service);
    // Reports that the start was made. IsModuleInitialized may still say false at this point.
    OnSuccess();
}

bool AdvertisementHelperInitializer::IsModuleInitialized() const {
    return AdvertisementHelper::Initialized();
}
