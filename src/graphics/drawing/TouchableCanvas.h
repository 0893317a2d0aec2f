#pragma once
// A canvas that is painted with fingers, each with a stroke of its own. It is touched at the collider beside it.
// Its observers get a TouchableComponent::TouchableComponentState for each touch.
// As it comes, a new finger ends the stroke of the one before: where a second finger or a resting thumb may be in play,
// which is so in all dishes, set cancelPreviousTouches to false.

#include "graphics/drawing/Canvas.h"
#include "input/touch/TouchableComponent.h"

#include <vector>

class TouchableCanvas : public Canvas, public ITouchable {
public:
    static void Describe(Engine::Class<TouchableCanvas>& type);

    // Whether fingers may paint. Switching it off ends the strokes that are being painted. (The component itself goes
    // on.)
    bool IsPaintingEnabled() const { return m_IsPaintingEnabled; }
    void SetPaintingEnabled(bool isEnabled);

    // Of the first finger: where it was last, and whether that was on the canvas.
    bool WasLastTouchInsideTexture() const { return m_Fingers.front().wasInsideTexture; }
    Engine::Vector2 GetLastCanvasPosition() const { return m_Fingers.front().canvasPosition; }
    Engine::Vector3 GetLastTouchPosition() const {
        return m_Fingers.front().position;
    } // seen by the interface's camera
    Engine::Vector3 GetLastTouchPositionOfSelectedCamera() const { return m_Fingers.front().positionOfSelectedCamera; }

    // Whether the finger that its observers are being told of has painted, and not only touched beside the food.
    bool HasPainted() const { return m_HasPainted; }
    // Whether paint is seen there. A canvas may be larger than the food on it.
    virtual bool ShowsPaintAt(Engine::Vector2 place) const { return true; }

    Engine::Vector2 ToTexturePosition(Engine::Vector2 screenPosition, const Engine::Camera* camera,
                                      bool& isInsideTexture) const;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    struct Finger {
        Engine::Vector2 canvasPosition;
        Engine::Vector3 position, positionOfSelectedCamera;
        bool wasInsideTexture = false;
        bool hasPainted = false;
        Engine::Vector2 bezierLastDirection, lastDirection;
    };

    void OnCreated() override;
    void OnStarted() override;
    void OnDestroyed() override;
    // A stroke begins at this pixel.
    virtual void OnStrokeBegan(Engine::Vector2 position) {}

    TouchHandler* GetTouchHandler() const;
    Finger* FindFinger(const TouchEvent& evt);
    // Its observers hear of this finger; none if it has no place in the list.
    void Tell(TouchableComponent::TouchableComponentState state, const Finger* finger);
    Finger& GetFirstFinger() { return m_Fingers.front(); } // there even if the canvas was never active
    const Engine::Camera* GetSelectedCamera() const { return m_Camera.Get(); }

private:
    void Remember(Finger& finger, const TouchEvent& evt, Engine::Vector2 canvasPosition, bool isInsideTexture);

    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Lowest;
    bool m_SwallowsTouches = false;
    bool m_HandleMultipleTouch = true;
    bool m_CancelPreviousTouches = true;
    std::string m_CameraKey; // empty: the main camera
    Engine::Vector2 m_TouchOffset;

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    std::vector<Finger> m_Fingers = std::vector<Finger>(1); // by finger id
    Engine::Ref<Engine::Camera> m_Camera;                   // chosen at the first touch
    bool m_IsPaintingEnabled = true;
    bool m_HasPainted = false;
};
