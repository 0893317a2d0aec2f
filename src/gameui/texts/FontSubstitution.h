#pragma once
// Puts another language's font into a text mesh. It keeps what the scene gave the text, so that each font starts from
// there. Owned by the component that knows the language.

#include "engine/base/Object.h"

#include <memory>

class BoundedText;
class LocalizedFont;
namespace Engine {
class Font;
class SceneObject;
class TextMesh;
} // namespace Engine

class FontSubstitution {
public:
    // The text mesh of this object, with the bounded text beside it, if there is one.
    void Take(const Engine::SceneObject& object);
    const Engine::Font* InitialFont() const { return m_InitialFont.get(); } // none without a text mesh

    // None: as the scene has it. The text is fitted again.
    void Apply(const LocalizedFont* font);
    // In place of the scene's size, for this font and those that follow.
    void SetCharacterSize(float size);

private:
    void ApplySizes();

    Engine::Ref<Engine::TextMesh> m_TextMesh;
    Engine::Ref<BoundedText> m_BoundedText;
    std::shared_ptr<Engine::Font> m_InitialFont;
    float m_CharacterSize = 0.0f, m_CharacterSizeMin = 0.0f;
    float m_Scale = 1.0f;
};
