#include "engine/graphics/RegisterGraphics.h"

#include "engine/data/Describe.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Font.h"
#include "engine/graphics/LineRenderer.h"
#include "engine/graphics/MeshRenderer.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/graphics/SpriteBenchmark.h"
#include "engine/graphics/TextMesh.h"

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
