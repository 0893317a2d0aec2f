/*
 * Shortens x or z at the start to match the sides of the material's texture; without a renderer,
 * material or texture the scale stays.
 */
#include "shell/fitting/ScaleToRatio.h"

#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

void ScaleToRatio::OnStarted() {
    const auto* renderer = GetComponent<Engine::Renderer>();
    const auto material = renderer ? renderer->GetSharedMaterial() : nullptr;
    const auto texture = material ? material->GetTexture() : nullptr;
    if (!texture) return;
    const auto [width, height] = texture->GetSize();
    Engine::Vector3 scale = GetTransform().GetLocalScale();
    // A picture of 200 x 100 on a scale of 2 by 2 gives z = 2 * 100 / 200 = 1. If z is already
    // below x, the object is left as it is.
    if (height < width && scale.z >= scale.x)
        scale.z = scale.x * height / width;
    else if (width < height && scale.x >= scale.z)
        scale.x = scale.z * width / height;
    GetTransform().SetLocalScale(scale);
}
