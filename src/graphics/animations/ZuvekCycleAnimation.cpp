/*
 * Plays the stages of CycleAnimation on an animated sprite. Play subscribes to AnimationCompleted
 * for each stage, and the handler unsubscribes and reports the end. The base then starts the next
 * stage, which comes back to Play.
 */
#include "graphics/animations/ZuvekCycleAnimation.h"

#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

void ZuvekCycleAnimation::Describe(Engine::Class<ZuvekCycleAnimation>& type) {
    type.Base<CycleAnimation>().Field("animation", &ZuvekCycleAnimation::m_Animation);
}

void ZuvekCycleAnimation::OnCreated() {
    // The base goes first: it fills m_AnimationObject, on which the sprite is looked for.
    CycleAnimation::OnCreated();
    if (!m_Animation && m_AnimationObject) m_Animation = m_AnimationObject->GetComponent<ZuvekAnimatedSprite>();
}

void ZuvekCycleAnimation::OnDestroyed() {
    CycleAnimation::OnDestroyed();
    StopListening();
}

void ZuvekCycleAnimation::StopListening() {
    if (m_Animation) m_Animation->AnimationCompleted.Remove(this, &ZuvekCycleAnimation::OnZuvekAnimationCompleted);
}

void ZuvekCycleAnimation::Play(const std::string& animationName) {
    const ZuvekSpriteAnimationData* data = m_Animation ? m_Animation->GetAnimationData() : nullptr;
    const int clip = data ? data->GetClipIdByName(animationName) : -1;
    if (clip < 0) {
        OnAnimationEnded(animationName);
        return;
    }
    // A stage that was cut short never tells of its end, which would then be taken for this one's.
    StopListening();
    m_Animation->AnimationCompleted.Add(this, &ZuvekCycleAnimation::OnZuvekAnimationCompleted);
    // The name has to stand before the sprite starts, as a clip may end within that call.
    m_CurrentAnimation = animationName;
    m_Animation->Play(clip);
}

void ZuvekCycleAnimation::OnZuvekAnimationCompleted(ZuvekAnimatedSprite& sprite, int clipId) {
    // Must come before OnAnimationEnded, which may start the next stage and subscribe again; done
    // afterwards, it would remove the new subscription.
    StopListening();
    const ZuvekSpriteAnimationData* data = sprite.GetAnimationData();
    const ZuvekSpriteAnimationClip* clip = data ? data->GetClip(clipId) : nullptr;
    if (clip) OnAnimationEnded(clip->m_ClipName);
}

void ZuvekCycleAnimation::Stop() {
    if (!m_Animation) return;
    // With no stage running, the sprite itself is halted and no end is told. In the intro or the
    // cycle, the cycle is reported as ended, which starts the end clip.
    if (m_CurrentAnimation.empty()) {
        m_Animation->Stop();
        StopListening();
    } else if (IsBeforeEnd(m_CurrentAnimation)) {
        OnAnimationEnded(m_CycleClip);
    }
}
