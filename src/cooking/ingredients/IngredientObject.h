#pragma once
// An ingredient as the player sees it: a bag, a jar, a spoon. Dragged to the bowl it glides into place, plays its add
// animation and meanwhile moves its amount in, a slice each frame; dropped beside it, it goes home.
// The step's screen makes and owns it. All other props change single moments of this.

#include "engine/base/Event.h"
#include "input/gestures/TapHop.h"
#include "recipes/ingredients/RecipeIngredient.h"
#include "recipes/items/RecipeItem.h"

#include <memory>

class AddIngredientsRecipeStep;
class Bowl;
class HintAnimation;
class IngredientAnimation;
class InterpolationAnimation;
class SpecialIngredient;
class TouchableObject;
namespace Engine {
class Renderer;
}

class IngredientObject : public RecipeItem {
public:
    static void Describe(Engine::Class<IngredientObject>& type);

    enum class eIngredientObjectState {
        NONE = 0, // not yet in play, or done
        IDLE = 1,
        DRAGGED = 2,
        MOVE_BACK_TO_START_ANCHOR = 3,
        MOVE_TO_CONTAINER_ANCHOR = 4,
        ADD_INGREDIENTS = 5,
        EXIT = 6
    };
    // What its observers are told.
    enum class eIngredientObjectEvent {
        DRAG_BEGAN = 0,
        DRAG_RELEASE_OUTSIDE_TARGET_ZONE = 1,
        DRAG_SUCCESSFUL = 2,
        BACK_TO_IDLE = 3,
        SEQUENCE_FINISHED = 4,
        ADD_INGREDIENTS_START = 5,
        POUR_INGREDIENT_START = 6,
        POUR_INGREDIENT_PAUSED = 7,
        TAPPED = 8
    };

    static constexpr float INGREDIENT_POSITIONER_DEPTH_OFFSET = -20.0f; // in the hand it passes before the rest
    static constexpr float MOVE_TO_START_VELOCITY = 700.0f;
    static constexpr float TARGET_RADIUS = 200.0f; // of a bowl without a zone
    static constexpr float ADD_INGREDIENTS_ANIM_TIME = 0.9f;
    static constexpr float ANIMATION_TIME = 0.3f; // of the glide to the bowl, for each
    static constexpr float ANIMATION_DISTANCE = 400.0f;

    // Once, when all is in and the show is over. Not when the step is left before.
    Engine::Event<IngredientObject&> m_OnAnimationOver;

    // --- Set up by the screen

    // What is still to add. The props of one line of the recipe share it.
    virtual void InitIngredient(std::shared_ptr<RecipeIngredient> recipeIngredient);
    // One that the player chose isn't in the recipe's totals yet; it enters them with its first slice.
    virtual void SetIngredientParameters(Bowl* bowl, AddIngredientsRecipeStep* step, bool isDynamicIngredient);
    // It runs while this can be dragged.
    void SetHintAnimation(HintAnimation* hint);
    // Whether it takes a finger. The first time brings it into play.
    bool IsActive() const;
    void SetActive(bool isActive);
    // To the bowl without a finger.
    virtual void MoveToAnchorPosition(Engine::Transform* anchor);
    virtual void StopAnimation();

    const std::string& IngredientType() const { return m_IngredientType; }
    RecipeIngredient& GetRecipeIngredient() const { return *m_RecipeIngredient; }
    TouchableObject* GetTouchableObject() const { return m_TouchableObject.Get(); }
    eIngredientObjectState CurrentState() const { return m_CurrentState; }

    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    using RecipeItem::UpdateState;
    void OnStepChange() override;
    bool IsReadyToExit() const override;

protected:
    // 1 before anything is added, 0 when all is in.
    float GetShareLeft() const;

    void OnCreated() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

    // Without a state, the one that usually follows.
    virtual void UpdateToNextState(std::optional<eIngredientObjectState> nextState = {});
    virtual void OnStateChanged(eIngredientObjectState previousState);

    // --- In the hand

    virtual void OnValidTouchBegan();
    virtual void OnTouchMoved();
    virtual void OnTouchEnd();
    virtual bool IsInDraggingZone() const;
    virtual void OnDraggedInsideZone();
    virtual void OnDraggedOutsideZone();
    void OnTapped();
    virtual void MoveBackToStartAnchor();
    virtual void OnMovedBackToStartAnchor();
    virtual void MoveToContainerAnchor();
    virtual void OnMovedToContainerAnchor();
    virtual void StopInterpolationAnimation();
    void TakeAnchorDepth();

    // --- At the bowl

    virtual void InitSpecialIngredient(Bowl* bowl);
    virtual void AddIngredients();
    // False, and all is added and over, if it has none and no other way to add.
    bool ListenToAnimation();
    virtual bool NeedsAddAnimation() const { return true; }
    virtual void OnAddIngredientsAnimationStarted() { m_IsAddingIngredients = true; }
    virtual void UpdateState(); // each frame
    // This frame's slice; what is counted in units goes at once.
    virtual void AddIngredientToContainer(bool isTransfer);
    void AddRestToContainer();
    virtual void OnIngredientsAdded();
    virtual void OnAddIngredientsAnimationEnded();
    virtual void OnAnimationSequenceFinished();
    virtual void OnIngredientTransitionEnded() { Finish(); }
    // Nobody is told if the step is being left.
    void Finish();
    virtual void OnAnimationSequenceCompleted();

    // The newest piece of its ingredient in the bowl.
    SpecialIngredient* FindPieceInBowl() const;

    eIngredientObjectState m_CurrentState = eIngredientObjectState::NONE;
    Engine::Ref<TouchableObject> m_TouchableObject;
    Engine::Ref<IngredientAnimation> m_IngredientAnimation;
    Engine::Ref<Bowl> m_Bowl;
    float m_CurrentAddIngredientDuration = ADD_INGREDIENTS_ANIM_TIME; // seconds for the whole amount
    bool m_IsAddingIngredients = false;

private:
    Engine::Transform& GetDragged() const;
    void AimAt(const Engine::Transform& anchor);
    void LiftShadow();
    void Glide(Engine::Vector3 position, Engine::Vector3 angles, float duration, void (IngredientObject::*arrived)());
    void Add(float quantity, bool isTransfer);

    bool m_CenterAssetInBowl = false;
    bool m_IsMultiComponent = false; // it is put back before it leaves
    Engine::Vector3 m_AnchorRotation, m_AnchorPositionOffset;
    float m_AnimationTime = ANIMATION_TIME;
    Engine::Ref<HintAnimation> m_HintAnimation;
    Engine::Ref<Engine::Renderer> m_Content; // what is seen of it: its surface stays level, and sinks
    float m_FullLevel = 1.0f;                // of the content's height

    std::string m_IngredientType;
    std::shared_ptr<RecipeIngredient> m_RecipeIngredient;
    Engine::Ref<AddIngredientsRecipeStep> m_RecipeStep;
    TapHop m_TapHop;
    bool m_IsDynamicIngredient = false; // until it has entered the totals
    Engine::Ref<Engine::Transform> m_BowlAnchor;
    Engine::Vector3 m_InitialIngredientPosition, m_InitialIngredientAngles, m_TargetPosition;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
};
