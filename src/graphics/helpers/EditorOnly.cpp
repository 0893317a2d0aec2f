/*
 * Destroys its whole object on creation, not just this component.
 */
#include "graphics/helpers/EditorOnly.h"

#include "engine/scene/SceneObject.h"

void EditorOnly::OnCreated() {
    Engine::DestroyNow(&GetObject());
}
