#pragma once
// Where all fingers enter the game. In each frame it finds what lies under every new finger and offers it to the
// handlers there, the most important first; who claims a finger gets everything else that it does. One for the whole
// game.

#include "core/singletons/SingletonComponent.h"
#include "engine/base/Event.h"
#include "engine/physics/Physics.h"
#include "input/touch/sTouchHit.h"

#include <deque>
#include <unordered_map>

namespace Engine {
class Camera;
}

class TouchManager : public SingletonComponent<TouchManager> {
public:
    static void Describe(Engine::Class<TouchManager>& type);
    static constexpr const char* VEVOVOV_TAG = "TOUCHMANAGER";

    // While it is off nobody is told of any finger. Switching it off cancels all touches; those fingers count again
    // once they have touched anew.
    bool IsHandlingTouches() const { return m_IsHandlingTouches; }
    void SetIsHandlingTouches(bool isHandlingTouches);
    int GetMaxTouchesCount() const { return m_MaxTouchesCount; }
    void SetMaxTouchesCount(int count) { m_MaxTouchesCount = count; }

    // One for each object; a second one is refused with a warning. Whether it was taken.
    bool AddTouchHandler(TouchHandler& handler);
    // It is offered no more fingers. Those that it holds still reach it in this frame, then no more.
    void RemoveTouchHandler(TouchHandler& handler);
    // All owners are told before the call returns.
    void CancelAllTouches();

    // While the list isn't empty, only who is on it may claim fingers.
    void AddToAllowableTouches(TouchHandler& handler);
    void RemoveFromAllowableTouches(TouchHandler& handler);
    void ClearAllowableTouches() { m_AllowedTouchHandlers.clear(); }

    // The cameras through which fingers see the scene.
    void AddCamera(Engine::Camera& camera);
    bool HasCamera(const Engine::Camera& camera) const;
    void RemoveCamera(const Engine::Camera& camera);

    // Whether somebody has claimed the finger and keeps it for himself. What only blocks doesn't, nor who has been
    // switched off since.
    bool IsHeld(int fingerId) const;
    // Seconds since the finger came to where it is. One that has rested longer than any tool's button needs, but for
    // the slush's taps, is the thumb that holds the tablet.
    static float GetRestTime(int fingerId);
    static constexpr float LongestHold = 5.0f;
    // Who keeps such a thumb for himself must let go of it in the end: the other hand wants to play, too. The slush's
    // taps are held longest, 12 seconds for a glass.
    static constexpr float LongestTouch = 15.0f;
    // Since it came down, but for a little trembling.
    static bool HasMoved(int fingerId);
    // Whether the player does anything with his fingers. One that merely rests somewhere, as a thumb does that holds
    // the tablet, is idle; after a while also on a thing that would take it.
    bool IsPlayerBusy() const;
    // What lay under the finger when it began or when it last moved with a claim. Nothing for one that never began.
    const std::vector<sTouchHit>* GetRaycastHitsList(int fingerId) const;

    // Whoever has claimed a finger that is no longer down. There must be nobody; for toddlers.
    const Engine::SceneObject* FindForgottenTouch() const;
    // Who would be offered a finger there, in their order. For scripted runs.
    std::vector<const TouchHandler*> FindHandlersAt(Engine::Vector2 position);

    // Every sample, before any handler gets it, whether or not it is claimed.
    Engine::Event<const TouchEvent&> OnTouchBegan, OnTouchMoved, OnTouchEnded;

    // The frame's step. The modifier may change each sample before it counts.
    void UpdateTouchInput(TouchEvent (*modifier)(TouchEvent) = nullptr);

    void Initialize() override;
    void Clear() override;

protected:
    void OnUpdate() override;

private:
    using HandlerList = std::vector<Engine::Ref<TouchHandler>>;

    TouchEvent GetMouseTouchEvent();
    Engine::TouchPhase GetMouseTouchPhase() const;
    TouchEvent TouchToTouchEvent(const Engine::Touch& touch) const;
    bool IsTouchWithinCameraBounds(Engine::Vector2 position) const;
    // Also who shares it with others, but takes one finger at a time.
    bool KeepsOthersAway(int fingerId) const;

    void HandleTouchEvent(const TouchEvent& evt);
    void HandleEvents(const TouchEvent& evt);
    void Offer(const TouchEvent& evt);
    void OfferInPassing(TouchEvent evt);
    // Whether it has claimed the finger.
    bool OfferTo(TouchHandler& handler, const TouchEvent& evt);
    bool CanPassTo(const TouchHandler& handler, int fingerId) const;
    void Deliver(const TouchEvent& evt);

    // The finger's list, made at its first touch.
    std::vector<sTouchHit>& HitsOf(int fingerId);
    void GetTouchHits(const TouchEvent& evt, std::vector<sTouchHit>& hits);
    void AddHit(Engine::Collider& collider, float distance, int fingerId, std::vector<sTouchHit>& hits);
    Engine::Ray SimulateRenderTextureRay(const Engine::Camera& camera, Engine::Vector2 position) const;
    TouchHandler* FindHandler(const Engine::SceneObject& owner) const;
    void ClearTouchManager();
    void MakeRoomForTouches();
    void OnSpinnerShown(bool isShown) { SetIsHandlingTouches(!isShown); }

    HandlerList m_TouchHandlers;
    std::unordered_map<const Engine::SceneObject*, Engine::Ref<TouchHandler>> m_HandlersByOwner;
    HandlerList m_ActiveTouchHandlers; // in the order of their first claim
    HandlerList m_ActiveTouchHandlersToRemove;
    HandlerList m_AllowedTouchHandlers;
    std::vector<int> m_Fingers;                                             // that are down, and weren't canceled
    std::deque<std::pair<int, std::vector<sTouchHit>>> m_PreviousTouchHits; // by finger; they stay in their place
    std::vector<Engine::Ref<Engine::Camera>> m_Cameras;

    bool m_IsHandlingTouches = true;
    int m_MaxTouchesCount = 5;
    // Reads the mouse by itself, as one finger that is always there. Off, it comes as a touch, like fingers.
    bool m_ReadsMouse = false;
    int m_DefaultMouseId = 0;
    Engine::Vector2 m_PreviousMousePosition;
    double m_PreviousTouchTimestamp = 0.0;

    // Kept to allocate nothing while playing.
    std::vector<Engine::RayHit> m_RayHits;
    std::vector<Engine::Collider*> m_FlatHits;
};
