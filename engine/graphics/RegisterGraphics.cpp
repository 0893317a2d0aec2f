#include "engine/graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "engine/developer/SpriteBenchmark.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/LineRenderer.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"

namespace Engine {

void RegisterGraphics(ClassRegistry& registry) {
    registry.Add<Renderer>("Renderer");
    registry.Add<MeshRenderer>("MeshRenderer");
    registry.Add<TextMesh>("TextMesh");
    registry.Add<LineRenderer>("LineRenderer");
    registry.Add<ParticleSystem>("ParticleSystem");
    registry.Add<Camera>("Camera");
    registry.Add<Font>("Font");
    registry.Add<SpriteBenchmark>("SpriteBenchmark");
}

} // namespace Engine
