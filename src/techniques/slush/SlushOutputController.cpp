#include "techniques/slush/SlushOutputController.h"

#include "core/pause/PauseManager.h"
#include "core/pause/StoppableRoutine.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/HSLUtility.h"
#include "techniques/slush/SlushBowl.h"
#include "techniques/slush/SlushLineMovementController.h"
#include "techniques/slush/SlushMixture.h"

#include <algorithm>

using namespace Engine;

static constexpr float LastDropsFactor = 1.1f; // of the time of the fall

void SlushOutputController::Describe(Class<SlushOutputController>& type) {
    type.Base<SlushLineController>().Field("fillCompleteValue", &SlushOutputController::m_FillCompleteValue);
    type.Field("particleSystem", &SlushOutputController::m_ParticleSystem).Needed();
}

void SlushOutputController::SetSlushBowl(SlushBowl* glass) {
    m_SlushBowl = glass;
}

// --- The accounts

bool SlushOutputController::TryFill() {
    m_RestedFor = 0.0f;
    if (!CanFill()) return false;
    m_FutureFillRatio = Clamp01(m_FutureFillRatio + m_FillSpeed * Time::Delta());
    return true;
}

void SlushOutputController::Fill() {
    const float amount = m_FillSpeed * Time::Delta();
    m_CurrentFillRatio += amount;
    m_FutureFillRatio = Clamp01(m_FutureFillRatio - amount);
    m_SlushBowl->Fill(m_CurrentFillRatio);
}

void SlushOutputController::OnUpdate() {
    if (!m_SlushBowl || PauseManager::Instance().IsPaused()) return;
    if (m_IsPouring && (CanFill() || !m_ActiveOutputs.empty())) {
        Fill();
        m_ParticleSystem->SetStartLifetime(CalculateTime());
    }
    m_RestedFor = m_IsPouring || !m_ActiveOutputs.empty() ? 0.0f : m_RestedFor + Time::Delta();
    const bool isFull = m_CurrentFillRatio >= FILL_COMPLETE_VALUE || (m_ActiveOutputs.empty() && !CanFill()) ||
                        (m_CurrentFillRatio >= FullValue && m_RestedFor >= RestTime);
    if (!isFull || !std::exchange(m_Active, false)) return;
    NotifyObservers(eOutputEvent::Complete);
    m_SlushBowl->GetMixture().SetFilling(false);
}

// --- Colours

void SlushOutputController::Add(SlushLineController& controller) {
    if (std::ranges::find(m_ActiveOutputs, &controller) != m_ActiveOutputs.end()) return;
    m_ActiveOutputs.emplace_back(&controller);
    AverageColors();
    StopLine(false);
    StartLine();
}

void SlushOutputController::Remove(SlushLineController& controller) {
    if (std::erase(m_ActiveOutputs, &controller) == 0) return;
    AverageColors();
    StopLine(!m_ActiveOutputs.empty());
}

// The latest stream is mixed with what came out before.
void SlushOutputController::AverageColors() {
    if (m_ActiveOutputs.size() == 1) {
        averageColor = m_ActiveOutputs.front()->SlushColor();
    } else if (m_ActiveOutputs.size() > 1) {
        const HSLColor both[] = {averageColor, m_ActiveOutputs.back()->SlushColor()};
        averageColor = HSLUtility::Average(both);
    }
    SetSlushColor(averageColor);
}

// --- The fall into the glass

void SlushOutputController::OnNotify(ISubject& subject, const Value& args) {
    SlushLineController::OnNotify(subject, args);
    using enum SlushLineMovementController::eSlushLineMovementEvent;
    const auto* line = dynamic_cast<SlushLineMovementController*>(&subject);
    if (!line || !m_SlushBowl) return;
    if (args == Value(STARTED)) {
        m_ParticleSystem->SetStartColor(line->GetColor());
        m_ParticleSystem->SetStartLifetime(CalculateTime());
        m_ParticleSystem->Play();
        StoppableRoutine(*this, WaitAndPour(CalculateTime(), line->GetColor()), true);
    } else if (args == Value(STOPPED) && m_ActiveOutputs.empty()) {
        m_ParticleSystem->Stop();
        StoppableRoutine(*this, WaitAndStop(CalculateTime() * LastDropsFactor), true);
    }
}

float SlushOutputController::CalculateTime() const {
    const Transform* top = m_SlushBowl->MixtureTop();
    const Vector2 surface = (top ? *top : m_SlushBowl->GetTransform()).GetPosition().XY();
    return Distance(m_ParticleSystem->GetTransform().GetPosition().XY(), surface) / m_ParticleSystem->GetStartSpeed();
}

Routine SlushOutputController::WaitAndPour(float time, Color color) {
    co_await Seconds(time);
    m_SlushBowl->SetColor(color);
    m_IsPouring = true;
}

Routine SlushOutputController::WaitAndStop(float time) {
    co_await Seconds(time);
    m_IsPouring = false;
}
