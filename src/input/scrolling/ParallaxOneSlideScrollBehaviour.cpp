#include "input/scrolling/ParallaxOneSlideScrollBehaviour.h"

#include "input/scrolling/ParallaxBackground.h"
#include "input/scrolling/ScrollItemController.h"

void ParallaxOneSlideScrollBehaviour::SetParallaxBackground(ParallaxBackground* background) {
    m_ParallaxBackground = background;
}

// The position counts anew for each drag; the layers would jump back with it. So they go as far as the cells do.
void ParallaxOneSlideScrollBehaviour::MoveItemContainersByPositionOffset(float position) {
    const ItemContainer* cell = m_ScrollItemController.GetItemContainer(0);
    const float before = cell ? GetPlace(*cell) : 0.0f;
    OneSlideScrollBehaviour::MoveItemContainersByPositionOffset(position);
    if (!m_ParallaxBackground || !cell) return;
    const float way = GetPlace(*cell) - before;
    const auto moved = m_ScrollItemController.IsVertical() ? Engine::Vector3(0.0f, -way) : Engine::Vector3(way, 0.0f);
    m_ParallaxBackground->SetPerspectiveOffset(m_ParallaxBackground->GetPerspectiveOffset() + moved);
}
