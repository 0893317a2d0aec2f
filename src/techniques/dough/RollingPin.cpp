#include "techniques/dough/RollingPin.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/hints/HintAnimation.h"
#include "input/gestures/DragLimitedBehaviour.h"
#include "input/gestures/TouchController.h"

using namespace Engine;

void RollingPin::Describe(Class<RollingPin>& type) {
    type.Base<ApplianceTool>().Field("touchController", &RollingPin::m_TouchController).Needed();
    type.Field("uvScrollRenderers", &RollingPin::m_UVScrollRenderers)
        .Field("overlayRenderers", &RollingPin::m_OverlayRenderers)
        .Field("swipeDownHint", &RollingPin::m_SwipeDownHint)
        .Field("swipeUpHint", &RollingPin::m_SwipeUpHint);
}

DragLimitedBehaviour& RollingPin::GetDrag() const {
    if (!m_TouchController->GetTouchBehaviour<DragLimitedBehaviour>())
        m_TouchController->SetTouchBehaviourType(TouchController::eTouchBehaviour::DragLimited);
    return *m_TouchController->GetTouchBehaviour<DragLimitedBehaviour>();
}

void RollingPin::OnRoll(float rollAmount, float rollingCompletion) {
    for (const auto& renderer : m_UVScrollRenderers) {
        Material& material = *renderer->GetMaterial();
        const Vector2 offset = material.GetTextureOffset(UV_SCROLL_TEXTURE_PROPERTY_NAME);
        material.SetTextureOffset(UV_SCROLL_TEXTURE_PROPERTY_NAME,
                                  {offset.x, std::fmod(offset.y - rollAmount * ROLL_AMOUNT_TO_UV_OFFSET_FACTOR, 1.0f)});
    }
    for (const auto& renderer : m_OverlayRenderers)
        renderer->GetMaterial()->SetAlpha(Clamp01(rollingCompletion));
}

void RollingPin::ResetInactivityHints(bool goesUp) {
    StopInactivityHints();
    if (const auto& hint = goesUp ? m_SwipeUpHint : m_SwipeDownHint) hint->Reset();
}

void RollingPin::StopInactivityHints() {
    for (HintAnimation* hint : {m_SwipeUpHint.Get(), m_SwipeDownHint.Get()})
        if (hint) hint->StopAnimation();
}
