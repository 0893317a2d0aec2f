#pragma once
// A piece that can be threaded: the same object lies in the tray, hangs on the finger, and sits on a lace, which then
// owns and moves it. It follows its own touches and tells its observers {"State": …}; they decide where it goes.

#include "core/observers/Subject.h"
#include "engine/base/Value.h"
#include "input/dragout/ITrayPiece.h"
#include "input/touch/TouchableComponent.h"

#include <memory>
#include <optional>

class ThreadingLace;
namespace Engine {
class AudioClip;
class BoxCollider;
class Renderer;
} // namespace Engine

class ThreadableObject : public Subject, public ITouchable, public ITrayPiece {
public:
    static void Describe(Engine::Class<ThreadableObject>& type);

    enum class eThreadableObjectState { IDLE = 0, DRAGGING = 1 };

    static constexpr const char* STATE_KEY = "State";
    static constexpr Engine::Vector3 SCALE_SIZE_FACTOR_WHEN_DRAGGED = {1.0f, 1.0f, 1.0f};
    static constexpr float DRAG_Z_DEPTH = -20.0f;
    static constexpr float DRAG_DISTANCE_THRESHOLD = 20.0f;
    static constexpr float DEFAULT_OPACITY = 1.0f, OPACITY_ON_MOVE = 0.5f;

    // Its way along the curve, which its lace keeps here.
    struct Slide {
        float currentRatio = -1.0f, goalRatio = -1.0f;
        float speed = 0.5f; // ratio a second
        bool isMoving = false;
        bool isInitiated = false; // its next move is one that is heard
        bool isSliding = false;   // on such a move
    };

    const std::string& ItemId() const { return m_ItemId; }
    eThreadableObjectState State() const { return m_CurrentState; }
    Engine::BoxCollider& ThreadingLaceCollider() const;
    // In the world.
    float Width() const;
    float Height() const;
    Slide& GetSlide() { return m_Slide; }

    // Whether it follows a finger. (The component itself goes on.)
    bool IsTouchEnabled() const { return m_IsTouchEnabled; }
    void SetTouchEnabled(bool isEnabled);
    // Until it has been on a lace.
    bool IsNewThreadableObject() const { return m_IsNewThreadableObject; }
    void SetNewThreadableObject(bool isNew) { m_IsNewThreadableObject = isNew; }
    void SetClosestThreadingLace(ThreadingLace* lace);

    // --- In the tray

    void CloneStateTo(ITrayPiece& copy) const override;
    Engine::Vector3 GetScaleFactorOnDragged() const override { return m_ScaleFactorOnDragged; }
    void SetTrayScale(Engine::Vector3 scale) override {}
    // The tray's ends cut it off no longer, and the fingers on it have lost it: who takes it out moves it.
    void LeaveTray();

    // --- On the finger

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;
    // What its own touches do, for the finger that pulls it out of the tray.
    void DragTo(Engine::Vector2 place);
    void Release();
    // It shrinks away, and is destroyed.
    void Discard();
    virtual void DisableTouchableComponent();

    // --- Its looks

    // The scale that its parent would give it.
    virtual void SetGameplayScale(float scale);
    virtual void SetPerpendicularToTangent(Engine::Vector2 tangent);
    virtual void SetThreadableObjectColor(Engine::Color color);

protected:
    void OnStarted() override;
    void OnDestroyed() override;

    virtual void OnItemFirstDrag();
    virtual void SetRotation(Engine::Vector2 finger);
    virtual void SetOpacity(float opacity);

private:
    void RefreshSprites();
    void ChangeState(eThreadableObjectState state);
    void LeaveLace(); // whoever takes it away or destroys it
    void MoveToView();
    void OnVanished();

    std::string m_ItemId;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Interface6;
    std::shared_ptr<Engine::AudioClip> m_OnTouchBeganSFX, m_OnTouchEndedSFX;
    Engine::Ref<Engine::BoxCollider> m_ThreadingLaceCollider; // the one beside it, unless another is named
    bool m_HandleMultipleTouches = true;
    Engine::Vector3 m_ScaleFactorOnDragged = SCALE_SIZE_FACTOR_WHEN_DRAGGED;
    float m_VanishTime = 0.2f;

    std::vector<Engine::Renderer*> m_Sprites; // only while they are changed
    Engine::Ref<ThreadingLace> m_ClosestThreadingLace;
    std::unique_ptr<TouchableComponent> m_TouchComponent;
    std::optional<int> m_FingerId;
    Engine::Vector2 m_InitialTouchPosition;
    eThreadableObjectState m_CurrentState = eThreadableObjectState::IDLE;
    Engine::Value m_News; // of its state; kept, so that dragging asks for no memory
    bool m_IsTouchEnabled = false;
    bool m_IsNewThreadableObject = true;
    Slide m_Slide;
};

// It stays as it was drawn, whichever way its lace runs.
class NonRotatingThreadableObject : public ThreadableObject {
public:
    static void Describe(Engine::Class<NonRotatingThreadableObject>& type);
    void SetPerpendicularToTangent(Engine::Vector2 tangent) override {}

protected:
    void SetRotation(Engine::Vector2 finger) override {}
};
