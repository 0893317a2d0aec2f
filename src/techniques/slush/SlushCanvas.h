#pragma once
// The canvas in a glass, on which the rising slush leaves its bands. No finger paints on it.

#include "graphics/drawing/Canvas.h"

namespace Engine {
class Collider;
}

class SlushCanvas : public Canvas {
public:
    static void Describe(Engine::Class<SlushCanvas>& type);

    // Zero for a place of the world that lies outside its collider.
    Engine::Vector2 ToTexturePosition(Engine::Vector2 targetPosition, bool& isInsideTexture) const;
    // Nothing is seen above this height of the world.
    void SetClippingTopPosition(float position);

private:
    Engine::Ref<Engine::Collider> m_Collider2D;
};
