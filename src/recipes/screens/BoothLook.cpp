/*
 * Fits a cooking scene to the current recipe's booth: its colour goes onto sprites, and its friend
 * follows the step. Both components look the recipe up once, at creation, so a later change of
 * recipe doesn't reach them. From then on the friend is driven by the step view's events, which
 * place him, make him laugh, or move him up and down.
 */
#include "recipes/screens/BoothLook.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/sprites/SpriteFamily.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/screens/BaseRecipeStepView.h"
#include "recipes/screens/SceneSetup.h"

namespace {

// Null without a manager, a current recipe or a booth colour, so callers need a single check.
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
    type.Field("animation", &BoothFriend::m_Animation).Needed();
    type.Field("laughsAtOnce", &BoothFriend::m_LaughsAtOnce).Field("climbHeight", &BoothFriend::m_ClimbHeight);
}

void BoothFriend::OnCreated() {
    const Recipe* recipe = FindRecipeWithBooth();
    GetObject().SetActive(recipe);
    if (!recipe) return;
    if (auto* family = GetComponent<SpriteFamily>()) family->SetFamilyName(recipe->RecipeName());
    // Without a step view above him he gets no events, and only laughsAtOnce can make him laugh.
    if (auto* step = GetObject().GetComponentInParents<BaseRecipeStepView>(Engine::Inactive::Included))
        step->RegisterObserver(*this);
}

void BoothFriend::OnNotify(ISubject& subject, const Engine::Value& args) {
    using enum BaseRecipeStepView::eStepEvent;
    const auto& step = dynamic_cast<BaseRecipeStepView&>(subject);
    if (args == Engine::Value(SET_UP)) {
        // A setup without a place for the friend leaves him where he is.
        const Engine::Transform* place = step.GetSceneSetup()->GetFriendPlace();
        if (place) GetTransform().SetPosition(place->GetPosition());
    } else if (args == Engine::Value(DONE)) {
        Laugh();
    } else if (args == Engine::Value(APPLIANCE_CHOSEN) || args == Engine::Value(ITEMS_LEAVE)) {
        Climb(args == Engine::Value(APPLIANCE_CHOSEN));
    }
}

void BoothFriend::OnStarted() {
    if (m_LaughsAtOnce) Laugh();
}

void BoothFriend::Laugh() {
    m_Animation->Play("Laugh");
    m_Animation->PlayQueued("Watch");
}

void BoothFriend::Climb(bool isHidden) {
    // An ITEMS_LEAVE with no APPLIANCE_CHOSEN before it finds m_IsUp already false, so he doesn't
    // sink below his place. With a height of 2 he rises by 2 once, and a repeated event adds
    // nothing.
    if (m_ClimbHeight == 0.0f || std::exchange(m_IsUp, isHidden) == isHidden) return;
    const float way = isHidden ? m_ClimbHeight : -m_ClimbHeight;
    Engine::Tweens::Move(GetObject(), {.position = GetTransform().GetPosition() + Engine::Vector3(0.0f, way, 0.0f),
                                       .time = 0.5f,
                                       .easeType = isHidden ? Engine::Ease::QuadOut : Engine::Ease::QuadIn});
}
