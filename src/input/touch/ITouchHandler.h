#pragma once
// Who gets the samples of the fingers that a touch handler has claimed.

struct TouchEvent;
namespace Engine {
class SceneObject;
}

class ITouchHandler {
public:
    virtual ~ITouchHandler() = default;
    // True claims the finger.
    virtual bool FingerBegin(const TouchEvent& evt) = 0;
    virtual void FingerMove(const TouchEvent& evt) = 0;
    virtual void FingerEnd(const TouchEvent& evt) = 0;
    virtual void FingerCancel(const TouchEvent& evt) = 0;
    // The object whose collider is touched. None once it is gone.
    virtual Engine::SceneObject* GetOwner() const = 0;
};
