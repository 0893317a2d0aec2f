#pragma once
// The game's one ad network: its wrapper, which starts the client once the server has answered, its configuration, and
// its place in the start-up.

#include "ads/network/AdWrapper.h"
#include "engine/base/Event.h"
#include "shell/modules/ModuleInitializer.h"

#include <memory>
#include <optional>

class ChartboostConfiguration : public AdWrapperConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "Chartboost";
    std::string Key() const override { return CONFIG_FILENAME; }
};

class CBWrapper : public AdWrapper {
public:
    static constexpr const char* TypeName = "CBWrapper";
    static constexpr const char* MODULE_KEY = "CHARTBOOST";
    static constexpr const char* CHARTBOOST_AGE_GATE_POPUP_VIEW = "CHARTBOOST_AGE_GATE_POPUP";

    static void Load() { RegisterService<CBWrapper>(MODULE_KEY); }
    void Initialize() override;

    // Asks a parent about a click. The answer goes to the client.
    static void ShowAgeGate();
    // A parent has said yes, but the link would lead nowhere.
    static Engine::Event<>& HasNoInternet();
    static void PopHasNoInternet() { HasNoInternet().Raise(); }
    static bool HasDisplayedNonRewardedAd();

    bool IsAdsSDK() const override;
    bool IsValidSDKKey() const override;
    // Whether it is part of an entry's location.
    bool locationIsValid(std::string_view name) const;
    // For developers: asks the client for every placement, past all rules.
    void TriggerAllLocations() const;

protected:
    std::shared_ptr<AdWrapperConfiguration> GetWrapperConfiguration() const override;
    AdHandler& CreateInstance(Engine::SceneObject& object) const override;
    std::optional<bool> IsInterstitialLoaded(const std::string& adUnit) const override;
    std::optional<bool> IsRewardAdLoaded(const std::string& adUnit) const override;

private:
    static void InitializeChartboostValues();
    void SetUpMetricsAndVariables() const;
    void OnSDKInitializeComplete(bool initialized);
};

class ChartboostSettings : public ModuleSettings {};

// Offline it never counts as initialized: let no module depend on it.
class ChartboostInitializer : public ModuleInitializerOf<ChartboostSettings> {
protected:
    void InitializeModule() override;
    bool IsModuleInitialized() const override;
};
