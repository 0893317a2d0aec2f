#pragma once
// A font that takes the place of others in some languages. Authored in the localization's settings.

#include "engine/base/Math.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Font;
template <class T>
class Class;
} // namespace Engine

class LocalizedFont {
public:
    static void Describe(Engine::Class<LocalizedFont>& type);

    const std::shared_ptr<Engine::Font>& Font() const { return m_Font; }
    // The text moves by this much, and its letters grow.
    Engine::Vector3 Offset() const { return m_Offset; }
    float Scale() const { return m_Scale == 0.0f ? 1.0f : m_Scale; }
    // The tags of the languages that it serves.
    const std::vector<std::string>& Locales() const { return m_Locales; }
    // Without any in the list it takes the place of every font.
    bool Replaces(const Engine::Font* font) const;

private:
    std::shared_ptr<Engine::Font> m_Font;
    Engine::Vector3 m_Offset = {1.0f, 1.0f, 1.0f}; // entries say "0 0 0"; old ones rely on this
    float m_Scale = 1.0f;
    std::vector<std::string> m_Locales;
    std::vector<std::shared_ptr<Engine::Font>> m_ReplacedFonts;
};
