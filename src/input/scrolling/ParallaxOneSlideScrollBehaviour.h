#pragma once
// Moves a background in layers along with the tray.

#include "engine/base/Object.h"
#include "input/scrolling/OneSlideScrollBehaviour.h"

class ParallaxBackground;

class ParallaxOneSlideScrollBehaviour : public OneSlideScrollBehaviour {
public:
    using OneSlideScrollBehaviour::OneSlideScrollBehaviour;
    void SetParallaxBackground(ParallaxBackground* background);

protected:
    void MoveItemContainersByPositionOffset(float position) override;

private:
    Engine::Ref<ParallaxBackground> m_ParallaxBackground;
};
