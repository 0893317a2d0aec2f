#pragma once
// What a booth of the main menu may carry. Each is a component on the booth or below it.

#include "engine/base/Callback.h"

class ISpecialOrder;

// Who has ordered something here.
class IOrderBadge {
public:
    virtual ~IOrderBadge() = default;
    virtual void UpdateSprite(ISpecialOrder& order) = 0;
};

class IBoothDecoration {
public:
    virtual ~IBoothDecoration() = default;
    virtual void PlaySparkleAnimation() = 0;
};

// The booth with the player's pictures.
class IGalleryBooth {
public:
    virtual ~IGalleryBooth() = default;
    // The latest picture arrives. Nobody is called if none can be seen.
    virtual void StartNewThumbnailAnimation(Engine::Callback<> onCompleted) = 0;
};
