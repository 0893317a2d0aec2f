#pragma once
// The step after eating, in which the friends stand on the podium; its element is <Podium>. Whoever has fulfilled the
// order stands at the top, confetti falls, and the blue ribbon comes. It leads on by itself, or at a tap.

#include "recipes/screens/TavrinPayoffStepView.h"

class PodiumRecipeStep : public TavrinPayoffRecipeStep {
public:
    bool AreRequirementsMet() const override { return true; } // the last place is a place, too
    bool ShowsDish() const override { return false; }         // it has just been eaten up
    bool CanShowMoreApps() const override { return false; }
    // Whether the step before the present one has told how the order went, so that nobody says it twice.
    static bool HasJustBeen();
};

class PodiumStepView : public TavrinPayoffStepView {
public:
    static constexpr float SHORTEST_LOOK = 1.0f; // whoever still taps after the last bite misses nothing

    static void Describe(Engine::Class<PodiumStepView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    bool Accepts(const RecipeStep& step) const override { return dynamic_cast<const PodiumRecipeStep*>(&step); }
    void StartConfetti() override;
    void OpenRibbonPopup() override;
    void OnFocusLost() override;

private:
    Engine::Routine GoOnWhenSilent();

    Engine::Ref<UIButton> m_SkipButton; // as large as the screen
    bool m_IsSkipped = false;
};
