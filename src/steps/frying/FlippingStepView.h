#pragma once
// What the screens for grilling and for dipping share: they stage things by their tags, and lead the player from one
// gesture to the next with a hint and a prompt.

#include "recipes/screens/BaseRecipeStepView.h"

#include <memory>

class HintAnimation;
namespace Engine {
class AudioClip;
}

class FlippingStepView : public BaseRecipeStepView {
protected:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    // None if the step lists nothing with this tag. Without an anchor it isn't shown.
    RecipeItem* StageItem(std::string_view tag, const Engine::Transform* anchor, bool fromLeftSide, bool shouldMove);
    // The recipe is faulty: the log says why, and the player can go on.
    void GiveUp(std::string_view tag, std::string_view whatItShouldBe);

    virtual void EnableHintAnimation(HintAnimation* hint, bool enable);
    // Off, it only pauses.
    virtual void EnablePrompt(std::string_view key, bool enable);
    static void PlayOnce(const Clip& clip);
};
