#pragma once
// Holds what the player puts in, as numbers: millilitres of each ingredient and drops of each colouring. It draws
// nothing; after every change its content controller gets the levels and the colour.

#include "cooking/bowls/GenericBowl.h"
#include "engine/base/Value.h"
#include "recipes/ingredients/BakingEnums.h"

namespace Engine {
class BoxCollider;
}

class Bowl : public GenericBowl {
public:
    static void Describe(Engine::Class<Bowl>& type);

    using Amounts = Engine::OrderedMap<float>;

    static constexpr float FOOD_COLORING_BOWL_RATIO = 0.8f; // how far so many drops pull the colour
    static constexpr float FOOD_COLORING_NB_MAXIMUM_DROPS = 3.0f;
    static constexpr float POWDER_IN_SIGHT = 0.2f;      // this share of the powder, however much liquid there is
    static constexpr float QUANTITY_THRESHOLD = 0.001f; // less than this isn't left behind

    // --- Its places

    Engine::Transform* AddIngredientAnchor() const {
        return m_AddIngredientAnchor.Get();
    } // where things hover to be added
    void SetAddIngredientAnchor(Engine::Transform* anchor);
    Engine::BoxCollider* DraggingZone() const { return m_DraggingZone.Get(); }
    Engine::BoxCollider* TopEdgeDraggingZone() const { return m_TopEdgeDraggingZone.Get(); } // where eggs are cracked
    Engine::Transform* TransferAnchor() const; // where another bowl hovers to pour into the present cup

    // --- Its content

    const Amounts& CurrentIngredientsInBowl() const { return m_CurrentIngredientsInBowl; }
    const Amounts& FoodColoringIngredients() const { return m_FoodColoring; }
    virtual bool ContainsIngredient(std::string_view id) const;

    // In the unit of the recipe's totals; a transfer is in millilitres. Less than 0 takes out.
    virtual void AddIngredient(std::string_view id, float quantity, bool isTransfer);
    virtual void AddFoodColoring(std::string_view id, float drops);
    // Also out of the recipe's totals.
    virtual void ClearFoodColoring();
    virtual void CopyContentFrom(const Bowl& source);
    void ClearBowlContent();
    // Its pieces lie whole in the bowl again.
    virtual void ResetMixingIngredient(std::string_view id);

    virtual float GetCategoryCurrentQuantity(BakingEnums::eIngredientCategory category) const;
    // Its share of all that the recipe has of this kind, from 0 to 1.
    virtual float GetRatio(BakingEnums::eIngredientCategory category) const;
    virtual Engine::Color GetAverageTint() const;
    // What so many drops make of that colour.
    static Engine::Color AddColoring(Engine::Color tint, const Amounts& drops);
    // What is seen of its powders: each covers those that were there before.
    virtual Engine::Color GetPowderTint() const;
    // Shows what it holds.
    virtual void UpdateAverageTint();

    void SetTransfering(bool isTransfering) override;
    void OnStepChange() override;
    bool IsReadyToExit() const override;
    void Copy() override;
    void Reset() override;

protected:
    void OnStarted() override;

    virtual void AddIngredientToBowl(std::string_view id, float quantity, BakingEnums::eIngredientUnit unit,
                                     Amounts& amounts, bool isTransfer);
    virtual void OnIngredientRemoved(std::string_view id) {}
    // How far the pieces of each ingredient are mixed in.
    const Amounts& GetMixedRatios() const;

private:
    void Add(std::string id, float quantity, Amounts& amounts, bool isTransfer);

    Engine::Ref<Engine::Transform> m_AddIngredientAnchor;
    Engine::Ref<Engine::BoxCollider> m_DraggingZone, m_TopEdgeDraggingZone;
    Amounts m_CurrentIngredientsInBowl, m_FoodColoring;
    mutable Amounts m_MixedRatios; // kept, so that stirring asks for no memory
};

// Its colours grow stronger with every ingredient, and colouring plays no part.
class SmoothieBowl : public Bowl {
public:
    Engine::Color GetAverageTint() const override;
};
