#pragma once
// Tools for vectors and turns in space, and their written form: "(1.5, 2, 3)".

#include "engine/base/Math.h"

#include <array>
#include <string>
#include <string_view>

class VectorExtensions {
public:
    static constexpr Engine::Vector3 Mul(Engine::Vector3 a, Engine::Vector3 b) { return Engine::Vector3::Scale(a, b); }
    static constexpr Engine::Vector2 Mul(Engine::Vector2 a, Engine::Vector2 b) { return {a.x * b.x, a.y * b.y}; }
    static constexpr Engine::Vector3 Div(Engine::Vector3 a, Engine::Vector3 b) {
        return {a.x / b.x, a.y / b.y, a.z / b.z};
    }
    static constexpr Engine::Vector2 Div(Engine::Vector2 a, Engine::Vector2 b) { return {a.x / b.x, a.y / b.y}; }

    // True if any component is.
    static bool IsNaN(Engine::Vector3 v) { return std::isnan(v.x) || std::isnan(v.y) || std::isnan(v.z); }
    static bool IsInfinity(Engine::Vector3 v) { return std::isinf(v.x) || std::isinf(v.y) || std::isinf(v.z); }
    // At most a right angle between them. Nothing points in every direction.
    static bool IsSameDirection(Engine::Vector3 a, Engine::Vector3 b) {
        return Engine::Dot(a.Normalized(), b.Normalized()) >= 0.0f;
    }

    static std::string ToInvariantString(Engine::Vector3 v);
    static std::string ToInvariantString(Engine::Vector2 v);
    // With or without parentheses; zero, and a warning in the log, for a text that can't be read.
    static Engine::Vector3 Parse(std::string_view text);
    static std::array<int, 2> ParseInts(std::string_view text);
};

class QuaternionExtensions {
public:
    static bool IsValid(const Engine::Quaternion& q) {
        return !std::isnan(q.x + q.y + q.z + q.w) && q != Engine::Quaternion{0.0f, 0.0f, 0.0f, 0.0f};
    }
};
