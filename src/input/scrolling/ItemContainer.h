#pragma once
// One cell of a tray. It shows one entry at a time, finds out what a finger on it means, and tells its controller.
// Owned by the controller, which uses it again for other entries as the tray scrolls.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "input/touch/TouchableComponent.h"

#include <memory>

class BaseItemController;
class ScrollDataItem;
class UIButton;
namespace Engine {
class AudioClip;
class BoxCollider;
class Camera;
} // namespace Engine

class ItemContainer : public SubjectObserver, public ITouchable {
public:
    enum class TouchStates { TouchStart = 0, TouchMove = 1, TouchEnd = 2, TouchFail = 3 };
    // What the touch turned out to be.
    enum class TouchSubStates { TouchFail = 0, TouchTap = 1, TouchDrag = 2 };

    // Of the entry that it shows; still known when that one is gone.
    const std::string& GetItemId() const { return m_ItemId; }
    ScrollDataItem* GetScrollDataItem() const { return m_ScrollDataItem.Get(); }
    bool DetectsButtons() const { return m_DetectButtons; } // buttons inside the entry get the touches, too
    // The borrowed object. None if the entry shows nothing.
    Engine::SceneObject* GetItem() const { return m_Item.Get(); }
    // The latest place of the finger in the world: where something was tapped or dropped.
    Engine::Vector3 GetCurrentTouchedPosition() const { return m_CurrentTouchedPosition; }
    TouchStates GetTouchState() const { return m_TouchState; }
    TouchSubStates GetTouchSubState() const { return m_TouchSubState; }
    bool IsAnimating() const { return m_IsAnimating; }
    // Meanwhile it takes no touches, and the one that it has ends unheard.
    void SetAnimating(bool isAnimating) { m_IsAnimating = isAnimating; }

    // --- For its controller

    BaseItemController* GetScrollController() const { return m_ScrollController.Get(); }
    Engine::BoxCollider& GetCollider() const;
    // What all cells of a controller have in common.
    struct Settings {
        bool isVertical = false;
        TouchHandler::Priority touchPriority = TouchHandler::Priority::Interface6;
        bool handleMultipleTouch = true;
        // Half the way of a finger as a share of the screen, from which on it is no tap; 0 lets it go anywhere.
        float moveThreshold = 0.0f;
        bool handleTouchesOutOfBounds = true; // also takes a finger beyond the ends of the band
    };
    void SetUp(BaseItemController& controller, const Settings& settings);
    // None makes it forget what it showed.
    void SetScrollDataItem(ScrollDataItem* dataItem, bool detectButtons);
    // The borrowed object goes back below its entry.
    void AssignItemAsScrollDataItemChild();

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnDestroyed() override;

    bool CanTouchStart() const;
    bool CanTouchMove() const;
    bool CanTouchEnd() const;
    // A finger that didn't leave the cell was a tap.
    void CheckEndTapAction(const TouchEvent& evt);
    void EndTouch(const TouchEvent& evt);
    void ResetTouchStates();
    Engine::Vector3 ToWorld(const TouchEvent& evt, float depth = 0.0f) const;
    void Notify() { NotifyObservers({}); }

    TouchableComponent* GetTouchComponent() const { return m_TouchableComponent.get(); }
    void PlaySFX(const std::shared_ptr<Engine::AudioClip>& clip) const;

    std::shared_ptr<Engine::AudioClip> m_SFXTouchBegin, m_SFXTouchEnded, m_SFXTap;
    Engine::Ref<Engine::Camera> m_AssignedCamera;
    Engine::Vector3 m_OffSet;              // from the finger to the cell: where it was grabbed
    Engine::Vector3 m_ScreenPoint;         // its z is the depth at which the cell is dragged
    Engine::Vector3 m_LastTouchedPosition; // where the touch began
    Engine::Vector3 m_CurrentTouchedPosition;
    TouchStates m_TouchState = TouchStates::TouchEnd;
    TouchSubStates m_TouchSubState = TouchSubStates::TouchFail;
    Settings m_Settings;

private:
    void WatchButtons();
    bool HasLeftFinger() const; // the tray went on with it

    Engine::Ref<BaseItemController> m_ScrollController;
    Engine::Ref<ScrollDataItem> m_ScrollDataItem;
    Engine::Ref<Engine::SceneObject> m_Item;
    std::string m_ItemId;
    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    mutable Engine::Ref<Engine::BoxCollider> m_Collider;
    std::vector<UIButton*> m_Buttons; // only while they are looked for
    Engine::Vector2 m_TouchBeginPosition;
    Engine::Vector3 m_PlaceAtTouchBegin; // the cell's
    double m_TouchBeginTime = 0.0;
    bool m_DetectButtons = false;
    bool m_IsAnimating = false;
};
