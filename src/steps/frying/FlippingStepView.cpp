/*
 * Shared helpers for the screens on which food is flipped. StageItem turns a tag into an item on
 * the screen, GiveUp lets the player past a faulty step, and the others switch hints, prompts and
 * sounds, passing over a hint or clip that is absent.
 */
#include "steps/frying/FlippingStepView.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Log.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

RecipeItem* FlippingStepView::StageItem(std::string_view tag, const Engine::Transform* anchor, bool fromLeftSide,
                                        bool shouldMove) {
    const std::string id = GetStep()->RetrieveComponentIDByTag(tag);
    RecipeItem* item = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    // The item is returned even if it wasn't placed, so a result doesn't prove that it is on the
    // screen.
    if (item && anchor)
        RegisterRecipeItem(*item, anchor->GetPosition(), anchor->GetLocalScale(), fromLeftSide, shouldMove);
    return item;
}

void FlippingStepView::GiveUp(std::string_view tag, std::string_view whatItShouldBe) {
    Engine::Log::Error("{0}: the {1} '{2}' is not {3}.", GetStep()->Place(), tag,
                       GetStep()->RetrieveComponentIDByTag(tag), whatItShouldBe);
    ShowNextButton();
}

void FlippingStepView::EnableHintAnimation(HintAnimation* hint, bool enable) {
    if (!hint) return;
    if (enable) {
        hint->GetObject().SetActive(true);
        // Activated before it starts, and below stopped before it is deactivated.
        hint->StartAnimation();
    } else if (hint->GetObject().IsActive()) {
        hint->StopAnimation();
        hint->GetObject().SetActive(false);
    }
}

void FlippingStepView::EnablePrompt(std::string_view key, bool enable) {
    // There is one prompt for all keys, and the key is ignored here. Switch the old prompt off
    // before the new one on, or the new one is paused.
    if (!enable) return PausePrompt();
    GetStep()->SetCurrentPromptKey(key);
    ResumePrompt();
}

void FlippingStepView::PlayOnce(const Clip& clip) {
    if (clip) AudioManager::Instance().PlaySFX(clip);
}
