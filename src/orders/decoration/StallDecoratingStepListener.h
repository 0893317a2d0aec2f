#pragma once
// What is said at the booth: the friend's joy, what was won, praise for each choice, and how to win what is still
// wrapped. It stands in the decorating step's scene.

#include "recipes/screens/RecipeStepListener.h"

#include <memory>

class DecorationDataItem;
class ISpecialOrder;
namespace Engine {
class AudioClip;
}

class StallDecoratingStepListener : public RecipeStepListener {
public:
    static void Describe(Engine::Class<StallDecoratingStepListener>& type);

    void OnRecipeStepEvent(BaseRecipeStepView& stepView, std::string_view eventName,
                           const Engine::Value& parameter) override;

private:
    void OnPopupOpened(const ISpecialOrder& order);
    void OnPayoffComplete();
    void OnDecorationSelected(bool decorationAlreadySelected);
    void OnLockedItemSelected(const DecorationDataItem& item);

    std::shared_ptr<Engine::AudioClip> m_ItemSelectedSFX;
};
