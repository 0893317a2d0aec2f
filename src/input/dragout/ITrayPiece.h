#pragma once
// An entry's object that is worked on while it lies in the tray, as the pieces for a skewer are: its state goes along
// when it is copied, and it has a size of its own there.

#include "engine/base/Math.h"

class ITrayPiece {
public:
    virtual ~ITrayPiece() = default;
    virtual void CloneStateTo(ITrayPiece& copy) const = 0;
    virtual Engine::Vector3 GetScaleFactorOnDragged() const = 0;
    virtual void SetTrayScale(Engine::Vector3 scale) = 0;
};
