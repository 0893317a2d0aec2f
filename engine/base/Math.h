#pragma once
// Vectors, colours, rectangles and boxes, as plain values.
// The world is left-handed: x right, y up, z away from the viewer; angles are degrees.

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

inline constexpr float Pi = 3.1415927f;
inline constexpr float DegreesToRadians = Pi / 180.0f;
inline constexpr float RadiansToDegrees = 180.0f / Pi;

inline float Clamp01(float value) {
    return std::clamp(value, 0.0f, 1.0f);
}
inline float Lerp(float from, float to, float ratio) {
    return from + (to - from) * Clamp01(ratio);
}
// Into [0, 360).
inline float FoldAngle(float degrees) {
    float folded = std::fmod(degrees, 360.0f);
    if (folded < 0.0f) folded += 360.0f;
    return folded >= 360.0f ? 0.0f : folded;
}
// The short way from one angle to another, in (-180, 180].
inline float AngleBetween(float from, float to) {
    float delta = FoldAngle(to - from);
    return delta > 180.0f ? delta - 360.0f : delta;
}

struct Vector2 {
    float x = 0.0f, y = 0.0f;

    constexpr Vector2() = default;
    constexpr Vector2(float x, float y) : x(x), y(y) {}

    constexpr Vector2 operator+(Vector2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vector2 operator-(Vector2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vector2 operator-() const { return {-x, -y}; }
    constexpr Vector2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vector2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vector2& operator+=(Vector2 o) { return *this = *this + o; }
    constexpr Vector2& operator-=(Vector2 o) { return *this = *this - o; }
    constexpr Vector2& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vector2&) const = default;

    constexpr float SquareLength() const { return x * x + y * y; }
    float Length() const { return std::sqrt(SquareLength()); }
    // Nothing to point along gives (0, 0).
    Vector2 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector2();
    }
};

struct Vector3 {
    float x = 0.0f, y = 0.0f, z = 0.0f;

    constexpr Vector3() = default;
    constexpr Vector3(float x, float y, float z = 0.0f) : x(x), y(y), z(z) {}
    constexpr Vector3(Vector2 v, float z = 0.0f) : x(v.x), y(v.y), z(z) {}

    constexpr Vector2 XY() const { return {x, y}; }
    constexpr Vector3 operator+(Vector3 o) const { return {x + o.x, y + o.y, z + o.z}; }
    constexpr Vector3 operator-(Vector3 o) const { return {x - o.x, y - o.y, z - o.z}; }
    constexpr Vector3 operator-() const { return {-x, -y, -z}; }
    constexpr Vector3 operator*(float f) const { return {x * f, y * f, z * f}; }
    constexpr Vector3 operator/(float f) const { return {x / f, y / f, z / f}; }
    constexpr Vector3& operator+=(Vector3 o) { return *this = *this + o; }
    constexpr Vector3& operator-=(Vector3 o) { return *this = *this - o; }
    constexpr Vector3& operator*=(float f) { return *this = *this * f; }
    constexpr bool operator==(const Vector3&) const = default;

    constexpr float SquareLength() const { return x * x + y * y + z * z; }
    float Length() const { return std::sqrt(SquareLength()); }
    Vector3 Normalized() const {
        float length = Length();
        return length > 1e-5f ? *this / length : Vector3();
    }
    // Component by component.
    static constexpr Vector3 Scale(Vector3 a, Vector3 b) { return {a.x * b.x, a.y * b.y, a.z * b.z}; }
    static constexpr Vector3 Min(Vector3 a, Vector3 b) {
        return {std::min(a.x, b.x), std::min(a.y, b.y), std::min(a.z, b.z)};
    }
    static constexpr Vector3 Max(Vector3 a, Vector3 b) {
        return {std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)};
    }
};

inline constexpr float Dot(Vector2 a, Vector2 b) {
    return a.x * b.x + a.y * b.y;
}
inline constexpr float Dot(Vector3 a, Vector3 b) {
    return a.x * b.x + a.y * b.y + a.z * b.z;
}
inline constexpr Vector3 Cross(Vector3 a, Vector3 b) {
    return {a.y * b.z - a.z * b.y, a.z * b.x - a.x * b.z, a.x * b.y - a.y * b.x};
}
inline float Distance(Vector2 a, Vector2 b) {
    return (a - b).Length();
}
inline float Distance(Vector3 a, Vector3 b) {
    return (a - b).Length();
}
inline Vector2 Lerp(Vector2 from, Vector2 to, float ratio) {
    return from + (to - from) * Clamp01(ratio);
}
inline Vector3 Lerp(Vector3 from, Vector3 to, float ratio) {
    return from + (to - from) * Clamp01(ratio);
}

struct Vector4 {
    float x = 0.0f, y = 0.0f, z = 0.0f, w = 0.0f;
    constexpr bool operator==(const Vector4&) const = default;
};

// Components may lie above 1.
struct Color {
    float r = 1.0f, g = 1.0f, b = 1.0f, a = 1.0f;

    constexpr Color() = default;
    constexpr Color(float r, float g, float b, float a = 1.0f) : r(r), g(g), b(b), a(a) {}
    static constexpr Color FromBytes(int r, int g, int b, int a = 255) {
        return {r / 255.0f, g / 255.0f, b / 255.0f, a / 255.0f};
    }
    static const Color White, Black, Clear;

    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr bool operator==(const Color&) const = default;
};
inline constexpr Color Color::White{1.0f, 1.0f, 1.0f, 1.0f};
inline constexpr Color Color::Black{0.0f, 0.0f, 0.0f, 1.0f};
inline constexpr Color Color::Clear{0.0f, 0.0f, 0.0f, 0.0f};

inline Color Lerp(Color from, Color to, float ratio) {
    return {Lerp(from.r, to.r, ratio), Lerp(from.g, to.g, ratio), Lerp(from.b, to.b, ratio), Lerp(from.a, to.a, ratio)};
}

// x and y are the lower left corner.
struct Rect {
    float x = 0.0f, y = 0.0f, width = 0.0f, height = 0.0f;

    constexpr float Right() const { return x + width; }
    constexpr float Top() const { return y + height; }
    constexpr Vector2 Center() const { return {x + width * 0.5f, y + height * 0.5f}; }
    constexpr Vector2 Size() const { return {width, height}; }
    // The upper and right borders belong to the next rectangle.
    constexpr bool Contains(Vector2 p) const { return p.x >= x && p.x < Right() && p.y >= y && p.y < Top(); }
    constexpr bool operator==(const Rect&) const = default;
};

// An axis-aligned box of the world.
struct Bounds {
    Vector3 center, extents;

    static constexpr Bounds FromCorners(Vector3 low, Vector3 high) {
        return {(low + high) * 0.5f, (high - low) * 0.5f};
    }
    constexpr Vector3 Min() const { return center - extents; }
    constexpr Vector3 Max() const { return center + extents; }
    constexpr Vector3 Size() const { return extents * 2.0f; }
    // Borders count as inside.
    constexpr bool Contains(Vector3 p) const {
        Vector3 low = Min(), high = Max();
        return p.x >= low.x && p.x <= high.x && p.y >= low.y && p.y <= high.y && p.z >= low.z && p.z <= high.z;
    }
    constexpr bool Intersects(const Bounds& o) const {
        Vector3 low = Min(), high = Max(), otherLow = o.Min(), otherHigh = o.Max();
        return low.x <= otherHigh.x && high.x >= otherLow.x && low.y <= otherHigh.y && high.y >= otherLow.y &&
               low.z <= otherHigh.z && high.z >= otherLow.z;
    }
    constexpr Bounds Including(const Bounds& o) const {
        return FromCorners(Vector3::Min(Min(), o.Min()), Vector3::Max(Max(), o.Max()));
    }
    constexpr bool operator==(const Bounds&) const = default;
};

// From a point into a direction of length 1.
struct Ray {
    Vector3 origin, direction{0, 0, 1};
    constexpr Vector3 At(float distance) const { return origin + direction * distance; }
};

// A turn in space. Euler angles turn about z, then x, then y.
struct Quaternion {
    float x = 0.0f, y = 0.0f, z = 0.0f, w = 1.0f;

    static Quaternion FromEuler(Vector3 degrees);
    Vector3 ToEuler() const; // each in [0, 360)
    Quaternion operator*(const Quaternion& o) const;
    Vector3 operator*(Vector3 v) const;
    constexpr Quaternion Inverse() const { return {-x, -y, -z, w}; }
    constexpr bool operator==(const Quaternion&) const = default;
};

// Three columns and a translation; what a transform does to points. For OpenGL see ToColumns.
struct Matrix {
    Vector3 right{1, 0, 0}, up{0, 1, 0}, forward{0, 0, 1}, translation;

    static Matrix FromPlacement(Vector3 position, const Quaternion& rotation, Vector3 scale);
    constexpr Vector3 Point(Vector3 p) const { return right * p.x + up * p.y + forward * p.z + translation; }
    constexpr Vector3 Direction(Vector3 d) const { return right * d.x + up * d.y + forward * d.z; }
    Matrix operator*(const Matrix& o) const;
    // A flattened matrix (scale 0) has no inverse; its lost axes come back as 0.
    Matrix Inverse() const;
    void ToColumns(float (&columns)[16]) const;
};

} // namespace Engine
