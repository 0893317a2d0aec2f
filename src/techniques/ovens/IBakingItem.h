#pragma once
// What bakes in a conventional oven: a recipe item that changes with the time. The baking step calls it.

#include "engine/base/Math.h"

class IBakingItem {
public:
    virtual ~IBakingItem() = default;
    // Once, when the time is over.
    virtual void OnBaked() = 0;
    // Every frame: 0 until the timer is set, 1 once it has run out.
    virtual void OnBaking(float ratio) = 0;
    // When the timer has been set.
    virtual void Reset() = 0;
    // Its own scale behind the oven's window.
    virtual Engine::Vector3 ScaleInOven() const = 0;
};
