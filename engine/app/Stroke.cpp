#include "engine/app/Stroke.h"

#include "engine/app/OnScreen.h"
#include "engine/base/Time.h"
#include "engine/input/InputFeed.h"

#include <utility>

namespace Engine {

Stroke Stroke::Rest(Vector2 place, float seconds) {
    return {[place](float) { return place; }, seconds};
}

Stroke Stroke::Along(std::vector<Vector2> points, float seconds, float longestStep) {
    float length = 0.0f;
    for (size_t i = 1; i < points.size(); ++i)
        length += Distance(points[i - 1], points[i]);
    auto way = [points = std::move(points), length](float share) {
        float left = share * length;
        for (size_t i = 1; i < points.size(); ++i) {
            const float piece = Distance(points[i - 1], points[i]);
            if (left < piece) return Lerp(points[i - 1], points[i], left / piece);
            left -= piece;
        }
        return points.back();
    };
    return {std::move(way), seconds, 0.0f, longestStep > 0.0f && length > longestStep ? longestStep / length : 1.0f};
}

Stroke Stroke::Circle(Vector2 center, float radius, Vector2 start, float turns, float seconds, float shortestStep) {
    constexpr float SwingTurns = 0.25f;
    constexpr float MostTurnsInFrame = 0.1f; // more would no longer look like a circle
    const Vector2 arm = start - center;
    const float firstAngle = arm.Length() < 1.0f ? Pi / 2 : std::atan2(arm.y, arm.x);
    const float count = std::abs(turns);
    auto way = [=](float share) {
        const float angle = firstAngle - share * turns * 2 * Pi;
        const float reach = Lerp(arm.Length(), radius, share * count / std::min(count, SwingTurns));
        return center + Vector2(std::cos(angle), std::sin(angle)) * reach;
    };
    const float greatest = MostTurnsInFrame / count;
    return {way, seconds, std::min(shortestStep / (count * 2 * Pi * radius), greatest), greatest};
}

void Finger::Move() {
    if (m_Strokes.empty()) return;
    const Stroke& stroke = m_Strokes.front();
    if (!m_IsDown) {
        m_IsDown = true;
        m_Position = KeepOnScreen(stroke.way(0.0f));
        InputFeed::PressFinger(m_Name, m_Position);
        return;
    }
    const float byTime = stroke.seconds > 0.0f ? Time::UnscaledDelta() / stroke.seconds : 1.0f;
    m_Share += std::clamp(byTime, stroke.leastShare, stroke.greatestShare);
    if (m_Share > 0.9999f - stroke.leastShare) m_Share = 1.0f; // the last step is no shorter than the others
    m_Position = KeepOnScreen(stroke.way(m_Share));
    InputFeed::MoveFinger(m_Name, m_Position);
    if (m_Share < 1.0f) return;
    if (stroke.lifts) Lift();
    m_Strokes.pop_front();
    m_Share = 0.0f;
}

void Finger::Stop() {
    m_Strokes.clear();
    m_Share = 0.0f;
}

void Finger::Lift() {
    if (std::exchange(m_IsDown, false)) InputFeed::LiftFinger(m_Name);
}

} // namespace Engine
