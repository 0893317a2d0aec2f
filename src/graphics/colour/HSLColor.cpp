/*
 * Converts between RGBA and hue, saturation and lightness. FromRGBA works from the smallest and
 * largest channel; ToRGBA rebuilds those two and places each channel between them by hue.
 */
#include "graphics/colour/HSLColor.h"

HSLColor::HSLColor(float h, float s, float l, float a) {
    SetH(h);
    SetS(s);
    SetL(l);
    SetA(a);
}

HSLColor HSLColor::FromRGBA(Engine::Color color) {
    const auto [r, g, b, a] = color;
    const float low = std::min({r, g, b}), high = std::max({r, g, b});
    const float sum = low + high, range = high - low, lightness = sum * 0.5f;
    // A grey gets hue 0, and leaving here avoids dividing by a range of 0.
    if (range == 0.0f) return {0.0f, 0.0f, lightness, a};
    const float saturation = range / (lightness <= 0.5f ? sum : 2.0f - sum);
    // (1, 0.5, 0) gives sector 0.5, so 30 degrees. Red with more blue than green gives a negative
    // sector, hence the fold.
    const float sector = r == high ? (g - b) / range : g == high ? (b - r) / range + 2.0f : (r - g) / range + 4.0f;
    return {Engine::FoldAngle(sector * 60.0f), saturation, lightness, a};
}

// How strong a channel is whose own hue lies at 120 degrees.
static float GetChannel(float low, float high, float hue) {
    // ToRGBA passes hues from -120 to 480.
    hue = Engine::FoldAngle(hue);
    if (hue < 60.0f) return low + (high - low) * hue / 60.0f;
    if (hue < 180.0f) return high;
    if (hue < 240.0f) return low + (high - low) * (240.0f - hue) / 60.0f;
    return low;
}

Engine::Color HSLColor::ToRGBA() const {
    if (m_s == 0.0f) return {m_l, m_l, m_l, m_a};
    const float high = m_l <= 0.5f ? m_l * (1.0f + m_s) : m_l + m_s - m_l * m_s;
    const float low = m_l * 2.0f - high;
    return {GetChannel(low, high, m_h + 120.0f), GetChannel(low, high, m_h), GetChannel(low, high, m_h - 120.0f), m_a};
}
