/*
 * Runs the queue of spoken lines and the window of the friend who speaks them. PlayVO starts,
 * queues or drops a line; PlayQueuedVO lets the window change its pose first, and OnPlayVO then
 * starts the clip. OnUpdate watches for the end of the sound and goes on to the next line, or
 * frees the controller and tells the callbacks. m_CanPlayVO is false from the choice of a line
 * until the last one has ended, while m_IsVOPlaying becomes true only in OnPlayVO.
 */
#include "audio/voice/VOController.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOAnimation.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Template.h"
#include "engine/scene/Scene.h"
#include "save/SaveManager.h"

using namespace Engine;

namespace {

constexpr const char* WindowTemplate = "Templates/VOController/VOAnimation";

bool AreVoicesOn() {
    return !SaveManager::IsInstanceNull() && SaveManager::Instance().IsVOSFXOn();
}

// A line sounds, or stands paused in its midst.
bool IsVoiceBusy() {
    if (AudioManager::IsInstanceNull()) return false;
    AudioManager& audio = AudioManager::Instance();
    return audio.IsVOSFXPlaying() || audio.IsPausedVOSFX();
}

} // namespace

Ref<VOController>& VOController::GetInstance() {
    static Static<Ref<VOController>> instance;
    return *instance;
}

VOController& VOController::Instance() {
    if (IsInstanceNull()) {
        SceneObject& object = SceneObject::Create("VOController");
        GetInstance() = &object.AddComponent<VOController>();
        Scenes::KeepAcrossLoads(object);
    }
    return *GetInstance();
}

bool VOController::IsInstanceNull() {
    return !GetInstance();
}

void VOController::OnCreated() {
    Probes::Register("voice", this, [this] { return m_IsVOPlaying ? m_VOPathToPlay : std::string(); });
}

void VOController::PlayVO(const sVOInfo& vo, const OnQueuedVOEnded& onQueuedVOsEndedCallback) {
    m_OnQueuedVOsEnded.Clear();
    // While a line sounds, a queued one waits, one with neither flag is dropped, and a forced one
    // empties the queue and takes over. When the controller is free, each of them starts at once.
    if (vo.m_IsForced || m_CanPlayVO) {
        m_QueuedVOs.clear();
        PlayQueuedVO(vo);
    } else if (vo.m_IsQueued) {
        m_QueuedVOs.push_back(vo);
    }
    // Added for a dropped line as well; its callback then comes when the other lines have ended.
    m_OnQueuedVOsEnded.Add(onQueuedVOsEndedCallback);
    m_Delay = vo.m_DelayToNextVO;
}

void VOController::PlayRandomVO(const std::vector<sVOInfo>& voList) {
    PlayVO(voList[size_t(Random::Range(0, int(voList.size())))]);
}

void VOController::PlayQueuedVO(const sVOInfo& vo) {
    m_CanPlayVO = false;
    m_VOPathToPlay = vo.m_VOPath;
    if (VOAnimation* window = GetShownWindow()) {
        // Must come before PlayAnimation, since VOAnimation raises the event within that call.
        window->m_OnTransitionEnded.Add(this, &VOController::OnPlayVO);
        window->PlayAnimation(vo.m_AnimationName);
    } else {
        OnPlayVO();
    }
}

void VOController::PlayFirstQueuedVO() {
    // A copy, because the erase would pull the line away from under a reference.
    const sVOInfo next = m_QueuedVOs.front();
    m_QueuedVOs.erase(m_QueuedVOs.begin());
    PlayQueuedVO(next);
}

void VOController::OnPlayVO() {
    // Taken off again, or the next change of pose, such as the one back to idle, would start the
    // line a second time.
    if (m_VOAnimation) m_VOAnimation->m_OnTransitionEnded.Remove(this, &VOController::OnPlayVO);
    m_IsVOPlaying = true; // also a line that can't sound: it ends with the next frame
    if (!AudioManager::IsInstanceNull() && !m_VOPathToPlay.empty() && AreVoicesOn())
        AudioManager::Instance().PlayVOSFX(m_VOPathToPlay);
}

void VOController::OnUpdate() {
    // Between PlayQueuedVO and OnPlayVO, with nothing else waiting, no line has begun yet; without
    // the last test that would pass for an end.
    if (m_GameIsInBackground || m_CanPlayVO || (!m_IsVOPlaying && m_QueuedVOs.empty())) return;
    if (IsVoiceBusy()) return;
    if (m_VOAnimation && m_VOAnimation->IsTransiting()) return;

    m_IsVOPlaying = false;
    if (m_QueuedVOs.empty()) {
        if (VOAnimation* window = GetShownWindow()) window->StopAnimation();
        // Set before the callbacks are told, so that a line they start is neither queued nor
        // dropped.
        m_CanPlayVO = true;
        TellEnded();
    } else if (m_Delay <= 0.0f) {
        PlayFirstQueuedVO();
    } else {
        m_Delay -= Time::Delta();
    }
}

void VOController::StopVO() {
    m_QueuedVOs.clear();
    m_CanPlayVO = true;
    m_IsVOPlaying = false;
    m_VOPathToPlay.clear();
    if (!AudioManager::IsInstanceNull()) AudioManager::Instance().StopVOSFX();
    if (VOAnimation* window = GetShownWindow()) window->StopAnimation();
    TellEnded();
}

void VOController::TellEnded() {
    std::exchange(m_OnQueuedVOsEnded, {}).Raise(); // who is told may start new lines, with a callback of their own
}

// --- The window

void VOController::CreateWindow(bool forceOpen) {
    if (forceOpen) m_StayHidden = false;
    if (m_StayHidden || m_IsActive || !AreVoicesOn()) return;
    if (m_VOAnimation) {
        m_VOAnimation->m_OnHidingEnded.Remove(this, &VOController::OnHidingEnded);
    } else if (const auto window = Resources::Load<Template>(WindowTemplate)) {
        m_VOAnimation = window->Make(&GetObject()).GetComponent<VOAnimation>();
    }
    if (!m_VOAnimation) return;
    // Set before Display, which ends at once if there is no asset; a waiting line started then
    // must find the window shown.
    m_IsActive = true;
    m_VOAnimation->m_OnDisplayingEnded.Add(this, &VOController::OnDisplayingEnded);
    m_VOAnimation->Display();
}

void VOController::OnDisplayingEnded() {
    m_VOAnimation->m_OnDisplayingEnded.Remove(this, &VOController::OnDisplayingEnded);
    // What waits need wait no longer, but a sentence that sounds is spoken to its end.
    if (!m_QueuedVOs.empty() && !IsVoiceBusy()) PlayFirstQueuedVO();
}

void VOController::RemoveWindow(bool useHideTransition, bool stayHidden) {
    m_StayHidden |= stayHidden;
    StopVO();
    // Fetched only after StopVO, whose callbacks may have changed the window.
    VOAnimation* window = GetShownWindow();
    if (!window) return;
    // Hide may end a slide in and raise this event, which could start a line in a window that is
    // going away.
    window->m_OnDisplayingEnded.Remove(this, &VOController::OnDisplayingEnded);
    m_IsActive = false;
    window->m_OnHidingEnded.Add(this, &VOController::OnHidingEnded);
    window->Hide(useHideTransition);
}

void VOController::OnHidingEnded() {
    // The window is kept, and CreateWindow shows the same one again.
    m_VOAnimation->m_OnHidingEnded.Remove(this, &VOController::OnHidingEnded);
}

void VOController::UnloadVOWindow() {
    StopVO();
    if (!m_VOAnimation) return;
    m_VOAnimation->m_OnDisplayingEnded.Remove(this, &VOController::OnDisplayingEnded);
    m_IsActive = false;
    Destroy(&m_VOAnimation->GetObject());
    m_VOAnimation = nullptr;
}
