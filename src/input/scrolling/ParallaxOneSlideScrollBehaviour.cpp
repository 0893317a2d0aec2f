#include "input/scrolling/ParallaxOneSlideScrollBehaviour.h"

#include "input/scrolling/ParallaxBackground.h"
#include "input/scrolling/ScrollItemController.h"

void ParallaxOneSlideScrollBehaviour::SetParallaxBackground(ParallaxBackground* background) {
    m_ParallaxBackground = background;
}

void ParallaxOneSlideScrollBehaviour::MoveItemContainersByPositionOffset(float position) {
    if (m_ParallaxBackground)
        m_ParallaxBackground->SetPerspectiveOffset(
            m_ScrollItemController.IsVertical() ? Engine::Vector3(0.0f, -position) : Engine::Vector3(position, 0.0f));
    OneSlideScrollBehaviour::MoveItemContainersByPositionOffset(position);
}
