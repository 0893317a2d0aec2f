#pragma once
// Shows a child what to do: once started it appears after a short wait, goes away again, and comes back as long as
// nobody stops it. Tools, dishes and step screens own theirs and know when the player needs no more help.
// What is seen is up to the classes that derive from it.

#include "engine/base/Probes.h"
#include "engine/scene/Component.h"

class HintAnimation : public Engine::Component, public Engine::ShownHint {
public:
    static void Describe(Engine::Class<HintAnimation>& type);

    virtual void StartAnimation();
    virtual void StopAnimation();
    // Hidden, and due again after the pause between two showings.
    virtual void Reset();
    // The next showing comes so many seconds later.
    void Postpone(float seconds) { m_NextInactivityPrompt += seconds; }
    // While one hint is the foremost, all others wait.
    void SetForemost(bool isForemost);
    float AnimationDuration() const { return m_AnimationDuration; }

    bool IsHintShown() const override { return m_Animating; }

protected:
    void OnCreated() override { StopAnimation(); }
    void OnUpdate() override;
    void OnDestroyed() override { m_StartAnimation = false; }

    virtual void OnAnimationComplete() { Reset(); }
    virtual void HideItems() {}
    virtual void ShowItems() { m_Animating = true; }
    virtual void UpdateAnimation(); // each frame of a showing
    void ShowAt(double gameTime);

    float m_AnimationDuration = 2.0f; // seconds, of one showing
    float m_InactivityDelay = 5.0f;   // before each showing but the first
    float m_FirstInactivityDelay = 0.1f;
    float m_AnimTimer = 0.0f; // since the showing began

    bool m_StartAnimation = false; // a showing is due at
    double m_NextInactivityPrompt = 0.0;

private:
    bool m_Animating = false;
};
