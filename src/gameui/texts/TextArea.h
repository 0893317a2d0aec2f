#pragma once
// Lays a text out in a box, word by word and line by line, downwards from its own place. Placed in scenes.
// A word's first sign is its markup: "/" breaks the line, "^" indents, "@" is bold, "#3" is the fourth text object.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace Engine {
class BoxCollider;
class Shader;
class Template;
class TextMesh;
} // namespace Engine

class TextArea : public Engine::Component {
public:
    static void Describe(Engine::Class<TextArea>& type);

    void SetText(std::string_view text);
    virtual void Build();
    float GetFlowTextHeight() const { return m_LineHeight * float(m_LineCount + 1); }

protected:
    void OnCreated() override;

    virtual std::string ParseAndReplaceText(std::string_view text) const { return std::string(text); }
    virtual void LoadDefaultText() { m_Text = defaultText; }
    // Of lines that go on with what didn't fit into the one before.
    virtual float GetLineBreakIndentation() const { return 0.0f; }
    // Where the word's "@" stands, if it is bold.
    virtual size_t FindBoldMark(std::string_view word) const { return word.starts_with('@') ? 0 : word.npos; }

    std::string defaultText, m_Text;

private:
    // Where the next word goes.
    struct Pen {
        Engine::SceneObject* line = nullptr;
        float indent = 0.0f, width = 0.0f;
    };

    void MeasureWordSpacing();
    void FitCollider();
    void Clear();
    Pen NewLine(float indent);
    void AddWord(Pen& pen, std::string_view word);
    void AddText(Pen& pen, std::string word, float spacing);
    void AddTextObject(Pen& pen, std::string_view word);
    Engine::TextMesh& MakeWord(const Engine::Template& model, Engine::SceneObject& parent, std::string_view text) const;
    void AlignCenter();
    void SetClippingShader(Engine::SceneObject& object, const std::shared_ptr<Engine::Shader>& shader) const;
    float GetWidth() const;
    float GetLineY() const { return -m_LineHeight * float(m_LineCount - 1); }

    float m_CharacterSize = 1.0f;
    Engine::Color m_LetterColor = Engine::Color::Black;
    float m_LineHeight = 50.0f;
    Engine::Vector3 boldTextOffset;
    std::vector<Engine::Ref<Engine::SceneObject>> m_TextObjects; // the scene's own; they are only moved
    bool m_AlignCenter = false;
    float m_TextObjectOffsetY = 0.0f;
    std::shared_ptr<Engine::Shader> m_ClippingTextMeshShader, m_ClippingImageShader;
    Engine::Ref<Engine::SceneObject> m_ClippingShaderTop, m_ClippingShaderBottom;
    std::shared_ptr<Engine::Template> m_NormalTextTemplate, m_BoldTextTemplate; // a text mesh, anchored at its left
    Engine::Ref<Engine::BoxCollider> m_TextBounds;

    std::vector<Engine::Ref<Engine::SceneObject>> m_Lines;
    int m_LineCount = 0;
    float m_WordSpacing = 1.0f;
};

// For lists: what is wrapped is indented, and a word is bold wherever its "@" stands.
class SharingTextArea : public TextArea {
public:
    static constexpr float LINE_BREAK_TAB_SIZE = 40.0f;
    static void Describe(Engine::Class<SharingTextArea>& type);

protected:
    float GetLineBreakIndentation() const override { return LINE_BREAK_TAB_SIZE; }
    size_t FindBoldMark(std::string_view word) const override { return word.find('@'); }
};

// Begins with a key's text in the player's language.
class LocalizedTextArea : public TextArea {
public:
    static void Describe(Engine::Class<LocalizedTextArea>& type);

protected:
    void LoadDefaultText() override;

private:
    std::string localizedKey;
};
