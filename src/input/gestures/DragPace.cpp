#include "input/gestures/DragPace.h"

#include "engine/base/Time.h"

void DragPace::Update(Engine::Vector2 place) {
    m_RestingTime += Engine::Time::Delta();
    if (Distance(place, m_Place) <= SlowWay) return;
    m_Place = place;
    m_RestingTime = 0.0f;
}
