#include "orders/requests/OrderHelpers.h"

#include "engine/base/Log.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/platform/Xml.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "orders/requests/DynamicOrderManager.h"
#include "orders/requests/SpecialOrder.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "shell/cameras/CameraManager.h"

using namespace Engine;

Recipe* OrderHelpers::FindRunningRecipe() {
    return RecipeManager::IsInstanceNull() ? nullptr : RecipeManager::Instance().CurrentRecipe();
}

RecipeStep* OrderHelpers::FindRunningStep() {
    return FindRunningRecipe() ? RecipeManager::Instance().GetCurrentRecipeStep() : nullptr;
}

SpecialOrder* OrderHelpers::FindOrderOfRun() {
    Recipe* recipe = FindRunningRecipe();
    return recipe ? dynamic_cast<SpecialOrder*>(recipe->CurrentSpecialOrder()) : nullptr;
}

std::shared_ptr<ZuvekSpriteAtlasData> OrderHelpers::LoadIcons(std::string_view iconPath) {
    return Resources::Load<ZuvekSpriteAtlasData>(std::string(SPRITE_DATA_PATH_PREFIX).append(iconPath));
}

bool OrderHelpers::ShowReward(ZuvekSprite& sprite, std::string_view rewardName) {
    const DynamicOrderReward* reward = DynamicOrderManager::Instance().GetRewardInfo(rewardName);
    if (reward) sprite.SwitchCollectionAndSprite(LoadIcons(reward->IconPath()), rewardName);
    return reward;
}

Bounds OrderHelpers::MeasureRenderers(const SceneObject& object) {
    const auto renderers = object.GetComponentsInChildren<MeshRenderer>(Inactive::LeftOut);
    if (renderers.empty()) return {object.GetTransform().GetPosition(), {}};
    Bounds all = renderers.front()->GetBounds();
    for (const Renderer* renderer : renderers)
        all = all.Including(renderer->GetBounds());
    return all;
}

float OrderHelpers::GetTopOfScreen() {
    return CameraManager::Instance().GUICamera()->GetOrthographicSize();
}

std::unique_ptr<XmlDocument> OrderHelpers::LoadXml(std::string_view path) {
    const auto text = Resources::Load<TextResource>(path);
    return text ? XmlDocument::Parse(text->GetText(), std::string(path) + ".xml") : nullptr;
}

bool OrderHelpers::ReadFlag(const XmlElement& element, const char* attribute) {
    return Text::EqualsIgnoringCase(Text::Trimmed(element.Attribute(attribute, "")), "true");
}

int OrderHelpers::ReadNumber(const XmlElement& element, const char* attribute, int fallback) {
    const auto text = element.Attribute(attribute);
    if (!text) return fallback;
    const auto number = Text::ToDouble(Text::Replaced(Text::Trimmed(*text), ",", ""));
    if (number && *number == std::trunc(*number) && std::abs(*number) < std::numeric_limits<int>::max())
        return int(*number);
    Log::Error("{0}: {1}=\"{2}\" is no whole number", element.Place(), attribute, *text);
    return fallback;
}
