/*
 * Shows the state of what a spoon scoops from by playing clips.
 */
#include "cooking/transfer/SpoonBowl.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"

void SpoonBowlBlender::Describe(Engine::Class<SpoonBowlBlender>& type) {
    type.Base<SpoonBowl>()
        .Field("animation", &SpoonBowlBlender::m_Animation)
        .Field("endAnimationName", &SpoonBowlBlender::m_EndAnimationName);
}

void SpoonBowlBlender::Reset() {
    Engine::ClipState* clip = m_Animation ? m_Animation->GetState(m_EndAnimationName) : nullptr;
    if (!clip) return;
    m_Animation->Play(m_EndAnimationName);
    // Play comes first, then the jump to the clip's end, so the jar shows the last pose at once.
    clip->SetTime(clip->GetLength());
}

void SpoonBowlBatter::Describe(Engine::Class<SpoonBowlBatter>& type) {
    type.Base<SpoonBowl>().Field("animation", &SpoonBowlBatter::m_Animation).Needed();
}

void SpoonBowlBatter::OnScoopAnimation() {
    const auto& clips = m_Animation->GetStates();
    // With three clips, a fourth scoop plays nothing and the count stays at 3.
    if (m_ScoopCount < clips.size()) m_Animation->Play(clips[m_ScoopCount++]->GetName());
}
