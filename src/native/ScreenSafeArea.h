#pragma once
// The part of the screen that no notch, rounded corner or system bar covers. Computed anew whenever it is asked for,
// so that a turned screen shows at once.

#include "engine/base/Math.h"

class ScreenSafeArea {
public:
    // In whole pixels, from the lower left.
    struct Pixels {
        int x, y;
        friend bool operator==(Pixels, Pixels) = default;
    };

    static Engine::Rect GetSafeArea();
    static Pixels GetInsets(); // left and bottom
    static Pixels GetSize();
    // The larger one of two opposite insets, so that what is centred stays clear of both edges.
    static Pixels GetSymmetricInsets();

    // The same as parts of the screen's width and height.
    static Engine::Vector2 GetNormalizedInsets();
    static Engine::Vector2 GetNormalizedSize();
    static Engine::Vector2 GetNormalizedSymmetricInsets();
    static Engine::Vector2 GetNormalizedSymmetricSize();
};
