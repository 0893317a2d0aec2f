#pragma once
// A colour by hue (in degrees), saturation and lightness (0 to 1): what is changed to make it lighter, paler or another
// shade. A plain value that turns into the engine's colour and back by itself; what is set is kept within its range.

#include "engine/base/Math.h"

class HSLColor {
public:
    HSLColor() = default;
    HSLColor(float h, float s, float l, float a = 1.0f);
    HSLColor(Engine::Color color) : HSLColor(FromRGBA(color)) {}
    operator Engine::Color() const { return ToRGBA(); }

    static HSLColor FromRGBA(Engine::Color color);
    Engine::Color ToRGBA() const;

    float GetH() const { return m_h; }
    void SetH(float h) { m_h = std::clamp(h, 0.0f, 360.0f); }
    float GetS() const { return m_s; }
    void SetS(float s) { m_s = Engine::Clamp01(s); }
    float GetL() const { return m_l; }
    void SetL(float l) { m_l = Engine::Clamp01(l); }
    float GetA() const { return m_a; }
    void SetA(float a) { m_a = Engine::Clamp01(a); }

private:
    float m_h = 0.0f, m_s = 0.0f, m_l = 0.0f, m_a = 0.0f;
};
