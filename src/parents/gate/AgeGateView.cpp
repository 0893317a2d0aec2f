#include "parents/gate/AgeGateView.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/platform/DateTime.h"
#include "input/touch/TouchManager.h"
#include "parents/gate/AgeGateBuilder.h"
#include "parents/gate/AgeGateTelemetry.h"
#include "parents/gate/AgeGateUtilities.h"
#include "save/SaveManager.h"
#include "shell/flow/ActionNode.h"
#include "telemetry/ZuvekTelemetry.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"

using Keys = AgeGateBuilder::Keys;
namespace Text = Engine::Text;

void AgeGateView::Describe(Engine::Class<AgeGateView>& type) {
    type.Base<ZUIView>().Field("ageGate", &AgeGateView::m_AgeGate);
}

// --- Opening

void AgeGateView::OnCreated() {
    ZUIView::OnCreated();
    m_UI = GetComponentInChildren<IAgeGateViewUI>(Engine::Inactive::Included);
    m_InputMultitouchEnabledValue = Engine::Input::AreSeveralTouchesAllowed();
    Engine::Input::SetSeveralTouches(false);
    TouchManager::Instance().CancelAllTouches();
    m_RandomState = Engine::Random::GetState(); // before the gate starts and draws its first question
    Engine::Random::Seed(uint32_t(Engine::DateTime::Local().Ticks()));
}

void AgeGateView::OnViewLoaded(const Parameters& parameters) {
    ZUIView::OnViewLoaded(parameters);
    m_Closed = GetParameter(VIEW_CLOSED_ACTION).Or(Engine::Callback<AgeGate::eResult>());
    m_Location = FromViewKey();
    m_ViewLoadedParameters = GetParameter(PARAMETER_KEY);
    ApplyOptions(parameters);
    ChooseChallenge();
    ZuvekTelemetry::LogEvent(
        AgeGates::TelemetryEvents::GetEventName(m_FiringLocation, m_AgeGate->ChallengeType(), "Open"), {}, true);
    m_AgeGate->ResultReceived.Add(this, &AgeGateView::OnAgeGateResultReceived);
    if (m_UI) m_UI->CloseButtonAction.Add(this, &AgeGateView::OnCloseButtonReleased);
    if (auto* layout = GetComponentInChildren<CanvasElementEvents>(Engine::Inactive::LeftOut))
        layout->ForceRebuild(); // the arrow keys learn which keypad shows
}

void AgeGateView::ApplyOptions(const Parameters& parameters) {
    const auto apply = [&]<class Target>(const char* key, Target* target, void (Target::*set)(bool)) {
        if (target && parameters.Has(key)) (target->*set)(GetParameterValue<bool>(key));
    };
    apply(Keys::SAVE_BIRTHYEAR, m_AgeGate.Get(), &AgeGate::SetSaveBirthYear);
    apply(Keys::SHOW_CHALLENGE_MESSAGE, m_UI.Get(), &IAgeGateViewUI::SetShowChallengeMessage);
    apply(Keys::SHOW_CLOSE_MESSAGE, m_UI.Get(), &IAgeGateViewUI::SetShowCloseButton);
    apply(Keys::FULL_SCREEN_CLOSE_BUTTON, m_UI.Get(), &IAgeGateViewUI::SetFullScreenButtonState);
    apply(Keys::SHOW_RESULT_MESSAGE, m_AgeGate.Get(), &AgeGate::SetShowResultMessage);
    apply(Keys::SHOW_NOTE_MESSAGE, m_UI.Get(), &IAgeGateViewUI::SetShowLeavingAppDisclaimer);
    apply(Keys::SHOW_TITLE, m_UI.Get(), &IAgeGateViewUI::SetShowTitle);
    m_FiringLocation = Text::Upper(GetParameter(Keys::AGE_GATE_FIRING_LOCATION).Or(std::string()));
    m_AgeGate->SetChallengeParameters(GetParameter(Keys::CHALLENGE_PARAMETERS).Or(Engine::Table()));

    const std::string usualNote = AgeGateUtilities::GetLocalizedText(AgeGateBuilder::DefaultNote, "");
    const std::string noteKey = GetParameter(Keys::NOTE_MESSAGE).Or(std::string());
    if (IAgeGateLabels* labels = m_AgeGate->Labels())
        labels->SetText(IAgeGateLabels::eLabel::BottomTitle, AgeGateUtilities::GetLocalizedText(noteKey, usualNote));
}

// The caller's wish counts before the configuration's for its place.
void AgeGateView::ChooseChallenge() {
    const Engine::Value wish = GetParameter(Keys::CHALLENGE_TYPE);
    const AgeGate::eChallengeType type = wish.Or(AgeGate::GetChallengeType(wish.Or(std::string())));
    if (!m_AgeGate->KeepsChallengeType()) {
        if (!m_FiringLocation.empty()) m_AgeGate->CheckOverrideLocation(m_FiringLocation);
        if (type != AgeGate::eChallengeType::DEFAULT) m_AgeGate->SetChallengeType(type);
    }
    if (const int attempts = GetParameterValue<int>(Keys::MAX_ATTEMPTS); attempts > 0)
        m_AgeGate->SetMaxRetryCount(attempts);
}

// --- Its result

void AgeGateView::OnAgeGateResultReceived(AgeGate::eResult result) {
    m_Result = result;
    const bool isPassed = result == AgeGate::eResult::SUCCESS;
    if (isPassed && !m_FiringLocation.empty()) CountSuccess();
    AgeGateBuilder::TriggerFlowAction(isPassed ? SUCCESS_ACTION_KEY : CLOSE_ACTION_KEY,
                                      {{PARAMETER_KEY, m_ViewLoadedParameters}, {RESULT_KEY, result}});
}

void AgeGateView::OnCloseButtonReleased() {
    AgeGateBuilder::TriggerFlowAction(CLOSE_ACTION_KEY);
}

void AgeGateView::CountSuccess() const {
    const std::string key = std::string(AGE_GATE_SUCCESSES_SAVE_KEY) + "_" + m_FiringLocation;
    const int count = SaveManager::Instance().Load(key, 0) + 1;
    SaveManager::Instance().Save(key, count);
    ZuvekTelemetry::SetUserProperties(
        {{Text::Format(TELEMETRY_USER_PROPERTY_AGE_GATE_SUCCESS, m_FiringLocation), Text::From(count)}});
}

// --- Closing

void AgeGateView::CloseView(const Parameters& parameters) {
    m_AgeGate->ResultReceived.Remove(this, &AgeGateView::OnAgeGateResultReceived);
    if (m_UI) m_UI->CloseButtonAction.Remove(this, &AgeGateView::OnCloseButtonReleased);
    const Engine::Value* action = parameters.Find("ACTION");
    if (auto* caller = m_ViewLoadedParameters.AsObject<Engine::SceneObject>())
        caller->SendMessage("OnAgeGateClosed", action && action->Is<std::string>() ? *action : Engine::Value());
    RestoreMultitouch();            // first: what the gate guards may save and change the switch itself
    ZUIView::CloseView(parameters); // the whole change of screens happens in here
    LogClosing();
    std::exchange(m_Closed, nullptr)(m_Result);
}

void AgeGateView::OnViewClosed() {
    ZUIView::OnViewClosed();
    RestoreChance();
}

// A plain change of screens drops its popups without closing them.
void AgeGateView::OnDestroyed() {
    ZUIView::OnDestroyed();
    RestoreMultitouch();
    RestoreChance();
}

void AgeGateView::LogClosing() const {
    const AgeGateChallenge* challenge = m_AgeGate->Challenge();
    ZuvekTelemetry::LogEvent("AgeGate", {{"result", Engine::EnumToText(m_AgeGate->Result())},
                                         {"type", Engine::EnumToText(m_AgeGate->ChallengeType())},
                                         {"location", m_FiringLocation.empty() ? m_Location : m_FiringLocation},
                                         {"failedAttempts", Text::From(challenge ? challenge->AttemptsCount() : 0)}});
}

void AgeGateView::RestoreMultitouch() {
    if (const auto saved = std::exchange(m_InputMultitouchEnabledValue, {})) Engine::Input::SetSeveralTouches(*saved);
}

void AgeGateView::RestoreChance() {
    if (const auto saved = std::exchange(m_RandomState, {})) Engine::Random::SetState(*saved);
}
