#include "recipes/screens/BoothLook.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"
#include "gameui/buttons/UIButton.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

namespace {

const Recipe* FindRecipeWithBooth() {
    const Recipe* recipe = RecipeManager::IsInstanceNull() ? nullptr : RecipeManager::Instance().CurrentRecipe();
    return recipe && !recipe->BoothColor().empty() ? recipe : nullptr;
}

} // namespace

void BoothTint::Describe(Engine::Class<BoothTint>&) {}

void BoothTint::OnCreated() {
    auto* sprite = GetComponent<ZuvekSprite>();
    if (const Recipe* recipe = FindRecipeWithBooth(); recipe && sprite)
        sprite->SetColor(ColorExtensions::FromHex(recipe->BoothColor(), sprite->GetAlpha()));
}

void BoothFriend::Describe(Engine::Class<BoothFriend>& type) {
    type.Field("button", &BoothFriend::m_Button).Needed();
    type.Field("animation", &BoothFriend::m_Animation).Needed();
}

void BoothFriend::OnCreated() {
    const Recipe* recipe = FindRecipeWithBooth();
    GetObject().SetActive(recipe);
    if (!recipe) return;
    if (auto* family = GetComponent<SpriteFamily>()) family->SetFamilyName(recipe->RecipeName());
    m_Button->ButtonFiredResponse.Add(this, &BoothFriend::Laugh);
}

void BoothFriend::Laugh() {
    m_Animation->Play("Laugh");
    m_Animation->PlayQueued("Watch");
}
