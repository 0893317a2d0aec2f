#pragma once
// One stream of slush on its way along a path: its head runs ahead, and once it is released its tail follows.
// A line controller makes it; it destroys its own object when the tail has arrived.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"

#include <memory>
#include <vector>

class CustomLineRenderer;
namespace Engine {
class Material;
class Template;
} // namespace Engine

class SlushLineMovementController : public Subject {
public:
    static void Describe(Engine::Class<SlushLineMovementController>& type);

    // What its observers are told: the head has reached the end of the path; the tail has.
    enum class eSlushLineMovementEvent { STARTED = 0, STOPPED = 1 };

    static constexpr float LINE_SPEED = 150.0f; // units a second

    // The places are in the world. With a time above 0 it takes that long, however long the path is.
    virtual void Initialize(std::vector<Engine::Vector3> linePositions, Engine::Color color, float lineWidth,
                            float lineTime);
    Engine::Color GetColor() const { return m_LineColor; }
    void ChangeColor(Engine::Color color);

    bool IsActive() const { return m_IsActive; }
    void StartSlush() { m_IsActive = true; }
    void StopSlush() { m_IsReleased = true; }

protected:
    void OnUpdate() override;

private:
    static constexpr int Head = 0, Tail = 1; // the two points of a segment

    void MoveLine();
    void MoveEnd(size_t& section, int pointIndex);
    // What doesn't fit into the section is left over, and the index goes on to the next one.
    void SetDisplacement(size_t& lineRendererIndex, int pointIndex, float& displacement);

    std::shared_ptr<Engine::Template> m_SegmentTemplate;
    std::shared_ptr<Engine::Material> m_LineMaterial;

    std::vector<Engine::Vector3> m_LinePoints;
    std::vector<Engine::Ref<CustomLineRenderer>> m_LineRenderers; // one for each section of the path
    Engine::Color m_LineColor;
    size_t m_FrontLineIndex = 0, m_BackLineIndex = 0;
    float m_LineSpeed = LINE_SPEED;
    bool m_IsActive = false, m_IsReleased = false, m_HasReached = false;
};
