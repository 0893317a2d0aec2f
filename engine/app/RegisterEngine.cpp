#include "engine/app/RegisterEngine.h"

#include "engine/animation/RegisterAnimation.h"
#include "engine/audio/RegisterAudio.h"
#include "engine/canvas/RegisterCanvas.h"
#include "engine/data/Asset.h"
#include "engine/data/Describe.h"
#include "engine/graphics/RegisterGraphics.h"
#include "engine/phone/RegisterPhone.h"
#include "engine/physics/RegisterPhysics.h"
#include "engine/scene/Transform.h"

namespace Engine {

// One line for each folder of the engine that has classes of its own.
void RegisterEngine() {
    ClassRegistry registry;
    registry.Add<Component>("Component");
    registry.Add<Transform>("Transform");
    registry.Add<Asset>("Asset");
    RegisterAudio(registry);
    RegisterAnimation(registry);
    RegisterGraphics(registry);
    RegisterPhysics(registry);
    RegisterCanvas(registry);
    RegisterPhone(registry);
}

} // namespace Engine
