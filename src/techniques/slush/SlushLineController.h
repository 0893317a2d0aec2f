#pragma once
// A tube of the slush machine. It sends streams along its path and tells when their heads and tails arrive; one that
// was released may still be on its way while the next one runs. It is part of the machine.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

#include <memory>

class SlushLineMovementController;
namespace Engine {
class Template;
}

class SlushLineController : public SubjectObserver {
public:
    static void Describe(Engine::Class<SlushLineController>& type);

    enum class eLineEvent { STARTED = 0, STOPPED = 1 }; // a head has arrived; a tail has

    static constexpr float SLUSH_LINE_WIDTH = 30.0f;

    // Of the streams to come.
    Engine::Color SlushColor() const { return m_SlushColor; }
    void SetSlushColor(Engine::Color color) { m_SlushColor = color; }

    // Nothing, while one is being fed.
    virtual void StartLine();
    // Releases the one that is being fed. Without one there is no restart either.
    virtual void StopLine(bool restart);
    std::vector<Engine::Vector3> GetLinePositions() const;

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

private:
    std::shared_ptr<Engine::Template> m_LineTemplate;
    std::vector<Engine::Ref<Engine::Transform>> m_LinePoints;
    Engine::Ref<Engine::SceneObject> m_MovingLineParent;
    float m_LineWidth = SLUSH_LINE_WIDTH;
    float m_LineTime = 0.0f; // seconds for the whole path; 0: at the usual speed

    Engine::Ref<SlushLineMovementController> m_ActiveLine;
    Engine::Color m_SlushColor;
};
