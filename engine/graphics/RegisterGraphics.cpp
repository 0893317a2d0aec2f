#include "engine/graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/MeshRenderer.h"

namespace Engine {

void RegisterGraphics(ClassRegistry& registry) {
    registry.Add<Renderer>("Renderer");
    registry.Add<MeshRenderer>("MeshRenderer");
    registry.Add<Camera>("Camera");
    registry.Add<Font>("Font");
}

} // namespace Engine
