#pragma once
// An oven's knob from near by. The baking step owns it, and hears from it only that the timer is set.

#include "recipes/items/ApplianceTool.h"

class BakingConventionnalTimerHandle;

class OvenConventionnalCloseUp : public ApplianceTool {
public:
    static void Describe(Engine::Class<OvenConventionnalCloseUp>& type);

    void Init(float bakeDuration);
    // Turns the knob to its mark without the player.
    void End();

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    Engine::Ref<BakingConventionnalTimerHandle> m_TimerHandle;
};
