#include "techniques/slush/SlushItemAnchor.h"

#include "engine/scene/Transform.h"

void SlushItemAnchor::PlaceItem(Engine::SceneObject* item) {
    if (!item) return;
    item->GetTransform().SetLocalPosition(GetTransform().GetLocalPosition());
    item->GetTransform().SetLocalAngles(GetTransform().GetLocalAngles());
    item->GetTransform().SetLocalScale(GetTransform().GetLocalScale());
}
