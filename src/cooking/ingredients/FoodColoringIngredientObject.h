#pragma once
// A bottle of colouring that is tapped where it has slid in. Each tap squeezes out a drop, which flies into the step's
// bowl. It changes no bowl itself: its screen hears of each drop that lands.

#include "cooking/ingredients/TappableIngredientObject.h"

class ZuvekSprite;

class FoodColoringIngredientObject : public TappableIngredientObject {
public:
    static void Describe(Engine::Class<FoodColoringIngredientObject>& type);

    // What its observers are told besides. The last tap comes before its drop has landed.
    enum class eEvents { SplashEnded = 0, AllIngredientsTapped = 1 };

    static constexpr float DROP_DURATION = 0.5f;
    static constexpr float DROP_OFFSET = -50.0f; // of where drops land, from the bowl's anchor

    // The drops that are in the air land at once.
    virtual void StopSplash();

    void OnItemDisplayed() override;
    void OnStepChange() override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    void OnTap() override;
    void OnAllIngredientTapped() override;
    virtual void DisplaySplash();
    virtual void OnDropSplashEnded(Engine::SceneObject& drop);

private:
    Engine::Ref<ZuvekSprite> m_Drop;   // at the nozzle; copies of it fly
    Engine::Ref<ZuvekSprite> m_Splash; // a copy is left where a drop lands; its own clip lets it fade
    Engine::Ref<Engine::ClipPlayer> m_SqueezeAnimation;

    std::vector<Engine::Ref<Engine::SceneObject>> m_Drops, m_Splashes;
};
