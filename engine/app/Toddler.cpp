#include "engine/app/Toddler.h"

#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Screen.h"
#include "engine/input/InputFeed.h"

namespace Engine {

namespace {
constexpr double LongestStandstill = 60.0;
constexpr int FirstFinger = 1000; // apart from the fingers of a real screen
} // namespace

void Toddler::BeginFrame() {
    if (m_IsOver) return;
    if (Log::CountErrors() > 0) {
        m_Failure = Text::Format("The toddler met an error after {0} seconds.", Time::Real());
        m_IsOver = true;
        return;
    }
    WatchForStandstill();
    if (Time::Real() >= m_Seconds) m_IsOver = true;
    if (!m_IsOver) MoveFingers();
}

void Toddler::MoveFingers() {
    const Vector2 size{float(Screen::GetWidth()), float(Screen::GetHeight())};
    for (int i = 0; i < Fingers; ++i) {
        Finger& finger = m_Fingers[i];
        if (!finger.isDown) {
            // One finger plays nearly all the time, the others now and then.
            if (Random::Value() > (i == 0 ? 0.2f : 0.01f)) continue;
            finger.isDown = true;
            finger.position = {Random::Range(0.0f, size.x), Random::Range(0.0f, size.y)};
            const bool isDrag = Random::Value() < 0.5f;
            finger.speed =
                isDrag ? Vector2(Random::Range(-1.0f, 1.0f), Random::Range(-1.0f, 1.0f)) * size.y : Vector2();
            finger.end = Time::Real() + Random::Range(0.02f, isDrag ? 1.5f : 0.3f);
            InputFeed::PressFinger(FirstFinger + i, finger.position);
        } else if (Time::Real() >= finger.end) {
            finger.isDown = false;
            InputFeed::LiftFinger(FirstFinger + i);
        } else if (finger.speed != Vector2()) {
            finger.position += finger.speed * Time::UnscaledDelta();
            finger.position = {std::clamp(finger.position.x, 0.0f, size.x - 1),
                               std::clamp(finger.position.y, 0.0f, size.y - 1)};
            InputFeed::MoveFinger(FirstFinger + i, finger.position);
        }
    }
}

void Toddler::WatchForStandstill() {
    std::string facts = Probes::ReadAll();
    if (facts != m_LastFacts) {
        m_LastFacts = std::move(facts);
        m_LastChange = Time::Real();
    } else if (!m_LastFacts.empty() && Time::Real() - m_LastChange > LongestStandstill) {
        m_Failure = Text::Format("Nothing has changed for {0} seconds: {1}", LongestStandstill, m_LastFacts);
        m_IsOver = true;
    }
}

} // namespace Engine
