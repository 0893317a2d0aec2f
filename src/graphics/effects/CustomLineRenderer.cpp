/*
 * Keeps its own copy of points, widths and colours and passes each change on to the line renderer.
 * Material and world space are not kept here but read from and written to the renderer directly.
 */
#include "graphics/effects/CustomLineRenderer.h"

#include "engine/graphics/renderers/LineRenderer.h"
#include "engine/scene/SceneObject.h"

Engine::LineRenderer& CustomLineRenderer::GetLineRenderer() const {
    // Adds the renderer if there is none, so even a getter that comes through here can change the
    // object.
    return GetObject().GetOrAddComponent<Engine::LineRenderer>();
}

const std::shared_ptr<Engine::Material>& CustomLineRenderer::GetSharedMaterial() const {
    return GetLineRenderer().GetSharedMaterial();
}
void CustomLineRenderer::SetSharedMaterial(std::shared_ptr<Engine::Material> material) {
    GetLineRenderer().SetSharedMaterial(std::move(material));
}

bool CustomLineRenderer::UsesWorldSpace() const {
    return GetLineRenderer().UsesWorldSpace();
}
void CustomLineRenderer::SetUseWorldSpace(bool usesWorldSpace) {
    GetLineRenderer().SetUsesWorldSpace(usesWorldSpace);
}

void CustomLineRenderer::SetWidth(float start, float end) {
    m_StartWidth = start;
    m_EndWidth = end;
    GetLineRenderer().SetWidth(start, end);
}

void CustomLineRenderer::SetColors(Engine::Color start, Engine::Color end) {
    m_StartColor = start;
    m_EndColor = end;
    GetLineRenderer().SetColors(start, end);
}

void CustomLineRenderer::SetPosition(int index, Engine::Vector3 position) {
    // A wrong index throws here, before the line renderer is touched.
    m_Positions.at(index) = position;
    GetLineRenderer().SetPoint(index, position);
}

void CustomLineRenderer::SetVertexCount(int count) {
    // A negative count is taken as zero. Going from 2 points to 4 adds two copies of the second;
    // an empty list is filled with default points.
    m_Positions.resize(std::max(count, 0), m_Positions.empty() ? Engine::Vector3() : m_Positions.back());
    UpdateLineRendererPositions();
}

void CustomLineRenderer::UpdateLineRendererPositions() {
    GetLineRenderer().SetPoints(m_Positions);
}
