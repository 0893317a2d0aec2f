/*
 * Shows the dough rising by placing each clip at the point that matches the baking progress,
 * rather than letting it run. OnCreated stops the clips and logs those that lack the named state;
 * OnBaking skips the same ones.
 */
#include "techniques/desserts/DonutMold.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"

void DonutMold::Describe(Engine::Class<DonutMold>& type) {
    type.Base<TransferPlate>()
        .Field("scaleInOven", &DonutMold::m_ScaleInOven)
        .Field("risingAnimations", &DonutMold::m_RisingAnimations)
        .Field("risingAnimationName", &DonutMold::m_RisingAnimationName);
}

void DonutMold::OnCreated() {
    TransferPlate::OnCreated();
    for (const auto& animation : m_RisingAnimations) {
        animation->Stop();
        if (!animation->GetState(m_RisingAnimationName))
            Engine::Log::Error("{0} has no clip '{1}' to rise with.", animation->GetObject().GetPath(),
                               m_RisingAnimationName);
    }
}

void DonutMold::OnBaking(float ratio) {
    for (const auto& animation : m_RisingAnimations) {
        Engine::ClipState* rising = animation->GetState(m_RisingAnimationName);
        if (!rising) continue;
        rising->SetSpeed(0.0f); // only baking moves it on
        animation->Play(m_RisingAnimationName);
        // A clip of 2 seconds at ratio 0.25 stands at 0.5 seconds; ratios outside 0 to 1 hold the
        // first or last pose.
        rising->SetTime(rising->GetLength() * Engine::Clamp01(ratio));
    }
}
