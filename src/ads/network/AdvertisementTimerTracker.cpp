/*
 * Times one caching or display request at a time and reports to the listener when the time runs
 * out. m_TimerType doubles as the running flag: StartTimer sets it and joins the frame callback,
 * StopTimer clears it and leaves.
 */
#include "ads/network/AdvertisementTimerTracker.h"

#include "ads/AdvertisementConsole.h"
#include "ads/network/AdStatusListener.h"
#include "core/timing/UpdateRunner.h"

#include <utility>

void AdvertisementTimerTracker::StartTimer(eTimerType type, float time) {
    if (m_TimerType != eTimerType::NONE || type == eTimerType::NONE) return;
    m_TimerType = type;
    m_AdTimer.Start(time);
    UpdateRunner::UpdateCallback().Add(this, &AdvertisementTimerTracker::OnUpdate);
    AdvertisementConsole::LogInfo("Start timer: {0}", GetTypeName());
}

void AdvertisementTimerTracker::StopTimer() {
    if (m_TimerType == eTimerType::NONE) return;
    // Logged before the reset, since GetTypeName would call NONE "AD_DISPLAY".
    AdvertisementConsole::LogInfo("Stop timer: {0}", GetTypeName());
    m_TimerType = eTimerType::NONE;
    m_AdTimer.Stop();
    UpdateRunner::UpdateCallback().Remove(this, &AdvertisementTimerTracker::OnUpdate);
}

void AdvertisementTimerTracker::OnUpdate() {
    // Reading the flag also spends it, so a single frame is skipped.
    if (m_TimerType == eTimerType::NONE || std::exchange(m_ResumeTimer, false)) return;
    m_AdTimer.Update();
    if (m_AdTimer.IsDone()) OnTimerDone();
}

void AdvertisementTimerTracker::OnTimerDone() {
    // Kept before StopTimer clears the type. Stopping comes before the report, so that the
    // listener can start a new timer from within it.
    const bool isDisplay = m_TimerType == eTimerType::AD_DISPLAY;
    StopTimer();
    AdvertisementConsole::LogError(isDisplay ? "Ad Display timed out, try again" : "Ad Caching timed out, try again");
    m_Listener.SendServiceStatus(isDisplay ? AdStatus::AD_DISPLAY_TIME_OUT : AdStatus::AD_CACHE_TIME_OUT);
}
