#pragma once
// Lets one paint, rub out, ice a doughnut and pour milk, for the scene of the same name. The right arrow takes the next
// brush, up pours, down stops it, enter flashes the paper white, left shows all in greys, space pauses.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"

namespace Engine {
class TextMesh;
class Texture;
} // namespace Engine

class CanvasEvaluation;
class ConfettiMaker;
class CycleAnimation;
class Flash;
class SparkleManager;
class TouchableCanvas;

class DrawingDemonstration : public Engine::Component, public IObserver {
public:
    static void Describe(Engine::Class<DrawingDemonstration>& type);
    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;
    void OnUpdate() override;

private:
    void TakeNextBrush();
    void CountIcing(bool isNewStroke);
    void Celebrate();
    void Say(Engine::TextMesh& label, const std::string& text);

    Engine::Ref<TouchableCanvas> m_Paper, m_Icing;
    Engine::Ref<CanvasEvaluation> m_Evaluation;
    Engine::Ref<CycleAnimation> m_Pour;
    Engine::Ref<SparkleManager> m_Sparkles;
    Engine::Ref<Flash> m_Flash;
    Engine::Ref<Engine::TextMesh> m_BrushLabel, m_IcingLabel, m_PourLabel;
    Engine::Ref<ConfettiMaker> m_Confetti;
    std::shared_ptr<Engine::Texture> m_GlitterBrush, m_PlainBrush;
    int m_Brush = -1;
    Engine::Vector2 m_LastPlace;
};
