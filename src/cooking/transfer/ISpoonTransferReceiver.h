#pragma once
// What a spoon fills: something with spots, each of which takes one spoonful.

#include "engine/base/Math.h"

class SpoonTransferAnchor;

class ISpoonTransferReceiver {
public:
    virtual ~ISpoonTransferReceiver() = default;

    virtual void Init() = 0;
    // The free spot under the spoon, which becomes the current one. None changes nothing.
    virtual SpoonTransferAnchor* IsToolInDraggingZone(Engine::Vector3 toolPosition) = 0;
    virtual SpoonTransferAnchor* GetCurrentAnchor() const = 0;
    // For the current spot. The start may be told many times.
    virtual void OnTransferStarted() = 0;
    virtual void OnTransferCompleted() = 0;
    virtual int GetNumberOfRecipientsUnfilled() const = 0;
    // The one that a hint points to; none when all are filled.
    virtual SpoonTransferAnchor* FindUnfilledAnchor() const = 0;
};
