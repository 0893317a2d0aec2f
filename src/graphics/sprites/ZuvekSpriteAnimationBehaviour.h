#pragma once
// Decides which frame of a clip an animated sprite shows as its time runs. Owned by the sprite, one for each way to
// behave at a clip's ends; it is used again by later clips that behave alike.

#include "graphics/sprites/ZuvekSpriteAnimationData.h"

class ZuvekAnimatedSprite;

class ZuvekSpriteAnimationBehaviour {
public:
    explicit ZuvekSpriteAnimationBehaviour(ZuvekAnimatedSprite& sprite) : m_AnimatedSprite(sprite) {}
    virtual ~ZuvekSpriteAnimationBehaviour() = default;

    bool IsPlaying() const { return !m_IsPaused; }
    bool IsInReverse() const { return m_IsReversed; }
    float GetClipTime() const { return m_ClipTime; } // in frames
    // Shows the frame of that time; the time itself isn't limited to the clip.
    void SetClipTime(float frames);
    void Pause() { m_IsPaused = true; }
    void Resume() { m_IsPaused = false; }
    // What is shown stays.
    void Stop();

    // A negative frame shows nothing until the first update.
    virtual void Play(int frame, bool playInReverse);
    virtual void Update();

protected:
    // The frame for the present clip time, and whether the clip has ended with it.
    virtual int GetNextFrame(bool& isCompleted) = 0;
    // Shows it, and tells of every flagged frame on the way there.
    virtual void SetFrame(int nextFrame);

    int Count() const { return m_CurrentClip->CountFrames(); }

    ZuvekAnimatedSprite& m_AnimatedSprite;
    const ZuvekSpriteAnimationClip* m_CurrentClip = nullptr; // of the sprite's library
    float m_ClipTime = 0.0f;
    int m_PreviousFrame = -1; // -1: none shown yet
    bool m_IsPaused = true;
    bool m_IsReversed = false;

private:
    void OnAnimationEnded();
};

class ZuvekSpriteAnimationBehaviourPlayLoop : public ZuvekSpriteAnimationBehaviour {
public:
    using ZuvekSpriteAnimationBehaviour::ZuvekSpriteAnimationBehaviour;

protected:
    int GetNextFrame(bool& isCompleted) override;
};

class ZuvekSpriteAnimationBehaviourPlayOnce : public ZuvekSpriteAnimationBehaviour {
public:
    using ZuvekSpriteAnimationBehaviour::ZuvekSpriteAnimationBehaviour;

protected:
    int GetNextFrame(bool& isCompleted) override;
};

class ZuvekSpriteAnimationBehaviourPingPong : public ZuvekSpriteAnimationBehaviour {
public:
    ZuvekSpriteAnimationBehaviourPingPong(ZuvekAnimatedSprite& sprite, bool isLooping)
        : ZuvekSpriteAnimationBehaviour(sprite), m_Looping(isLooping) {}
    void Play(int frame, bool playInReverse) override;

protected:
    int GetNextFrame(bool& isCompleted) override;

private:
    bool m_IsGoingForward = true;
    bool m_HasChangedDirection = false;
    bool m_Looping;
};

class ZuvekSpriteAnimationBehaviourSingleFrame : public ZuvekSpriteAnimationBehaviour {
public:
    using ZuvekSpriteAnimationBehaviour::ZuvekSpriteAnimationBehaviour;

protected:
    int GetNextFrame(bool& isCompleted) override;
};
