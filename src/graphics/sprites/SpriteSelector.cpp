/*
 * Takes the object's name, less one "(Clone)" at its end, as the picture for the first sprite
 * found on or below it, active or not: "Pie(Clone)" shows "Pie".
 */
#include "graphics/sprites/SpriteSelector.h"

#include "engine/scene/SceneObject.h"
#include "graphics/sprites/ZuvekSprite.h"

void SpriteSelector::OnStarted() {
    std::string_view name = GetObject().GetName();
    if (constexpr std::string_view suffix = "(Clone)"; name.ends_with(suffix)) name.remove_suffix(suffix.size());
    if (auto* sprite = GetComponentInChildren<ZuvekSprite>(Engine::Inactive::Included)) sprite->SwitchSprite(name);
}
