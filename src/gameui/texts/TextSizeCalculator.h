#pragma once
// Measures texts as a text mesh would show them, in units of the world. It borrows the mesh for that and gives it back
// with its text.

#include "engine/base/Object.h"

#include <string_view>

namespace Engine {
class TextMesh;
}

class TextSizeCalculator {
public:
    explicit TextSizeCalculator(Engine::TextMesh& textMesh) : m_TextMesh(&textMesh) {}

    float GetTextWidth(std::string_view text) const; // of its widest line
    float Width() const;                             // of what the mesh shows now
    float Height() const;

private:
    Engine::Ref<Engine::TextMesh> m_TextMesh;
};
