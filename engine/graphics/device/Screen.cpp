/*
 * Holds the window's size, density and margins in one shared set of facts that the setters change
 * and the getters work from. Only SetSize tells listeners.
 */
#include "engine/graphics/device/Screen.h"

#include "engine/base/Static.h"

namespace Engine {

namespace {
struct Facts {
    int width = 1024, height = 768;
    float density = 0.0f;
    Screen::Margins margins;
    Event<> changed;
};
Static<Facts> s_Facts;
} // namespace

int Screen::GetWidth() {
    return s_Facts->width;
}

int Screen::GetHeight() {
    return s_Facts->height;
}

Orientation Screen::GetOrientation() {
    return GetHeight() > GetWidth() ? Orientation::Portrait : Orientation::Landscape;
}

float Screen::GetDensity() {
    // An unknown density is guessed from the height: 1536 pixels give 132 * 1536 / 768 = 264.
    return s_Facts->density > 0.0f ? s_Facts->density : 132.0f * GetHeight() / 768.0f;
}

bool Screen::IsDensityKnown() {
    return s_Facts->density > 0.0f;
}

Rect Screen::GetSafeArea() {
    Margins margins = s_Facts->margins;
    return {margins.left, margins.bottom, GetWidth() - margins.left - margins.right,
            GetHeight() - margins.bottom - margins.top};
}

Event<>& Screen::Changed() {
    return s_Facts->changed;
}

void Screen::SetSize(int width, int height) {
    // Refusing sizes of 0 or less keeps GetAspect from dividing by zero. Both sides are stored
    // before anyone is told.
    if (width <= 0 || height <= 0 || (width == GetWidth() && height == GetHeight())) return;
    s_Facts->width = width;
    s_Facts->height = height;
    s_Facts->changed.Raise();
}

void Screen::SetDensity(float pixelsPerInch) {
    s_Facts->density = pixelsPerInch;
}

void Screen::SetUnsafeMargins(Margins margins) {
    s_Facts->margins = margins;
}

} // namespace Engine
