#pragma once
// Brings the items of a step onto the screen and takes them off again. It stands beside the step's screen, which
// registers the items and hears when all have arrived or gone. It owns none of them.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

#include <memory>

class RecipeItem;
namespace Engine {
class AudioClip;
class SceneObject;
} // namespace Engine

class StepItemPositionner : public SubjectObserver {
public:
    static void Describe(Engine::Class<StepItemPositionner>& type);

    enum class eStates { IDLE = 0, DISPLAYING = 1, CHECK_HIDDING = 2, HIDDING = 3 };
    // What its observers are told.
    enum class eEvents { ItemsDisplayed = 0, ItemsHidden = 1, ItemDisplayStarted = 2 };

    static constexpr float ITEM_HIDDEN_BUFFER = 10.0f;      // beyond an item's own extent
    static constexpr float ITEM_MOVEMENT_VELOCITY = 650.0f; // units a second
    static constexpr float ITEM_DEFAULT_OFFSET = 200.0f;    // of an item that shows nothing
    static constexpr float LEAST_TIME = 0.25f;              // seconds, however near an item's new place or size is

    eStates GetCurrentState() const { return m_CurrentState; }
    void SetItemMovementVelocity(float velocity) { m_ItemMovementVelocity = velocity; }

    virtual void RegisterItem(RecipeItem& item); // twice counts once
    virtual void UnregisterItem(RecipeItem& item);
    // Forgets them; they stay where they are.
    virtual void DestroyAllItems();

    virtual void DisplayItems();
    // Takes off what the next step, or the one before, doesn't use. Waits for items that are still busy.
    virtual void OnStepChange(bool goingToNextStep);
    // One more, or one less, in the midst of a step. Nothing while others are on their way; nobody is told.
    virtual void DisplaySingleItem(RecipeItem& item);
    virtual void HideSingleItem(RecipeItem& item);

protected:
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    void DisplayItem(RecipeItem& item);
    void HideItem(RecipeItem& item);
    void HideAllMovingItems();
    void OnDisplayItemCompleted(RecipeItem* item);
    void OnHideItemCompleted(RecipeItem* item);
    void ForgetLostItems();
    void CheckForEnd();
    // Just outside of the screen, on the item's side.
    float GetHiddenX(const RecipeItem& item) const;
    static float GetScreenEdge(bool isLeft);
    // How far the object reaches towards the screen; below 0 if it shows nothing.
    static float GetItemOffset(const Engine::SceneObject& item, bool isToOrFromLeft);

    float m_ItemMovementVelocity = ITEM_MOVEMENT_VELOCITY;
    std::shared_ptr<Engine::AudioClip> m_ItemAppearSFX, m_ItemDisappearSFX;
    float m_ItemAppearSFXDelay = 0.0f, m_ItemDisappearSFXDelay = 0.0f;
    eStates m_CurrentState = eStates::IDLE;
    std::vector<Engine::Ref<RecipeItem>> m_RegisteredItems;
    std::vector<Engine::Ref<RecipeItem>> m_MovingItems;
};
