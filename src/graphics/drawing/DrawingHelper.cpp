/*
 * Turns a world position into a texture pixel by way of the renderer's local space, where the
 * picture reaches from -0.5 to 0.5.
 */
#include "graphics/drawing/DrawingHelper.h"

#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"

using Engine::Vector2;

Vector2 DrawingHelper::WorldPositionToTexturePosition(Engine::Vector3 worldPosition, const Engine::Renderer& renderer,
                                                      Vector2 textureSize, Vector2 textureScale,
                                                      bool& isInsideTexture) {
    const Engine::Bounds bounds = renderer.GetBounds();
    // Depth mustn't decide whether a place is inside.
    worldPosition.z = bounds.center.z;
    isInsideTexture = bounds.Contains(worldPosition);
    const Engine::Vector3 place = renderer.GetTransform().ToLocal(worldPosition);
    // A local x of 0.25 becomes 0.75, which is pixel 192 of 256 at scale 1.
    return {std::floor(textureScale.x * Engine::Clamp01(place.x + 0.5f) * textureSize.x),
            std::floor(textureScale.y * Engine::Clamp01(place.y + 0.5f) * textureSize.y)};
}
