#pragma once
// An egg: at the bowl it leaves the finger, knocks against the rim and waits above, cracked, for the tap that opens it.
// Its content then belongs to the bowl. It counts as dragged until it has cracked, and as on its way until that tap.

#include "cooking/ingredients/IngredientObject.h"

namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class IngredientEgg : public IngredientObject {
public:
    static void Describe(Engine::Class<IngredientEgg>& type);

    // What its observers are told besides: the tap has opened it; it waits for that tap.
    enum class eEggState { CRACKED = 0, WAITING = 1 };

    using RecipeItem::UpdateState;
    void OnStepChange() override;

protected:
    void OnValidTouchBegan() override;
    void OnTouchMoved() override;
    void OnTouchEnd() override;
    void OnDraggedInsideZone() override;
    void OnMovedToContainerAnchor() override;
    void UpdateState() override {} // nothing flows
    void OnAddIngredientsAnimationEnded() override;

    virtual void MoveEggToBowlEdge();
    virtual void OnReadyToCrack();
    virtual void CrackEgg();
    virtual Engine::Routine OnCrackingAnimationEnded(float time);
    virtual void AttachEggContentToSpecialIngredient();

private:
    Engine::Ref<Engine::SceneObject> m_EggContent;
    Engine::Ref<Engine::ClipPlayer> m_EggShellCrackingAnimation;
    std::string m_CrackingAnimationName;
    Engine::Ref<HintAnimation> m_Hint; // calls for the tap
    std::shared_ptr<Engine::AudioClip> m_CrackingSFX;

    bool m_IsCracking = false;
    bool m_TapEnabled = false;
};
