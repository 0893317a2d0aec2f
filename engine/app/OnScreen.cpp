#include "engine/app/OnScreen.h"

#include "engine/scene/SceneObject.h"

namespace Engine {

std::optional<Vector2> FindOnScreen(const SceneObject&) {
    return std::nullopt;
}

} // namespace Engine
