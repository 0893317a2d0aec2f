#pragma once
// Where a place of the world lies in the texture that a renderer shows on a square of one unit, as shaders see it.

#include "engine/base/Math.h"

namespace Engine {
class Renderer;
}

class DrawingHelper {
public:
    // In whole pixels. What lies beside the picture goes to its nearest border, and isn't inside.
    static Engine::Vector2 WorldPositionToTexturePosition(Engine::Vector3 worldPosition,
                                                          const Engine::Renderer& renderer, Engine::Vector2 textureSize,
                                                          Engine::Vector2 textureScale, bool& isInsideTexture);
};
