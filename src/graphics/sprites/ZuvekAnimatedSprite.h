#pragma once
// A sprite that plays clips of pictures and tells when they begin, pass a flagged frame, and end.
// It stands still during the game's pause.

#include "engine/base/Event.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAnimationData.h"

class ZuvekSpriteAnimationBehaviour;

class ZuvekAnimatedSprite : public ZuvekSprite {
public:
    static void Describe(Engine::Class<ZuvekAnimatedSprite>& type);
    ZuvekAnimatedSprite();
    ~ZuvekAnimatedSprite() override;

    Engine::Event<ZuvekAnimatedSprite&, int> AnimationStarted;   // with the clip's id
    Engine::Event<ZuvekAnimatedSprite&, int> AnimationCompleted; // also at once for a clip that can't be played
    Engine::Event<ZuvekAnimatedSprite&, const ZuvekSpriteAnimationClip&, const ZuvekSpriteAnimationFrame&, int>
        FramePassed;

    void Play(int clipId, bool playInReverse = false) { PlayFromFrame(clipId, 0, playInReverse); }
    void Play(std::string_view name, bool playInReverse = false) { PlayFromFrame(name, 0, playInReverse); }
    void PlayFromFrame(int clipId, int frame, bool playInReverse = false);
    void PlayFromFrame(std::string_view name, int frame, bool playInReverse = false);
    void Pause();
    void Resume();
    void Stop();
    // The share of the clip that has passed.
    void SetRatio(float ratio);

    ZuvekSpriteAnimationData* GetAnimationData() const { return m_AnimationData.Get(); }
    void SetAnimationData(ZuvekSpriteAnimationData* data);
    int GetClipId() const { return m_ClipId; }
    // Shows the clip's first frame; nothing plays.
    void SetClipId(int clipId);
    const ZuvekSpriteAnimationClip* GetCurrentClip() const;
    ZuvekSpriteAnimationClip::eWrapMode GetAnimationWrapMode() const; // ONCE without a clip
    bool IsPlaying() const;
    bool IsReverse() const;
    float GetClipTime() const;

    // Plays every later clip in a way of the caller's own.
    void SetCustomBehaviourForAllAnimations(std::unique_ptr<ZuvekSpriteAnimationBehaviour> behaviour);
    void RemoveCustomBehaviour();
    bool IsUsingCustomBehaviour() const { return m_IsUsingCustomBehaviour; }

    // For the behaviours.
    void TriggerFrameEvent(const ZuvekSpriteAnimationClip& clip, int frame);
    void OnAnimationCompleted();

protected:
    void OnCreated() override;
    void OnStarted() override;
    void OnUpdate() override;
    virtual std::unique_ptr<ZuvekSpriteAnimationBehaviour> GetBehaviour(ZuvekSpriteAnimationClip::eWrapMode mode);

private:
    Engine::Ref<ZuvekSpriteAnimationData> m_AnimationData;
    int m_ClipId = 0;
    bool m_PlayAutomaticallyOnStart = false;
    bool m_PlayReverseOnStart = false;

    int m_CurrentClip = -1;
    int m_Plays = 0; // tells whether a listener started another clip
    std::unique_ptr<ZuvekSpriteAnimationBehaviour> m_CurrentBehaviour;
    // The one before, which may still be telling of its end.
    std::unique_ptr<ZuvekSpriteAnimationBehaviour> m_FormerBehaviour;
    ZuvekSpriteAnimationClip::eWrapMode m_BehaviourMode = ZuvekSpriteAnimationClip::eWrapMode::LOOP;
    bool m_IsUsingCustomBehaviour = false;
};
