#include "engine/app/Toddler.h"

#include "engine/app/Guide.h"
#include "engine/app/OnScreen.h"
#include "engine/app/Stats.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/canvas/Selectable.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/InputFeed.h"
#include "engine/phone/NativeLayer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

constexpr int FirstFinger = 1000, Fingers = 5;
// Seconds. On its way home it first takes the most promising button, later any.
constexpr double LongestStandstill = 60.0, LongestWayHome = 120.0, SureWayHome = 20.0, BetweenTaps = 0.7;
// Long enough for what it began to come to rest, so that the guide can see what doesn't.
constexpr double LookingOn = 6.5;

template <class List>
const auto& PickAny(const List& list) {
    return list[size_t(Random::Range(0, int(list.size())))];
}

// Often something that can be touched: by chance alone it would seldom meet a small thing.
Vector2 PickPlace() {
    if (!Collider::GetAll().empty() && Random::Value() < 0.5f)
        if (const auto seen = FindOnScreen(PickAny(Collider::GetAll())->GetObject())) return seen->bounds.Center();
    return {Random::Range(0.0f, float(Screen::GetWidth())), Random::Range(0.0f, float(Screen::GetHeight()))};
}

Stroke MakeUpStroke() {
    const Vector2 start = PickPlace();
    const float kind = Random::Value(), seconds = Random::Range(0.1f, 2.0f);
    if (kind < 0.4f) return Stroke::Tap(start);
    if (kind < 0.5f) return Stroke::Rest(start, 2 * seconds);
    if (kind < 0.7f) return Stroke::Along({start, PickPlace()}, seconds);
    if (kind < 0.85f) return Stroke::Along({start, PickPlace(), PickPlace(), PickPlace()}, seconds);
    const float radius = Random::Range(0.05f, 0.25f) * float(Screen::GetHeight());
    const float turns = Random::Range(0.5f, 4.0f);
    return Stroke::Circle(PickPlace(), radius, start, kind < 0.95f ? turns : -turns, seconds, 0.0f);
}

} // namespace

bool Toddler::HappensEvery(float seconds) {
    return Random::Value() < Time::UnscaledDelta() / seconds;
}

void Toddler::SetAway(bool isAway) {
    if (isAway) InputFeed::CancelAll();
    World::TellFocus(!isAway);
    World::TellPause(isAway);
}

void Toddler::PressBack() {
    InputFeed::PressKey(Key::Back);
    InputFeed::ReleaseKey(Key::Back);
}

Toddler::Toddler(double seconds, const Guide& guide)
    : m_Guide(guide), m_End(Time::Real() + seconds), m_LastProgress(Time::Real()) {
    for (int i = 0; i < Fingers; ++i)
        m_Fingers.emplace_back(FirstFinger + i);
}

void Toddler::BeginFrame() {
    if (m_IsOver) return;
    if (Log::CountErrors() > 0) return End("The toddler met an error");
    if (const std::string fault = m_Guide.GetFault(); !fault.empty()) return End(fault);
    if (std::exchange(m_IsAway, false)) return SetAway(false);
    const Stats::Aside aside;
    if (m_HomewardSince)
        GoHome();
    else
        Play();
    for (Finger& finger : m_Fingers)
        finger.Move();
}

void Toddler::Play() {
    WatchProgress();
    if (Time::Real() >= m_End || Time::Real() - m_LastProgress > LongestStandstill) return SetOutForHome();
    if (Time::Real() < m_LooksOnUntil) return;
    if (HappensEvery(20.0f)) return LookOn();
    // One finger plays nearly all the time, a second one often, the others now and then.
    constexpr float Rests[Fingers] = {0.15f, 3.0f, 10.0f, 10.0f, 10.0f};
    for (size_t i = 0; i < m_Fingers.size(); ++i)
        if (!m_Fingers[i].IsBusy() && HappensEvery(Rests[i])) m_Fingers[i].Add(MakeUpStroke());
    PlayWithDevice();
}

void Toddler::LookOn() {
    LetGo();
    m_LooksOnUntil = Time::Real() + LookingOn;
}

void Toddler::LetGo() {
    for (Finger& finger : m_Fingers) {
        finger.Stop();
        finger.Lift();
    }
    InputFeed::Tilt(0.0f);
}

void Toddler::PlayWithDevice() {
    if (HappensEvery(5.0f)) InputFeed::Tilt(float(Random::Range(-1, 2)));
    if (HappensEvery(15.0f)) PressBack();
    if (HappensEvery(15.0f)) SetAway(m_IsAway = true); // for one frame: nothing runs in the background
}

void Toddler::WatchProgress() {
    std::string progress = m_Guide.GetProgress();
    if (progress == m_Progress) return;
    m_Progress = std::move(progress);
    m_LastProgress = Time::Real();
}

// --- The way home

void Toddler::SetOutForHome() {
    LetGo();
    m_HomewardSince = Time::Real();
    m_NextTap = Time::Real() + BetweenTaps;
}

void Toddler::GoHome() {
    if (Time::Real() < m_NextTap) return;
    m_NextTap = Time::Real() + BetweenTaps;
    const double searched = Time::Real() - *m_HomewardSince;
    if (m_Guide.IsAtHome() && !NativeLayer::GetTop()) {
        m_HomewardSince.reset();
        m_LastProgress = Time::Real();
        m_IsOver = Time::Real() >= m_End;
    } else if (searched > LongestWayHome) {
        End("The toddler found no way home");
    } else if (const auto button = ChooseButton(searched < SureWayHome)) {
        m_Fingers.front().Add(Stroke::Tap(*button));
    }
}

std::optional<Vector2> Toddler::ChooseButton(bool isSure) const {
    if (const auto surface = NativeLayer::GetTop()) {
        if (surface->GetButtons().empty()) return std::nullopt;
        if (isSure && surface->FollowsFingers()) return surface->GetButtons().front().place.Center(); // closes a page
        return PickAny(surface->GetButtons()).place.Center();
    }
    if (!m_Guide.IsTakingTouches()) return std::nullopt;
    std::vector<const SceneObject*> buttons = m_Guide.FindButtons();
    for (const Selectable* control : Scenes::FindAll<Selectable>())
        buttons.push_back(&control->GetObject());
    std::ranges::stable_sort(buttons, {},
                             [this](const SceneObject* button) { return m_Guide.GetRankOnWayHome(*button); });
    std::vector<Vector2> points;
    for (const SceneObject* button : buttons)
        if (const auto point = FindTouchPoint(*button, m_Guide)) points.push_back(*point);
    if (points.empty()) return std::nullopt;
    return isSure || Random::Value() < 0.5f ? points.front() : PickAny(points);
}

void Toddler::End(std::string failure) {
    m_Failure = Text::Format("{0} after {1} seconds.\n  {2}", failure, int(Time::Real()), Probes::ReadAll());
    m_IsOver = true;
}

} // namespace Engine
