/*
 * Plays the clips of a sprite that knows them by number, while callers use names. Play turns a
 * name into a clip id, and OnZuvekAnimationEnded turns the id back into a name for
 * OnAnimationEnded. The end comes from the sprite's AnimationCompleted event, not from polling.
 */
#include "graphics/animations/ZuvekAnimation.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekAnimatedSprite.h"

void ZuvekAnimation::Describe(Engine::Class<ZuvekAnimation>& type) {
    type.Base<BaseAnimation>().Field("animationObject", &ZuvekAnimation::m_AnimationObject);
}

void ZuvekAnimation::OnCreated() {
    if (!m_AnimationObject) m_AnimationObject = GetComponentInChildren<ZuvekAnimatedSprite>(Engine::Inactive::Included);
    // Subscribed once for the component's whole life; OnDestroyed has to remove the same pair.
    if (m_AnimationObject) m_AnimationObject->AnimationCompleted.Add(this, &ZuvekAnimation::OnZuvekAnimationEnded);
}

void ZuvekAnimation::OnDestroyed() {
    BaseAnimation::OnDestroyed();
    if (m_AnimationObject) m_AnimationObject->AnimationCompleted.Remove(this, &ZuvekAnimation::OnZuvekAnimationEnded);
}

void ZuvekAnimation::Play() {
    const ZuvekSpriteAnimationData* data = m_AnimationObject ? m_AnimationObject->GetAnimationData() : nullptr;
    if (const ZuvekSpriteAnimationClip* first = data ? data->GetClip(0) : nullptr) Play(first->m_ClipName);
}

void ZuvekAnimation::Play(const std::string& animationName) {
    const ZuvekSpriteAnimationData* data = m_AnimationObject ? m_AnimationObject->GetAnimationData() : nullptr;
    // A negative id covers no sprite, no data and no such clip. The last alone brings a warning,
    // and an empty name is passed over in silence.
    const int clip = data ? data->GetClipIdByName(animationName) : -1;
    if (clip < 0 && data && !animationName.empty())
        Engine::Log::Warning("'{0}' has no clip '{1}' to play.", GetObject().GetPath(), animationName);
    if (clip < 0) return;
    m_CurrentAnimation = animationName; // first: a clip of one picture may end within the call
    m_AnimationObject->Play(clip);
}

void ZuvekAnimation::Stop() {
    if (m_AnimationObject) m_AnimationObject->Stop();
}

void ZuvekAnimation::OnZuvekAnimationEnded(ZuvekAnimatedSprite& sprite, int clipId) {
    const ZuvekSpriteAnimationData* data = sprite.GetAnimationData();
    const ZuvekSpriteAnimationClip* clip = data ? data->GetClip(clipId) : nullptr;
    // An id that the sprite's data doesn't know has no name to report and is dropped.
    if (clip) OnAnimationEnded(clip->m_ClipName);
}
