#include "techniques/slush/SlushMachineController.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "techniques/slush/SlushContainer.h"
#include "techniques/slush/SlushOutputController.h"

#include <algorithm>

using namespace Engine;

void SlushMachineController::Describe(Class<SlushMachineController>& type) {
    using Self = SlushMachineController;
    type.Base<SubjectObserver>();
    type.Field("slushOutputController", &Self::m_SlushOutputController).Needed();
    type.Field("sfxStart", &Self::m_SFXStart).Field("sfxLoop", &Self::m_SFXLoop).Field("sfxEnd", &Self::m_SFXEnd);
    type.Field("maxSimultaneousInputs", &Self::m_MaxSimultaneousInputs);
    type.Field("glassFillSpeed", &Self::m_GlassFillSpeed);
}

// --- Life

void SlushMachineController::OnCreated() {
    SubjectObserver::OnCreated();
    for (SlushContainer* container : GetComponentsInChildren<SlushContainer>(Inactive::LeftOut)) {
        container->SetSlushMachineController(this);
        container->LineController().RegisterObserver(*this);
        m_AllSlushContainers.emplace_back(container);
    }
    m_SlushOutputController->RegisterObserver(*this);
    m_SlushOutputController->Init(m_GlassFillSpeed);
}

void SlushMachineController::Init(SlushBowl& glass) {
    m_SlushOutputController->SetSlushBowl(&glass);
    for (size_t i = 0; i < m_AllSlushContainers.size(); ++i)
        m_AllSlushContainers[i]->StartHint(int(i));
    Probes::RegisterPhase(this, m_Phase, "Waiting Pouring Full");
}

void SlushMachineController::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (m_Phase != Phase::Full) m_Phase = m_SlushOutputController->IsPouring() ? Phase::Pouring : Phase::Waiting;
    if (!m_ActiveContainers.empty()) {
        if (!m_SlushOutputController->TryFill()) StopAll();
    } else if (!std::exchange(m_ResetHints, true)) {
        ResetContainerHints();
    }
}

void SlushMachineController::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    if (m_SFXLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
}

// --- Taps

bool SlushMachineController::StartSlush(SlushContainer& container) {
    if (int(m_ActiveContainers.size()) >= m_MaxSimultaneousInputs || !m_SlushOutputController->CanFill() ||
        std::ranges::find(m_ActiveContainers, &container) != m_ActiveContainers.end())
        return false;
    m_ActiveContainers.emplace_back(&container);
    m_FirstHint = size_t(std::ranges::find(m_AllSlushContainers, &container) - m_AllSlushContainers.begin()) + 1;
    StopContainerHints();
    return true;
}

void SlushMachineController::StopSlush(SlushContainer& container) {
    std::erase(m_ActiveContainers, &container);
}

void SlushMachineController::StopAll() {
    StopContainerHints();
    for (const auto& container : m_AllSlushContainers) {
        container->SetActive(false);
        container->StopSlush();
    }
}

void SlushMachineController::StopContainerHints() {
    m_ResetHints = false;
    for (const auto& container : m_AllSlushContainers)
        container->StopHint();
}

// The colour after the one that was poured comes first: whoever follows the hand gets a rainbow.
void SlushMachineController::ResetContainerHints() {
    const size_t count = m_AllSlushContainers.size();
    for (size_t turn = 0; turn < count; ++turn)
        m_AllSlushContainers[(m_FirstHint + turn) % count]->ResetHint(int(turn));
}

// --- Streams

void SlushMachineController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    auto* line = dynamic_cast<SlushLineController*>(&subject);
    if (!line) return;
    if (args == Value(SlushLineController::eLineEvent::STARTED)) {
        OnLineReachedOutput(*line);
    } else if (args == Value(SlushLineController::eLineEvent::STOPPED)) {
        OnSlushLineComplete(*line);
    } else if (args == Value(SlushOutputController::eOutputEvent::Complete)) {
        m_Phase = Phase::Full;
        StopAll();
        NotifyObservers(eSlushEvent::GlassFull);
    }
}

void SlushMachineController::OnLineReachedOutput(SlushLineController& controller) {
    if (&controller != m_SlushOutputController.Get()) m_SlushOutputController->Add(controller);
    PlaySlushOutputSFXLoop();
}

void SlushMachineController::OnSlushLineComplete(SlushLineController& controller) {
    m_SlushOutputController->Remove(controller);
    StopSlushOutputSFXLoop();
}

void SlushMachineController::PlaySlushOutputSFXLoop() {
    if (!m_SFXLoop) return;
    AudioManager::Instance().RemoveLoopingSFX(PouringSoundTag);
    AudioManager::Instance().PlayLoopingSFX(PouringSoundTag, m_SFXStart, m_SFXLoop, m_SFXEnd, 1.0f, false);
}

void SlushMachineController::StopSlushOutputSFXLoop() {
    if (m_SFXLoop) AudioManager::Instance().StopLoopingSFX(PouringSoundTag, false);
}
