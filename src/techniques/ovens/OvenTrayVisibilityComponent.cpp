#include "techniques/ovens/OvenTrayVisibilityComponent.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

void OvenTrayVisibilityComponent::Describe(Engine::Class<OvenTrayVisibilityComponent>& type) {
    type.Field("ovenTray", &OvenTrayVisibilityComponent::m_OvenTray).Needed();
    type.Field("recipesToShowTray", &OvenTrayVisibilityComponent::m_RecipesToShowTray);
}

void OvenTrayVisibilityComponent::OnCreated() {
    if (m_RecipesToShowTray.empty()) return;
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    m_OvenTray->GetObject().SetActive(recipe && std::ranges::count(m_RecipesToShowTray, recipe->RecipeName()) > 0);
}
