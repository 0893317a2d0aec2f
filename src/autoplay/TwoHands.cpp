#include "autoplay/TwoHands.h"

#include "engine/app/Guide.h"
#include "engine/app/OnScreen.h"
#include "engine/app/Toddler.h"
#include "engine/base/Random.h"
#include "engine/graphics/device/Screen.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "gameui/buttons/UIButton.h"

using namespace Engine;

void TwoHands::Play() {
    if (Toddler::HappensEvery(20.0f)) HoldTablet();
    // Often both begin in the same frame.
    const bool isBothAtOnce = !m_Hands[0].IsBusy() && !m_Hands[1].IsBusy() && Toddler::HappensEvery(0.3f);
    for (Finger& hand : m_Hands)
        if (!hand.IsBusy() && (isBothAtOnce || Toddler::HappensEvery(0.3f))) hand.Add(MakeUpStroke());
    for (Finger* finger : {&m_Hands[0], &m_Hands[1], &m_Thumb})
        finger->Move();
}

void TwoHands::LetGo() {
    for (Finger& hand : m_Hands) {
        hand.Stop();
        hand.Lift();
    }
}

// Or no longer.
void TwoHands::HoldTablet() {
    if (m_Thumb.IsDown()) return m_Thumb.Lift();
    const Vector2 edge{Random::Value() < 0.5f ? 0.0f : float(Screen::GetWidth() - 1),
                       Random::Range(0.2f, 0.8f) * float(Screen::GetHeight())};
    Stroke rest = Stroke::Rest(edge, 0.0f);
    rest.lifts = false;
    m_Thumb.Add(std::move(rest));
}

Stroke TwoHands::MakeUpStroke() {
    const Vector2 start = PickPlace();
    const float kind = Random::Value(), seconds = Random::Range(0.2f, 1.5f), height = float(Screen::GetHeight());
    const auto above = [&](float share) { return start + Vector2(0.0f, share * height); };
    if (kind < 0.25f) return Stroke::Tap(start);
    if (kind < 0.45f) return Stroke::Rest(start, 3 * seconds);
    if (kind < 0.6f) return Stroke::Along({start, above(Random::Range(-0.5f, 0.5f))}, seconds);
    if (kind < 0.9f) return Stroke::Along({start, above(0.15f), PickPlace()}, seconds); // as things leave a tray
    return Stroke::Circle(PickPlace(), Random::Range(0.1f, 0.25f) * height, start, 3 * seconds, 2 * seconds, 0.0f);
}

Vector2 TwoHands::PickPlace() {
    constexpr size_t Remembered = 6;
    if (!m_Places.empty() && Random::Value() < 0.3f) return m_Places[size_t(Random::Range(0, int(m_Places.size())))];
    m_Places.push_back(FindPlace());
    if (m_Places.size() > Remembered) m_Places.pop_front();
    return m_Places.back();
}

// Mostly food and tools, seldom a button.
Vector2 TwoHands::FindPlace() const {
    const auto& things = Collider::GetAll();
    const bool isSomething = !things.empty() && Random::Value() < 0.85f;
    for (int tries = 0; isSomething && tries < 20; ++tries) {
        const SceneObject& thing = things[size_t(Random::Range(0, int(things.size())))]->GetObject();
        if (thing.GetComponent<UIButton>() && Random::Value() < 0.8f) continue;
        const auto seen = FindOnScreen(thing);
        if (!seen) continue;
        constexpr float Shares[] = {0.04f, 0.5f, 0.96f}; // of its width and height: a rim, or the middle
        const Vector2 point{seen->bounds.x + Shares[Random::Range(0, 3)] * seen->bounds.width,
                            seen->bounds.y + Shares[Random::Range(0, 3)] * seen->bounds.height};
        if (IsOnScreen(point) && m_Guide.GetReach(thing, point) != Guide::Reach::None) return point;
    }
    return {Random::Range(0.25f, 0.8f) * float(Screen::GetWidth()),
            Random::Range(0.2f, 0.8f) * float(Screen::GetHeight())};
}
