#pragma once
// Remembers the points, widths and colours of the line renderer beside it, so that each can be changed alone.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Engine {
class LineRenderer;
class Material;
} // namespace Engine

class CustomLineRenderer : public Engine::Component {
public:
    Engine::LineRenderer& GetLineRenderer() const;
    const std::vector<Engine::Vector3>& GetPositions() const { return m_Positions; }
    const std::shared_ptr<Engine::Material>& GetSharedMaterial() const;
    void SetSharedMaterial(std::shared_ptr<Engine::Material> material);
    bool UsesWorldSpace() const;
    void SetUseWorldSpace(bool usesWorldSpace);

    float GetStartWidth() const { return m_StartWidth; }
    void SetStartWidth(float width) { SetWidth(width, m_EndWidth); }
    float GetEndWidth() const { return m_EndWidth; }
    void SetEndWidth(float width) { SetWidth(m_StartWidth, width); }
    void SetWidth(float start, float end);
    Engine::Color GetStartColor() const { return m_StartColor; }
    void SetStartColor(Engine::Color color) { SetColors(color, m_EndColor); }
    Engine::Color GetEndColor() const { return m_EndColor; }
    void SetEndColor(Engine::Color color) { SetColors(m_StartColor, color); }
    void SetColors(Engine::Color start, Engine::Color end);

    // The point must exist: SetVertexCount makes it.
    void SetPosition(int index, Engine::Vector3 position);
    Engine::Vector3 GetPosition(int index) const { return m_Positions.at(index); }
    // New points lie where the last one does.
    void SetVertexCount(int count);
    void UpdateLineRendererPositions();

private:
    std::vector<Engine::Vector3> m_Positions;
    float m_StartWidth = 1.0f, m_EndWidth = 1.0f;
    Engine::Color m_StartColor, m_EndColor;
};
