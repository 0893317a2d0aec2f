/*
 * Ties the blender's base to one button: pressing it starts the blending, and releasing, firing or
 * cancelling it stops it. The button is observed from creation on and is enabled together with the
 * appliance. While blending and not paused, each update brings the speed nearer its maximum;
 * slowing down is left to the base.
 */
#include "cooking/tools/blenders/AutomaticBlender.h"

#include "core/pause/PauseManager.h"
#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"

void AutomaticBlender::Describe(Engine::Class<AutomaticBlender>& type) {
    type.Base<BlenderBase>().Field("blendingButton", &AutomaticBlender::m_BlendingButton).Needed();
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
    // Without configured values, 3 seconds are enough and 8 too much.
    ReadTimes("AutomaticBlender", 3.0f, 8.0f);
}

void AutomaticBlender::OnNotify(ISubject& subject, const Engine::Value& args) {
    BlenderBase::OnNotify(subject, args);
    const UIButton& button = *m_BlendingButton;
    if (button.IsDown(subject, args))
        OnBlend();
    else if (button.IsFired(subject, args) || button.IsCanceled(subject, args) || button.IsUp(subject, args))
        OnStopBlend();
}

void AutomaticBlender::OnUpdate() {
    BlenderBase::OnUpdate();
    if (IsBlending() && !PauseManager::Instance().IsPaused())
        ApproachSpeed(BLENDER_MAX_SPEED, ACCERATING_LOW_PASS_FILTER_FACTOR);
}
