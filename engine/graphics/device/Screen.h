#pragma once
// What the game knows of the screen: the window's drawable area, never the monitor. Kept by the window.

#include "engine/base/Event.h"
#include "engine/base/Math.h"

namespace Engine {

enum class Orientation { Portrait, Landscape };

class Screen {
public:
    static int GetWidth();
    static int GetHeight();
    static float GetAspect() { return float(GetWidth()) / float(GetHeight()); }
    static Orientation GetOrientation();
    // Pixels in an inch. Where nobody knows, as if the screen were a tablet's.
    static float GetDensity();
    static bool IsDensityKnown();
    // The density by that of a plain tablet: how many pixels of a picture a world unit is worth.
    static float GetScale() { return GetDensity() / 132.0f; }
    // The part that no notch or rounded corner covers, in pixels from the lower left.
    static Rect GetSafeArea();

    // Told when the size, and with it perhaps the orientation, has changed.
    static Event<>& Changed();

    // For the window, and for the profile of another device that a developer tries out.
    struct Margins {
        float left = 0, bottom = 0, right = 0, top = 0;
    };
    static void SetSize(int width, int height);
    static void SetDensity(float pixelsPerInch); // 0: unknown
    static void SetUnsafeMargins(Margins margins);
};

} // namespace Engine
