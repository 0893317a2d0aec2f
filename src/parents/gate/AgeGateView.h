#pragma once
// The gate's screen: it sets its gate up as an AgeGateBuilder asks, leaves by "SUCCESS" or "CLOSE", and then tells the
// builder. While it is there, one finger counts, and the game's chance rests.

#include "engine/base/Random.h"
#include "parents/gate/AgeGate.h"
#include "toolkit/dialogs/ZUIView.h"

class AgeGateView : public ZUIView {
public:
    static void Describe(Engine::Class<AgeGateView>& type);
    static constexpr const char* DEBUG_TAG = "AgeGate";
    static constexpr const char *CLOSE_ACTION_KEY = "CLOSE", *SUCCESS_ACTION_KEY = "SUCCESS";
    static constexpr const char *LOCATION_KEY = "LOCATION", *RESULT_KEY = "RESULT";
    static constexpr const char* VIEW_CLOSED_ACTION = "CLOSED_ACTION";
    // The caller's own value, handed back with the result. A scene object gets the message "OnAgeGateClosed".
    static constexpr const char* PARAMETER_KEY = "PARAMETER";
    static constexpr const char* TELEMETRY_USER_PROPERTY_AGE_GATE_SUCCESS = "{0}_AgeGateSuccess";
    static constexpr const char* AGE_GATE_SUCCESSES_SAVE_KEY = "AGE_GATE_SUCCESSES";

    void OnViewLoaded(const Parameters& parameters) override;
    void CloseView(const Parameters& parameters) override;

protected:
    void OnCreated() override;
    void OnViewClosed() override;
    void OnDestroyed() override;

    Engine::Ref<AgeGate> m_AgeGate;
    Engine::Ref<IAgeGateViewUI> m_UI;

private:
    void ApplyOptions(const Parameters& parameters);
    void ChooseChallenge();
    void OnAgeGateResultReceived(AgeGate::eResult result);
    void OnCloseButtonReleased();
    void CountSuccess() const;
    void LogClosing() const;
    void RestoreMultitouch();
    void RestoreChance();

    Engine::Callback<AgeGate::eResult> m_Closed;
    AgeGate::eResult m_Result = AgeGate::eResult::CANCELLED; // until the gate has told its own
    Engine::Value m_ViewLoadedParameters;
    std::string m_Location, m_FiringLocation;
    // The game's, until they are given back.
    std::optional<bool> m_InputMultitouchEnabledValue;
    std::optional<Engine::Random::State> m_RandomState;
};
