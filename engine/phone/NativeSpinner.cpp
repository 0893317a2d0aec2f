/*
 * Shows a ring of fading dots above the game until Hide is called. The one shown is remembered
 * here as well as by the layer, so that Hide can find it; the ring itself has no state and follows
 * the clock.
 */
#include "engine/phone/NativeSpinner.h"

#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/phone/NativeBrush.h"
#include "engine/phone/NativeLayer.h"

#include <cmath>
#include <numbers>

namespace Engine {

namespace {
Static<std::shared_ptr<NativeSpinner>> s_Shown;

constexpr int Dots = 8;
constexpr float Radius = 46.0f, DotSize = 20.0f; // for a screen whose shorter side has 768 units
constexpr double Turn = 0.9;                     // seconds
} // namespace

void NativeSpinner::Show(bool isDark, std::function<void()> cancelled) {
    // The former spinner has to leave the layer first: once s_Shown points to the new one, Hide
    // could no longer reach it.
    Hide();
    *s_Shown = std::make_shared<NativeSpinner>();
    (*s_Shown)->m_IsDark = isDark;
    (*s_Shown)->m_Cancelled = std::move(cancelled);
    NativeLayer::Show(*s_Shown);
}

void NativeSpinner::Hide() {
    if (*s_Shown) NativeLayer::Close(s_Shown->get());
    *s_Shown = nullptr;
}

void NativeSpinner::PressBack() {
    if (m_Cancelled) m_Cancelled();
}

void NativeSpinner::Draw(NativeBrush& brush) {
    const Vector2 screen = brush.GetScreen();
    if (m_IsDark) brush.Fill({0.0f, 0.0f, screen.x, screen.y}, Color::Black.WithAlpha(0.55f));
    DrawRing(brush);
}

void NativeSpinner::DrawRing(NativeBrush& brush) {
    const Vector2 screen = brush.GetScreen();
    const float unit = brush.GetUnit();
    const double turned = std::fmod(Time::Real() / Turn, 1.0);
    for (int i = 0; i < Dots; ++i) {
        const float angle = float(i) / Dots * 2.0f * std::numbers::pi_v<float>;
        const float size = DotSize * unit;
        const Vector2 center = screen * 0.5f + Vector2(std::sin(angle), std::cos(angle)) * (Radius * unit);
        // The brightest dot runs ahead, the others fade behind it.
        const double behind = std::fmod(turned - double(i) / Dots + 1.0, 1.0);
        const Rect place = {center.x - size * 0.5f, center.y - size * 0.5f, size, size};
        // Half a turn in, dot 4 is 0 behind and fully white, dot 3 is 0.125 behind with alpha
        // 0.89, and dot 5 is 0.875 behind with alpha 0.26.
        brush.Fill(place, Color::White.WithAlpha(float(1.0 - 0.85 * behind)), size * 0.5f);
    }
}

} // namespace Engine
