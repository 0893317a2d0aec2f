/*
 * Shows and hides the tool's coat by switching the object of its sprite. That switch is the only
 * record of a dip.
 */
#include "techniques/frying/DippingTool.h"

#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"
#include "graphics/sprites/ZuvekSprite.h"

void DippingTool::Describe(Engine::Class<DippingTool>& type) {
    type.Base<ApplianceTool>().Field("chunk", &DippingTool::m_Chunk).Needed();
}

void DippingTool::RevealDippingLayer(Engine::Color) {
    m_Chunk->GetObject().SetActive(true);
}

void DippingTool::HideDippingLayer() {
    m_Chunk->GetObject().SetActive(false);
}

// A coat that is visible from the start counts as a dip, so it must be hidden before the first
// one.
bool DippingTool::IsDipped() const {
    return m_Chunk->GetObject().IsActive();
}
