#pragma once
// Keeps the text mesh beside it inside the box collider beside it: breaks its lines and makes its letters smaller until
// it fits. Every new text starts from the size that the scene has.

#include "engine/base/Event.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <string>
#include <string_view>

namespace Engine {
class TextMesh;
}

class BoundedText : public Engine::Component {
public:
    static void Describe(Engine::Class<BoundedText>& type);

    // Nothing happens if that is what it shows.
    virtual void UpdateText(std::string_view text);
    // Fits it again from its present size, or from the size of every new text.
    void Refresh();
    void ForceRefresh();
    const std::string& CurrentText() const { return m_CurrentText; } // with its line breaks

    // Of its letters. They count from the next text on; also before the first frame.
    float GetDefaultCharacterSize();
    void SetDefaultCharacterSize(float size);
    float GetCharacterSizeMin() const { return m_CharacterSizeMin; }
    void SetCharacterSizeMin(float size) { m_CharacterSizeMin = size; }

    // In its material, or in the text mesh, where both are multiplied.
    void SetTextColor(Engine::Color color, bool useMaterialColor = true);

    Engine::Event<> OnTextRefreshed;

protected:
    void OnStarted() override { Initialize(); }
    void OnLateUpdate() override;

    void Initialize();
    // For those that write more into a text than it says.
    virtual std::string ParseAndReplaceText(std::string_view text) const { return std::string(text); }
    Engine::TextMesh* GetTextMesh() const { return m_TextMesh.Get(); }

private:
    void Fit();
    std::string Wrap(float width) const;

    bool m_IsMultiline = false;
    float m_CharacterSizeMin = 0.02f;
    float m_MultilineCharacterSizeStep = 0.5f;
    Engine::Color m_TextColor = Engine::Color::Black;
    bool m_IgnoreTextColor = false; // then the text keeps the colours that it has

    Engine::Ref<Engine::TextMesh> m_TextMesh;
    float m_DefaultCharacterSize = 0.0f;
    std::string m_Text, m_CurrentText; // as it was given, and as it is shown
    bool m_IsInitialized = false;
};
