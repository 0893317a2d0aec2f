#include "techniques/slush/SlushContainer.h"

#include "cooking/mixtures/DynamicLiquidMixture.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "techniques/slush/SlushLineController.h"
#include "techniques/slush/SlushMachineController.h"

using namespace Engine;

void SlushContainer::Describe(Class<SlushContainer>& type) {
    type.Base<SubjectObserver>().Field("button", &SlushContainer::m_Button).Field("color", &SlushContainer::m_Color);
    type.Field("lineController", &SlushContainer::m_LineController).Needed();
    type.Field("mixture", &SlushContainer::m_Mixture).Field("hint", &SlushContainer::m_Hint);
}

SlushLineController& SlushContainer::LineController() const {
    return *m_LineController;
}

void SlushContainer::SetSlushMachineController(SlushMachineController* machine) {
    m_SlushMachine = machine;
}

void SlushContainer::OnCreated() {
    SubjectObserver::OnCreated();
    if (m_Button) m_Button->RegisterObserver(*this);
    m_LineController->SetSlushColor(m_Color);
}

void SlushContainer::OnStarted() {
    SubjectObserver::OnStarted();
    // One tap alone takes its time for a glass.
    if (TouchHandler* taps = m_Button ? m_Button->GetTouchHandler() : nullptr) taps->SetHeldForLong(true);
    if (m_Mixture) m_Mixture->SetMixtureRatio(m_Ratio);
}

void SlushContainer::OnUpdate() {
    if (!m_IsPouring || PauseManager::Instance().IsPaused()) return;
    m_Ratio = Clamp01(m_Ratio - CONTAINER_EMPTY_SPEED * Time::Delta());
    if (m_Mixture) m_Mixture->SetMixtureRatio(m_Ratio);
}

// A touch that is taken away, as by the pause, closes the tap like one that lifts.
void SlushContainer::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (!m_IsActive || !m_Button) return;
    if (m_Button->IsDown(subject, args))
        StartSlush();
    else if (m_Button->IsUp(subject, args) || m_Button->IsFired(subject, args) || m_Button->IsCanceled(subject, args))
        StopSlush();
}

void SlushContainer::StartSlush() {
    if (!m_SlushMachine->StartSlush(*this)) return;
    m_IsPouring = true;
    m_LineController->StartLine();
}

void SlushContainer::StopSlush() {
    m_IsPouring = false;
    m_SlushMachine->StopSlush(*this);
    m_LineController->StopLine(false);
}

void SlushContainer::StartHint(int turn) {
    if (!m_Hint) return;
    m_Hint->StartAnimation();
    m_Hint->Postpone(float(turn) * m_Hint->AnimationDuration());
}

void SlushContainer::StopHint() {
    if (m_Hint) m_Hint->StopAnimation();
}

void SlushContainer::ResetHint(int turn) {
    if (m_IsActive) StartHint(turn);
}
