/*
 * Runs two loops that keep themselves going: the timer's done event adds to the row and restarts
 * the timer, and a glide passes itself on as the callback that begins the next. OnUpdate switches
 * the pause, moves the timer on and shows its ratio as the width of the bar.
 */
#include "developer/PauseDemonstration.h"

#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void PauseDemonstration::Describe(Class<PauseDemonstration>& type) {
    type.Field("tray", &PauseDemonstration::m_Tray)
        .Field("bar", &PauseDemonstration::m_Bar)
        .Needed()
        .Field("row", &PauseDemonstration::m_Row)
        .Needed()
        .Field("trayPlaces", &PauseDemonstration::m_TrayPlaces)
        .Field("timerLength", &PauseDemonstration::m_TimerLength);
}

void PauseDemonstration::OnStarted() {
    // Read before OnUpdate first overwrites it: this is the full width, so 2.0 at a ratio of 0.5
    // becomes 1.0.
    m_BarWidth = m_Bar->GetTransform().GetLocalScale().x;
    // Without this the timer would count on through the pause.
    m_Timer.SetHandlingPauseManager(true);
    m_Timer.m_OnDone.Add(this, &PauseDemonstration::AddToRow);
    m_Timer.Start(m_TimerLength);
    Glide(*m_Tray);
}

void PauseDemonstration::OnUpdate() {
    PauseManager& pause = PauseManager::Instance();
    if (Input::WentDown(Key::Space)) pause.IsPaused() ? pause.Resume() : pause.Pause();
    m_Timer.Update();
    Transform& bar = m_Bar->GetTransform();
    bar.SetLocalScale({m_BarWidth * m_Timer.Ratio(), bar.GetLocalScale().y, 1.0f});
}

// To the next place, tipped to the other side: from 340 to 20 degrees is a short way.
void PauseDemonstration::Glide(SceneObject& tray) {
    // The first glide goes to place 1, as the index starts at 0.
    m_NextPlace = (m_NextPlace + 1) % m_TrayPlaces.size();
    const float angle = m_NextPlace % 2 == 1 ? 20.0f : 340.0f;
    InterpolationAnimation::InterpolateObject(
        tray, m_TrayPlaces[m_NextPlace], {0.0f, 0.0f, angle}, tray.GetTransform().GetLocalScale(), 2.0f,
        InterpolationAnimation::EaseInOutType::Quad, {this, &PauseDemonstration::Glide})
        .StartAnimation();
}

void PauseDemonstration::AddToRow() {
    constexpr size_t Places = 8;
    constexpr float Distance = 55.0f;
    // The exchange empties m_InRow while handing over the old eight, so the ninth instance stands
    // at 0 again; the fourth stood at 3 * 55 = 165.
    if (m_InRow.size() == Places) m_Row->Release(std::exchange(m_InRow, {}));
    auto instance = m_Row->Get();
    instance->SetParent(&m_Row->GetObject(), Keep::Local);
    instance->GetTransform().SetLocalPosition({Distance * float(m_InRow.size()), 0.0f});
    m_InRow.push_back(instance);
    m_Timer.Restart();
}
