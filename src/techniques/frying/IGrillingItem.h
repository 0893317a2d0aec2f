#pragma once
// What a dish offers in order to be flipped, grilled or dipped. Dishes implement them beside being a Dessert.

class TouchController;
namespace Engine {
class BoxCollider;
class ParticleSystem;
} // namespace Engine

// A dish whose food leaves its plate, is turned over, and comes back.
class IFlippingItem {
public:
    virtual ~IFlippingItem() = default;

    // Where the food is dropped in the end: its plate.
    virtual Engine::BoxCollider* GetDraggingZone() const = 0;
    // The part that moves.
    virtual TouchController* GetTouchController() const = 0;
    // Half way through a flip: it counts, and the other side shows.
    virtual void OnFlipping() = 0;
    // As it was when the step began.
    virtual void OnReset() = 0;
    // The circle that flips it may be drawn anywhere on the screen; and no longer.
    virtual void ResizeBoxCollider() = 0;
    virtual void ResetBoxCollider() = 0;
};

class IGrillingItem : public virtual IFlippingItem {
public:
    virtual int GetCurrentNumberOfFlipDone() const = 0;
    virtual int GetTotalNumberOfFlip() const = 0;
    // Whenever its lower side is further done than before; it burns at 1.
    virtual void OnGrilling(float ratio) = 0;
    virtual void OnSideCooked() = 0; // the lower one
    virtual void OnFailing() = 0;
    // Once, when the grill is known: above this ratio it is overdone.
    virtual void SetCookThreshold(float threshold) = 0;
    // The step closes: whatever moves it stops, and it lies on its plate.
    virtual void ForceBackToPlate() = 0;
};

class IDipAndFlipItem : public virtual IFlippingItem {
public:
    virtual Engine::ParticleSystem* GetDrippingParticleSystem() const = 0; // may be none
    // Its lower side has reached the bowl.
    virtual void OnDipped() = 0;
};
