#include "techniques/frying/GrillAndFryTongs.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Afterimage.h"
#include "input/touch/GameCameras.h"

using namespace Engine;

void GrillAndFryTongs::Describe(Class<GrillAndFryTongs>& type) {
    type.Base<RecipeItem>().Field("activeAnchor", &GrillAndFryTongs::m_ActiveAnchor).Needed();
    type.Field("toolVisual", &GrillAndFryTongs::m_ToolVisual)
        .Field("touchPriority", &GrillAndFryTongs::m_TouchPriority)
        .Field("swallowsTouches", &GrillAndFryTongs::m_SwallowsTouches)
        .Field("handleMultipleTouch", &GrillAndFryTongs::m_HandleMultipleTouch);
}

void GrillAndFryTongs::OnCreated() {
    RecipeItem::OnCreated();
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, m_SwallowsTouches);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_HandleMultipleTouch);
    Show(false);
}

void GrillAndFryTongs::OnDisabled() {
    RecipeItem::OnDisabled();
    m_FingerCount = 0;
    Show(false);
}

void GrillAndFryTongs::OnDestroyed() {
    RecipeItem::OnDestroyed();
    m_TouchableComponent.reset();
}

bool GrillAndFryTongs::OnTouchBegan(const TouchEvent& evt) {
    ++m_FingerCount;
    OnTouchMoved(evt);
    Show(true);
    if (m_ToolVisual) Afterimage::LeaveOf(m_ToolVisual->GetObject());
    return true;
}

void GrillAndFryTongs::OnTouchMoved(const TouchEvent& evt) {
    if (m_ToolVisual)
        m_ToolVisual->SetPosition({GameCameras::ToWorld(evt.position).XY(), m_ToolVisual->GetPosition().z});
}

void GrillAndFryTongs::OnTouchEnded(const TouchEvent& evt) {
    m_FingerCount = std::max(m_FingerCount - 1, 0);
    if (IsTouched()) return;
    OnTouchMoved(evt);
    if (m_ToolVisual) Afterimage::LeaveOf(m_ToolVisual->GetObject());
    Show(false);
}

void GrillAndFryTongs::Show(bool isShown) {
    if (!m_ToolVisual) return;
    for (Renderer* renderer : m_ToolVisual->GetObject().GetComponentsInChildren<Renderer>(Inactive::Included))
        renderer->SetEnabled(isShown);
}
