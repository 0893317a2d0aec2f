#pragma once
// A fixture with the advertising started over an empty menu, and networks "A" and "B" whose answers the test decides.

#include "tests/parents/ParentsTest.h"

#include "ads/AdvertisementHelper.h"
#include "ads/AdvertisementHelperConfiguration.h"
#include "ads/AdvertisementModule.h"
#include "ads/network/AdHandler.h"
#include "engine/phone/Reachability.h"
#include "engine/platform/DateTime.h"
#include "save/SaveManager.h"

#include <memory>
#include <optional>
#include <utility>

using Helper = AdvertisementHelper;

// By its name a placement is "good", "empty", "silent", "unloaded", or "endless": shown, and never closed.
class FakeHandler : public AdHandler {
public:
    static inline std::string s_Asked;

protected:
    void LoadInterstitialAd(const std::string& id) override {
        s_Asked += GetName().substr(0, 1) + ".load:" + id + " ";
        if (id == "empty" || id == "unloaded") CacheFailed("");
        if (id == "good") CacheSuccess();
    }
    void CallService() override {
        AdHandler::CallService();
        const std::string id = m_AdBeingProcessed.Id;
        s_Asked += GetName().substr(0, 1) + ".show:" + id + " ";
        if (id == "empty") AdShowFailed();
        if (id == "good" || id == "endless") SendStatus(AdStatus::AD_DISPLAYED);
        if (id == "good") AdShowSuccess();
    }
};

class FakeNetwork : public AdWrapper {
public:
    struct Settings : AdWrapperConfiguration {
        std::string Key() const override { return "Fake"; }
    };
    void Initialize() override {
        AdWrapper::Initialize();
        if (Initialized()) m_IsAdFeaturesInitialized = true, SetInitComplete();
    }
    bool IsAdsSDK() const override { return false; }

protected:
    std::shared_ptr<AdWrapperConfiguration> GetWrapperConfiguration() const override {
        return DynamicConfiguration::Create<Settings>();
    }
    AdHandler& CreateInstance(SceneObject& object) const override { return object.AddComponent<FakeHandler>(); }
    std::optional<bool> IsInterstitialLoaded(const std::string& id) const override {
        return id == "unloaded" ? std::optional(false) : std::nullopt;
    }
    std::optional<bool> IsRewardAdLoaded(const std::string&) const override { return std::nullopt; }
};

class AdsTest : public ParentsTest {
protected:
    AdsTest() {
        ClassRegistry registry;
        registry.Add<FakeHandler>("FakeHandler");
        registry.Add<FakeNetwork::Settings>("FakeConfiguration");
        FakeHandler::s_Asked.clear();
        Reachability::Use("yes");
        Resources::Load<ModuleInitializer>("Initialization/Modules/AdvertisementHelper")->Initialize();
        AdWrapper::RegisterService<FakeNetwork>("A");
        AdWrapper::RegisterService<FakeNetwork>("B");
        Helper::OnAdSuccess().Add(Note("shown"));
        Helper::OnAdFailure().Add(Note("none"));
        Step(5);
    }

    static AdWrapper& Network(const char* name) { return Helper::GetAdServiceFromName(name)->Advertisement(); }

    // As from the server. Members that are given take the place of those that let every ad through.
    static void Answer(const DynamicConfiguration& known, const std::string& members) {
        auto& configuration = const_cast<DynamicConfiguration&>(known);
        configuration.LoadFromJsonString(Text::Replaced("{'Enabled': true, " + members + "}", "'", "\""));
        configuration.ServerResponseReceived.Raise(&configuration);
    }
    static void Configure(const std::string& members = "") {
        Answer(Helper::Configuration(), "'ListOfAdServices': ['a'], " + members);
    }
    static std::string Entry(const std::string& id, const std::string& members = "") {
        return "{'Enabled': true, 'Location': 'Here', 'PaidFrequency': -1, 'Id': '" + id + "', " + members + "}";
    }
    static void Fill(const char* network, const std::string& entries, const std::string& members = "") {
        Answer(Network(network).Configuration(),
               "'InterstitialsFirstRun': true, 'Locations': [" + entries + "], " + members);
    }

    // What came of it.
    std::string Show(const char* location = "Here") {
        Helper::ShowAdvertisement(location);
        Step(12);
        return std::exchange(m_Heard, "");
    }
    static std::string TakeAsked() { return std::exchange(FakeHandler::s_Asked, ""); }
};
