/*
 * Plays clips from an animation library by handing the frame work to a behaviour object chosen by
 * the clip's wrap mode. PlayFromFrame is the one way in: it announces the start, looks up the
 * clip, picks or keeps a behaviour and starts it; OnUpdate then drives it. Behaviours report back
 * through TriggerFrameEvent and OnAnimationCompleted. Since listeners may start another clip in
 * the middle of such a report, a replaced behaviour is kept until the next update. The chosen
 * clip, m_ClipId, is apart from the one being played, m_CurrentClip, which is -1 when there is
 * none.
 */
#include "graphics/sprites/ZuvekAnimatedSprite.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "graphics/sprites/ZuvekAnimatedSpritePauseHandler.h"
#include "graphics/sprites/ZuvekSpriteAnimationBehaviour.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"

using eWrapMode = ZuvekSpriteAnimationClip::eWrapMode;

void ZuvekAnimatedSprite::Describe(Engine::Class<ZuvekAnimatedSprite>& type) {
    type.Base<ZuvekSprite>();
    type.Field("animationData", &ZuvekAnimatedSprite::m_AnimationData);
    type.Field("clipId", &ZuvekAnimatedSprite::m_ClipId);
    type.Field("playAutomaticallyOnStart", &ZuvekAnimatedSprite::m_PlayAutomaticallyOnStart);
    type.Field("playReverseOnStart", &ZuvekAnimatedSprite::m_PlayReverseOnStart);
}

// These stand here because the header only declares the behaviour class, and destroying a
// unique_ptr needs the complete type.
ZuvekAnimatedSprite::ZuvekAnimatedSprite() = default;
ZuvekAnimatedSprite::~ZuvekAnimatedSprite() = default;

void ZuvekAnimatedSprite::OnCreated() {
    ZuvekSprite::OnCreated();
    GetObject().GetOrAddComponent<ZuvekAnimatedSpritePauseHandler>();
}

void ZuvekAnimatedSprite::OnStarted() {
    if (m_PlayAutomaticallyOnStart) Play(m_ClipId, m_PlayReverseOnStart);
}

void ZuvekAnimatedSprite::OnUpdate() {
    // By now no call from the replaced behaviour is still running, so it can be destroyed.
    m_FormerBehaviour = nullptr;
    if (!m_AnimationData) return Stop(); // with its library the clip is gone, too
    if (m_CurrentBehaviour) m_CurrentBehaviour->Update();
}

// --- Playing

void ZuvekAnimatedSprite::PlayFromFrame(int clipId, int frame, bool playInReverse) {
    // Counted before any event is raised, so that OnAnimationCompleted can notice a play begun by
    // its listeners.
    ++m_Plays;
    m_ClipId = clipId;
    AnimationStarted.Raise(*this, clipId); // may choose another clip
    // Reads m_ClipId, not the parameter, because a listener may just have changed it.
    const ZuvekSpriteAnimationClip* clip = m_AnimationData ? m_AnimationData->GetClip(m_ClipId) : nullptr;
    if (!clip) {
        // Whoever waits for the end is told even if there is nothing to play.
        OnAnimationCompleted();
        return;
    }
    m_CurrentClip = m_ClipId;
    // A behaviour is reused while the wrap mode stays the same. A custom one stays for every mode.
    if (!m_IsUsingCustomBehaviour && (!m_CurrentBehaviour || m_BehaviourMode != clip->m_WrapMode)) {
        // The check matters after RemoveCustomBehaviour: moving an empty pointer would destroy the
        // former behaviour, perhaps while it is still reporting.
        if (m_CurrentBehaviour) m_FormerBehaviour = std::move(m_CurrentBehaviour);
        m_CurrentBehaviour = GetBehaviour(clip->m_WrapMode);
        m_BehaviourMode = clip->m_WrapMode;
    }
    m_CurrentBehaviour->Play(frame, playInReverse);
}

void ZuvekAnimatedSprite::PlayFromFrame(std::string_view name, int frame, bool playInReverse) {
    const int clipId = m_AnimationData ? m_AnimationData->GetClipIdByName(name) : -1;
    if (clipId < 0) Engine::Log::Warning("'{0}' has no clip '{1}' to play.", GetObject().GetPath(), name);
    // Goes on with -1 even for an unknown name, so AnimationStarted is still raised and a listener
    // may choose a valid clip.
    PlayFromFrame(clipId, frame, playInReverse);
}

std::unique_ptr<ZuvekSpriteAnimationBehaviour> ZuvekAnimatedSprite::GetBehaviour(eWrapMode mode) {
    switch (mode) {
    case eWrapMode::ONCE:
        return std::make_unique<ZuvekSpriteAnimationBehaviourPlayOnce>(*this);
    case eWrapMode::PING_PONG:
        return std::make_unique<ZuvekSpriteAnimationBehaviourPingPong>(*this, true);
    case eWrapMode::PING_PONG_ONCE:
        return std::make_unique<ZuvekSpriteAnimationBehaviourPingPong>(*this, false);
    case eWrapMode::SINGLE:
        return std::make_unique<ZuvekSpriteAnimationBehaviourSingleFrame>(*this);
    // LOOP ends up here, as does any mode not named above.
    default:
        return std::make_unique<ZuvekSpriteAnimationBehaviourPlayLoop>(*this);
    }
}

void ZuvekAnimatedSprite::Pause() {
    if (m_CurrentBehaviour) m_CurrentBehaviour->Pause();
}
void ZuvekAnimatedSprite::Resume() {
    if (m_CurrentBehaviour) m_CurrentBehaviour->Resume();
}
void ZuvekAnimatedSprite::Stop() {
    if (m_CurrentBehaviour) m_CurrentBehaviour->Stop();
}

void ZuvekAnimatedSprite::SetRatio(float ratio) {
    const ZuvekSpriteAnimationClip* clip = GetCurrentClip();
    // Clip time is counted in frames: a ratio of 0.5 in a clip of 8 frames gives 4. Ratios outside
    // 0 to 1 are clamped.
    if (m_CurrentBehaviour && clip)
        m_CurrentBehaviour->SetClipTime(Engine::Clamp01(ratio) * float(clip->CountFrames()));
}

// The frame must be a valid index into the clip's frames; it isn't checked here.
void ZuvekAnimatedSprite::TriggerFrameEvent(const ZuvekSpriteAnimationClip& clip, int frame) {
    FramePassed.Raise(*this, clip, clip.m_ClipFrames[frame], frame);
}

void ZuvekAnimatedSprite::OnAnimationCompleted() {
    const int plays = m_Plays;
    AnimationCompleted.Raise(*this, m_ClipId);
    // If the count went from 3 to 4 during the event, m_CurrentClip already belongs to the new
    // play and must not be cleared.
    if (plays == m_Plays) m_CurrentClip = -1; // else a listener went on with another clip
}

// --- What plays

void ZuvekAnimatedSprite::SetAnimationData(ZuvekSpriteAnimationData* data) {
    // Setting the same library again doesn't disturb a playing clip.
    if (m_AnimationData == data) return;
    m_AnimationData = data;
    m_CurrentClip = -1;
    if (m_CurrentBehaviour) m_CurrentBehaviour->Stop(); // its clip belongs to the old library
    SetClipId(0);
}

// The id is kept even if no clip is found, and the picture then stays. A clip that is found must
// have at least one frame, as front() requires.
void ZuvekAnimatedSprite::SetClipId(int clipId) {
    m_ClipId = clipId;
    const ZuvekSpriteAnimationClip* clip = m_AnimationData ? m_AnimationData->GetClip(clipId) : nullptr;
    if (!clip) return;
    SwitchCollection(clip->m_ClipFrames.front().m_SpriteAtlas);
    SwitchSprite(clip->m_ClipFrames.front().m_SpriteName);
}

const ZuvekSpriteAnimationClip* ZuvekAnimatedSprite::GetCurrentClip() const {
    return m_AnimationData ? m_AnimationData->GetClip(m_CurrentClip) : nullptr;
}

eWrapMode ZuvekAnimatedSprite::GetAnimationWrapMode() const {
    const ZuvekSpriteAnimationClip* clip = GetCurrentClip();
    return clip ? clip->m_WrapMode : eWrapMode::ONCE;
}

bool ZuvekAnimatedSprite::IsPlaying() const {
    return GetCurrentClip() && m_CurrentBehaviour && m_CurrentBehaviour->IsPlaying();
}
bool ZuvekAnimatedSprite::IsReverse() const {
    return GetCurrentClip() && m_CurrentBehaviour && m_CurrentBehaviour->IsInReverse();
}
float ZuvekAnimatedSprite::GetClipTime() const {
    return m_CurrentBehaviour ? m_CurrentBehaviour->GetClipTime() : 0.0f;
}

void ZuvekAnimatedSprite::SetCustomBehaviourForAllAnimations(std::unique_ptr<ZuvekSpriteAnimationBehaviour> behaviour) {
    m_IsUsingCustomBehaviour = true;
    // The behaviour replaced may be the caller, so it is put aside and not destroyed at once.
    m_FormerBehaviour = std::exchange(m_CurrentBehaviour, std::move(behaviour));
}

void ZuvekAnimatedSprite::RemoveCustomBehaviour() {
    if (!m_IsUsingCustomBehaviour) return;
    m_IsUsingCustomBehaviour = false;
    // This leaves no current behaviour; the next PlayFromFrame makes one to suit its clip.
    m_FormerBehaviour = std::move(m_CurrentBehaviour);
}
