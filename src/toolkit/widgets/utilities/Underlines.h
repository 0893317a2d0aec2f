#pragma once
// Lines below texts, which follow their changes. Owned by their scene objects.

#include "engine/canvas/CanvasComponent.h"

#include <string>

class ZUIText;
namespace Engine {
class LineRenderer;
class TextMesh;
} // namespace Engine

// For a text of the world; the text and the line stand beside it.
class UnderlineText : public Engine::Component {
public:
    static void Describe(Engine::Class<UnderlineText>& type);

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void SetLine();

    Engine::Color m_LineColor;
    float m_SpaceBetweenLineAndText = 0.0f, m_LineWidth = 1.0f;
    Engine::Ref<Engine::TextMesh> m_Text;
    Engine::Ref<Engine::LineRenderer> m_LineRenderer;
    std::string m_CurrentText;
};

// For a text of the toolkit, on whose object it stands.
class UnderlineResizer : public Engine::CanvasComponent {
public:
    static void Describe(Engine::Class<UnderlineResizer>& type);

protected:
    void OnRectChanged() override;

private:
    Engine::Ref<ZUIText> m_Text;
    Engine::Ref<Engine::LineRenderer> m_UnderlineRenderer;
};
