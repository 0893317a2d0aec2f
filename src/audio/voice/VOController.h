#pragma once
// Directs all that is spoken: which line sounds now, which one waits, which one is dropped, and who is told at the end.
// Every line ends, also one that is missing, interrupted or switched off. One for the whole run, made on first use.

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <string>
#include <vector>

class VOAnimation;

class VOController : public Engine::Component {
public:
    static constexpr float DELAY_BETWEEN_VOS = 0.1f;

    struct sVOInfo {
        sVOInfo() = default;
        sVOInfo(std::string voPath, std::string animationName, bool isQueued, bool isForced, float delayToNextVO)
            : m_VOPath(std::move(voPath)), m_AnimationName(std::move(animationName)), m_IsQueued(isQueued),
              m_IsForced(isForced), m_DelayToNextVO(delayToNextVO) {}

        std::string m_VOPath;        // the clip's key; empty for no line at all
        std::string m_AnimationName; // what the friend does meanwhile; empty for plain speaking
        bool m_IsQueued = false;     // waits for its turn; else it is dropped while another one sounds
        bool m_IsForced = false;     // interrupts, and drops all that wait
        // For prompts, which step screens repeat: the pause before each, and before the first.
        float m_PromptTime = 0.0f;
        float m_FirstPromptTime = -1.0f;
        int m_CurrentTimeIndex = 0;
        float m_DelayToNextVO = 0.0f; // before the next one that waits

        friend bool operator==(const sVOInfo&, const sVOInfo&) = default;
    };
    using OnQueuedVOEnded = Engine::Callback<>;

    static VOController& Instance();
    // Never makes one.
    static bool IsInstanceNull();

    // The callback is called when all lines have ended or were stopped. It takes the place of the one before it, also
    // if it is none: give it with the last line, or add to m_OnQueuedVOsEnded after that.
    void PlayVO(const sVOInfo& vo, const OnQueuedVOEnded& onQueuedVOsEndedCallback = nullptr);
    // One of them, which must not be empty.
    void PlayRandomVO(const std::vector<sVOInfo>& voList);
    // Silence at once; the callback is called.
    void StopVO();
    void ClearCallbacks() { m_OnQueuedVOsEnded.Clear(); }
    // Nothing sounds and nothing waits.
    bool CanPlayVO() const { return m_CanPlayVO; }
    bool IsVOPlaying() const { return m_IsVOPlaying; }

    // The talking friend. Once told to stay hidden, the window comes back only if it is forced to.
    void CreateWindow(bool forceOpen);
    void RemoveWindow(bool useHideTransition, bool stayHidden);
    void UnloadVOWindow();
    VOAnimation* GetVOAnimation() const { return m_VOAnimation.Get(); }

    Engine::Event<> m_OnQueuedVOsEnded;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnApplicationPause(bool isPaused) override { m_GameIsInBackground = isPaused; }

private:
    static Engine::Ref<VOController>& GetInstance();
    void PlayQueuedVO(const sVOInfo& vo);
    void PlayFirstQueuedVO();
    void OnPlayVO();
    void TellEnded();
    void OnDisplayingEnded();
    void OnHidingEnded();
    // The window, while it is shown.
    VOAnimation* GetShownWindow() const { return m_IsActive ? m_VOAnimation.Get() : nullptr; }

    float m_Delay = DELAY_BETWEEN_VOS;
    Engine::Ref<VOAnimation> m_VOAnimation;
    std::vector<sVOInfo> m_QueuedVOs;
    bool m_IsActive = false;
    bool m_CanPlayVO = true;
    bool m_IsVOPlaying = false;
    bool m_StayHidden = false;
    std::string m_VOPathToPlay;
    bool m_GameIsInBackground = false;
};
