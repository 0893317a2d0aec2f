#pragma once
// Lets the player carry its bowl over another one and pour. As the bowl's level falls it moves the same share of every
// ingredient across. It stands on each bowl that takes part in a transfer; the destination's has nothing to do.

#include "core/observers/SubjectObserver.h"
#include "core/pause/StoppableRoutine.h"
#include "engine/base/Math.h"
#include "engine/base/Value.h"
#include "input/gestures/TapHop.h"

#include <memory>
#include <optional>

class Bowl;
class BowlTransferRecipeStep;
class DynamicMixture;
class HintAnimation;
class InactivityObject;
class InterpolationAnimation;
class TouchableObject;
namespace Engine {
class AudioClip;
}

class BowlTransferController : public SubjectObserver {
public:
    static void Describe(Engine::Class<BowlTransferController>& type);

    enum class eBowlTransferState {
        NONE = 0,
        IDLE = 1,
        DRAGGED = 2,
        MOVING_TO_TRANSFER_ANCHOR = 3,
        POURING = 4, // or waiting there to be tilted
        MOVING_BACK_TO_ANCHOR = 5,
        EXIT = 6
    };
    // What its observers are told; 1, 2, 4 and 5 never. A notice without a value means: look at the progress.
    enum class eBowlObjectEvent {
        DRAG_BEGAN = 0,
        DRAG_RELEASE_OUTSIDE_TARGET_ZONE = 1,
        DRAG_SUCCESSFUL = 2,
        BACK_TO_IDLE = 3,
        SEQUENCE_FINISHED = 4,
        ADD_INGREDIENTS_START = 5,
        POURING_DONE = 6,
        READY_TO_POUR = 7,
        POURING_STARTED = 8, // also with every slice
        POURING_STOPPED = 9
    };
    using Amounts = Engine::OrderedMap<float>;

    static constexpr float BOWL_MOVEMENT_DURATION = 0.5f;
    static constexpr float BOWL_DEPTH_OFFSET = -20.0f; // while it is dragged
    static constexpr float TARGET_RADIUS = 200.0f;     // round a destination that has no zone
    static constexpr const char* PouringSoundTag = "BowlTransfer";

    // --- For the step's screen, in this order

    // The pour is complete when the level has fallen to what this leaves of 1.
    float TransferPercentage() const { return std::abs(m_MinimumMixtureRatio - 1.0f); }
    void SetTransferPercentage(float share);
    // The anchor is the bowl's own place. Without a destination it stays as it is.
    virtual void InitBowlTransfer(Engine::Transform* bowlSceneAnchor, Bowl* destinationBowl);
    // It goes to its pouring place by itself; after this pour and all later ones it stays there.
    virtual void MoveToTransferAnchor();
    virtual void EnableBowlTransfer(bool isEnabled);
    // As if a finger had taken it.
    virtual void StartTransferSequence();
    bool IsTransferCompleted() const { return m_IsPoured; }
    // Takes the amounts out of its own bowl again, and empties both lists. Either may be missing.
    virtual void ResetBowl(const Engine::Transform& bowlAnchor, Amounts* ingredients, Amounts* foodColoring);

    // --- For its bowl, when the step changes

    virtual void GetReadyToExit();
    virtual bool IsReadyToExit() const;

    eBowlTransferState GetCurrentState() const { return m_BowlTransferState; }
    // The bowl can be taken, and the hint shows how.
    bool IsActive() const;
    void SetActive(bool isActive);
    TouchableObject* GetTouchableObject() const { return m_TouchableObject.Get(); }
    DynamicMixture* GetMixture() const { return m_MixtureController.Get(); }
    Engine::Vector3 GetBowlTransferOffset() const { return m_BowlTransferOffset; } // from its anchor

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnCreated() override;
    void OnDestroyed() override;

    // Without a state it goes on to the one that usually follows.
    virtual void UpdateToNextState(std::optional<eBowlTransferState> nextState = {});
    virtual void OnStateChanged(eBowlTransferState previousState);

    virtual void OnValidTouchBegan();
    virtual void OnTouchMoved();
    virtual void OnTouchEnd();
    virtual bool IsInDraggingZone() const;
    virtual void OnDraggedInsideZone() { UpdateToNextState(); }
    virtual void OnDraggedOutsideZone() { UpdateToNextState(eBowlTransferState::MOVING_BACK_TO_ANCHOR); }

    virtual void MoveBowlToPourAnchor();
    virtual void MoveBowlBackToStartAnchor();
    virtual void OnTransitionFinished(Engine::SceneObject& bowl);
    virtual void StopInterpolationAnimation();

    // One slice: a share of what the bowl held at the start.
    virtual void Transfer(float share);
    virtual void OnTransferStarted();
    virtual void OnTransferToBowlStarted();
    virtual void TransferIngredients(float share);
    virtual void AddIngredientToDestinationBowl(std::string_view id, float quantity);
    virtual void RemoveIngredientFromBowl(std::string_view id, float quantity);
    virtual void OnTransferFinished();
    virtual void OnTransferStopped();

private:
    eBowlTransferState GetStateAfter() const;
    void Glide(Engine::Vector3 position, Engine::Vector3 angles, float seconds,
               void (BowlTransferController::*arrived)(Engine::SceneObject&));
    Engine::Vector3 GetHome() const;
    void OnTapped();
    void LandAfterHop(Engine::SceneObject& bowl);
    void LiftShadow();
    bool IsAtLowestLevel() const;
    void OnLevelFallen();
    void OnTippedIn();
    void OnTippedBack();
    Engine::Routine DelaySFXStart(float delay);

    Engine::Ref<TouchableObject> m_TouchableObject;
    float m_BowlMovementDuration = BOWL_MOVEMENT_DURATION; // of the way to the pouring place
    Engine::Vector3 m_BowlTransferOffset;
    // Silent without the loop.
    std::shared_ptr<Engine::AudioClip> m_PouringLoopSFXStart, m_PouringLoopSFXLoop, m_PouringLoopSFXEnd;
    float m_PouringSFXDelay = 0.0f;
    Engine::Ref<HintAnimation> m_HintAnimation; // one that shows a way is told which

    Engine::Ref<Bowl> m_Bowl, m_DestinationBowl;
    Engine::Ref<DynamicMixture> m_MixtureController;
    Engine::Ref<InactivityObject> m_BowlInactivityObject;
    Engine::Ref<Engine::Transform> m_BowlAnchor;
    Engine::Ref<BowlTransferRecipeStep> m_RecipeStep;
    Engine::Ref<InterpolationAnimation> m_CurrentAnimation;
    StoppableRoutine m_PouringDelay;

    eBowlTransferState m_BowlTransferState = eBowlTransferState::IDLE;
    bool m_TransferStartedInternally = true; // by a finger
    bool m_FirstTransferOnSubContainer = true;
    bool m_IsPoured = false;
    bool m_MarkedForExit = false;
    TapHop m_TapHop;
    Amounts m_BowlContentCopy;
    float m_StartMixtureRatio = 0.0f, m_LastMixtureRatio = 0.0f, m_MinimumMixtureRatio = 0.0f;
    float m_ShareToPour = 0.0f; // what is still to go of the copy
};
