#pragma once
// The screen on which a receiver is filled from a bowl, spoonful by spoonful. It ends by itself after the last one.

#include "recipes/screens/RecipeStepView.h"
#include "steps/transfer/SpoonTransferRecipeStep.h"

class BowlAndSpoon;
class ISpoonTransferReceiver;

class SpoonTransferStepView : public RecipeStepView<SpoonTransferRecipeStep> {
public:
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void LoadStep() override;
    void OnViewOpened() override;

private:
    void Stage(RecipeItem& item, const Engine::Transform& anchor, bool fromLeftSide);

    // Both or none.
    Engine::Ref<ISpoonTransferReceiver> m_Receiver;
    Engine::Ref<BowlAndSpoon> m_Giver;
};
