#pragma once
// A bowl with its spoon, which scoops, is dragged to a free spot of a receiver, tips, and comes back for more until all
// spots are filled. An item of the recipe; the step's screen starts it and observes it.

#include "engine/base/Event.h"
#include "input/gestures/DragPace.h"
#include "input/gestures/TapHop.h"
#include "recipes/items/RecipeItem.h"

#include <memory>
#include <optional>

class HintAnimation;
class InterpolationAnimation;
class ISpoonTransferReceiver;
class SpoonBowl;
class SpoonTransferAnimation;
class TouchableObject;
namespace Engine {
class AudioClip;
}

class BowlAndSpoon : public RecipeItem {
public:
    static void Describe(Engine::Class<BowlAndSpoon>& type);

    enum class eObjectState {
        NONE = 0,
        SCOOP_INGREDIENTS = 1,
        IDLE = 2, // full, and waits for the player
        DRAGGED = 3,
        MOVE_BACK_TO_START_ANCHOR = 4,
        MOVE_TO_CONTAINER_ANCHOR = 5,
        ADD_INGREDIENTS = 6,
        EXIT = 7
    };
    // What its observers are told.
    enum class eObjectEvent {
        SCOOP_INGREDIENTS_START = 0,
        DRAG_BEGAN = 1,
        DRAG_RELEASE_OUTSIDE_TARGET_ZONE = 2,
        DRAG_SUCCESSFUL = 3, // never
        BACK_TO_IDLE = 4,
        SEQUENCE_FINISHED = 5,
        ADD_INGREDIENTS_START = 6
    };
    using OnAnimationSequenceOver = Engine::Event<>;

    static constexpr float INGREDIENT_POSITIONER_DEPTH_OFFSET = -20.0f; // while it is dragged
    static constexpr float MOVE_TO_START_VELOCITY = 700.0f;
    static constexpr float ANIMATION_TIME = 0.3f, ANIMATION_DISTANCE = 400.0f; // a glide takes so long for so far

    OnAnimationSequenceOver m_OnAnimationOver; // all spots are filled

    virtual void Init(ISpoonTransferReceiver& receiver);
    // Where the spoon is now is where it comes back to.
    virtual void Begin();

    eObjectState GetCurrentState() const { return m_CurrentState; }
    // The spoon can be taken, and the hint shows how.
    bool IsActive() const;
    void SetActive(bool isActive);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnUpdate() override;

    // Without a state it goes on to the one that usually follows.
    virtual void UpdateToNextState(std::optional<eObjectState> nextState = {});
    virtual void OnStateChanged();

    virtual void ScoopIngredients();
    virtual void OnValidTouchBegan();
    virtual void OnTouchMoved(); // or rests: the spoon tips where it slows down
    virtual void OnTouchEnd();
    virtual bool IsInDraggingZone();
    virtual void OnDraggedOutsideZone();
    virtual void MoveToContainerAnchor();
    virtual void OnMovedToContainerAnchor(Engine::SceneObject& spoon);
    virtual void AddIngredients();
    virtual void OnAddIngredientsAnimationStarted();
    virtual void OnAddIngredientsAnimationEnded();
    virtual void OnIngredientsAdded();
    // After scooping, and after tipping: the spoon glides to its place.
    virtual void OnAnimationSequenceFinished();
    virtual void OnSpoonBackToStartAnchor(Engine::SceneObject& spoon);
    virtual void MoveBackToStartAnchor();
    virtual void OnMovedBackToStartAnchor();
    virtual void OnAnimationSequenceCompleted();

    Engine::Ref<SpoonTransferAnimation> m_SpoonTransferAnimation;
    Engine::Ref<ISpoonTransferReceiver> m_Receiver;

private:
    // A finger that wanted the spoon while that was busy. It comes after it as soon as it can.
    struct EarlyDrag {
        Engine::Vector2 start, place;
        bool isOver = false;
    };

    void MakeEarlyReach();
    void OnEarlyTouch(const Engine::Value& touch);
    void FollowEarlyDrag();
    void OnDraggedInsideZone();
    // When it is time, it goes to a spot that waits.
    void OnTapped();
    void AimHint();
    void GlideSpoon(Engine::Vector3 position, Engine::Vector3 angles, float seconds,
                    Engine::Callback<Engine::SceneObject&> onArrived);

    Engine::Ref<SpoonBowl> m_SpoonBowl;
    Engine::Ref<TouchableObject> m_Spoon;
    Engine::Vector3 m_AnchorRotation; // of the spoon over a spot
    float m_AnimationTime = ANIMATION_TIME;
    Engine::Ref<HintAnimation> m_HintAnimation; // one that shows a way is told which
    std::shared_ptr<Engine::AudioClip> m_ScoopSFX, m_PickUpSFX;

    TapHop m_TapHop;
    DragPace m_Pace;
    Engine::Ref<TouchableObject> m_EarlyReach; // where the spoon can be taken once it is back
    std::optional<EarlyDrag> m_EarlyDrag;
    eObjectState m_CurrentState = eObjectState::NONE;
    Engine::Vector3 m_InitialSpoonPosition, m_InitialSpoonAngles;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
};
