#include "cooking/tools/blenders/AutomaticBlender.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"

#include <algorithm>
#include <utility>

void AutomaticBlender::Describe(Engine::Class<AutomaticBlender>& type) {
    type.Base<BlenderBase>().Field("blendingButton", &AutomaticBlender::m_BlendingButton).Needed();
    type.Field("runOnTime", &AutomaticBlender::m_RunOnTime);
}

void AutomaticBlender::OnCreated() {
    BlenderBase::OnCreated();
    m_BlendingButton->RegisterObserver(*this);
}

void AutomaticBlender::EnableAppliance(bool isEnabled) {
    BlenderBase::EnableAppliance(isEnabled);
    m_BlendingButton->SetButtonEnabled(isEnabled);
}

void AutomaticBlender::Reset() {
    BlenderBase::Reset();
    ReadTimes("AutomaticBlender", 3.0f, 8.0f);
}

void AutomaticBlender::OnNotify(ISubject& subject, const Engine::Value& args) {
    BlenderBase::OnNotify(subject, args);
    const UIButton& button = *m_BlendingButton;
    if (button.IsDown(subject, args)) {
        m_IsHeld = true;
        OnBlend();
    } else if (button.IsFired(subject, args) || button.IsCanceled(subject, args) || button.IsUp(subject, args)) {
        // Each tap counts, also of a child who taps faster than it stops.
        if (std::exchange(m_IsHeld, false)) m_TimeToRunOn = std::max(m_TimeToRunOn, 0.0f) + m_RunOnTime;
        StopIfDone();
    }
}

void AutomaticBlender::StopIfDone() {
    const bool isRunningOn = m_TimeToRunOn > 0.0f && !PauseManager::Instance().IsPaused();
    if (!m_IsHeld && IsBlending() && (!isRunningOn || GetCurrentState() == eState::BLENDING_ENOUGH)) OnStopBlend();
}

void AutomaticBlender::OnUpdate() {
    BlenderBase::OnUpdate();
    m_TimeToRunOn -= Engine::Time::Delta();
    StopIfDone();
    if (IsBlending() && !PauseManager::Instance().IsPaused())
        ApproachSpeed(BLENDER_MAX_SPEED, ACCERATING_LOW_PASS_FILTER_FACTOR);
}
