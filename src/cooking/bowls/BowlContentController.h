#pragma once
// Turns a bowl's numbers into what the player sees and hears: a mixture for each cup, a piece for each unit of
// something solid, and the simmering of what isn't mixed yet. It stands beside its bowl and owns the pieces.

#include "engine/base/Math.h"
#include "engine/base/Value.h"
#include "engine/scene/Component.h"

#include <memory>

class Bowl;
class BowlContent;
class Ingredient;
class SpecialIngredient;
namespace Engine {
class AudioClip;
}

class BowlContentController : public Engine::Component {
public:
    static void Describe(Engine::Class<BowlContentController>& type);

    using Pieces = std::vector<Engine::Ref<SpecialIngredient>>; // the oldest first

    // --- Its cups

    int SubContainerCount() const { return int(m_BowlContents.size()); }
    int SubContainerIndex() const { return m_CurrentSubContainerIndex; }
    void SetSubContainerIndex(int index); // one outside is the first
    BowlContent* CurrentBowlContent() const;
    Engine::Transform* TransferAnchor() const;
    virtual Engine::Vector3 GetBottomPosition() const;
    virtual float GetBowlMinWidth() const;

    // --- What happens to the bowl

    // The quantity is in the caller's unit. A transfer brings no pieces.
    virtual void OnIngredientAdded(const Ingredient& ingredient, float quantity, bool isTransfer);
    void SetPowderTint(Engine::Color tint); // before the levels
    // Each cup shows its own slice of the liquid.
    virtual void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint);
    virtual void OnTransfer(bool isEnabled);
    virtual void OnMixingAction(float mixedRatio);
    virtual void Reset();
    void PlaySimmeringSFXLoop();
    void StopSimmeringSFXLoop();

    // --- Its pieces

    const Engine::OrderedMap<Pieces>& SpecialIngredients() const { return m_SpecialIngredients; } // no empty lists
    virtual std::vector<SpecialIngredient*> GetSpecialIngredients() const;
    virtual SpecialIngredient* GetLastAddedSpecialIngredient(std::string_view id) const;
    virtual bool ContainsMeltingIngredientUnmelt() const;

    virtual void AddSpecialIngredient(const Ingredient& ingredient);
    virtual void AddSpecialIngredientObject(std::string_view id, SpecialIngredient& piece); // one made elsewhere
    virtual void RemoveSpecialIngredient(std::string_view id);                              // the newest is destroyed
    virtual SpecialIngredient* RemoveSpecialIngredientObject(std::string_view id); // the newest is the caller's
    virtual void ClearSpecialIngredients();
    // Whole and unmixed again.
    virtual void ResetSpecialIngredient(std::string_view id);
    virtual void ResetSpecialIngredientsFromPreviousStep();

protected:
    void OnCreated() override;
    void OnDestroyed() override;

    virtual SpecialIngredient* LoadSpecialIngredient(std::string_view id);
    virtual void PositionSpecialIngredient(SpecialIngredient& piece);
    virtual void OnSpecialIngredientAdded(SpecialIngredient& piece);
    virtual void OnSpecialIngredientRemoved(SpecialIngredient& piece);

    Engine::Ref<Bowl> m_Bowl;

private:
    std::vector<Engine::Ref<BowlContent>> m_BowlContents;
    std::shared_ptr<Engine::AudioClip> m_SimmeringSFXLoop;
    Engine::OrderedMap<Pieces> m_SpecialIngredients;
    int m_CurrentSubContainerIndex = 0;
};
