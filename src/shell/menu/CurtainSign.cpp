/*
 * Chooses the sign's picture each time the object is enabled. A recipe counts only while a main
 * menu view is found; its name must also be a sprite of the atlas, or the neutral picture is
 * shown.
 */
#include "shell/menu/CurtainSign.h"

#include "engine/base/Probes.h"
#include "engine/data/Describe.h"
#include "engine/scene/World.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "shell/menu/MainMenuView.h"

void CurtainSign::Describe(Engine::Class<CurtainSign>& type) {
    type.Field("picture", &CurtainSign::m_Picture).Needed();
}

void CurtainSign::OnCreated() {
    // Must be read before the first switch: OnEnabled overwrites the sprite, and a dish could
    // otherwise become the neutral picture.
    m_NeutralPicture = m_Picture->GetCurrentSprite();
    Engine::Probes::Register("curtain", this,
                             [this] { return GetObject().IsActive() ? m_Picture->GetCurrentSprite() : std::string(); });
}

// On the way home the recipe is still there, too.
void CurtainSign::OnEnabled() {
    const Recipe* recipe =
        Engine::Scenes::FindFirst<MainMenuView>() ? RecipeManager::Instance().CurrentRecipe() : nullptr;
    const auto& pictures = m_Picture->GetAtlasData(); // none in content that isn't built yet
    // The order of the tests matters, as each guards the next from a null. Index 0 is a valid
    // sprite.
    const bool hasPicture = recipe && pictures && pictures->FindSprite(recipe->RecipeName()) >= 0;
    m_Picture->SwitchSprite(hasPicture ? recipe->RecipeName() : m_NeutralPicture);
}
