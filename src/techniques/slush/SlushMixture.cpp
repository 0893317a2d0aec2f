#include "techniques/slush/SlushMixture.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/slush/SlushCanvas.h"
#include "techniques/slush/SlushTopController.h"

using Engine::Color;
using Engine::Vector2;
using Engine::Vector3;

void SlushMixture::Describe(Engine::Class<SlushMixture>& type) {
    using Self = SlushMixture;
    type.Base<DynamicLiquidMixture>();
    type.Field("slushCanvas", &Self::m_SlushCanvas).Needed();
    type.Field("movingBrushTarget", &Self::m_MovingBrushTarget).Needed();
    type.Field("slushTopController", &Self::m_SlushTopController);
    type.Field("amplitudeXRatio", &Self::m_AmplitudeXRatio).Field("omegaXRatio", &Self::m_OmegaXRatio);
    type.Field("xAmplitudeBuffer", &Self::m_XAmplitudeBuffer);
    type.Field("amplitudeY", &Self::m_AmplitudeY).Field("omegaY", &Self::m_OmegaY);
    type.Field("movingTargetYOffSet", &Self::m_MovingTargetYOffSet);
}

void SlushMixture::OnCreated() {
    DynamicLiquidMixture::OnCreated();
    m_MovingBrushTargetInitialPosition = m_MovingBrushTarget->GetLocalPosition();
}

SlushTopController* SlushMixture::GetSlushTopController() const {
    return m_SlushTopController.Get();
}

// --- Its level

void SlushMixture::SetMixtureRatio(float ratio) {
    DynamicLiquidMixture::SetMixtureRatio(ratio);
    if (!m_IsFilling || ratio <= 0.0f) return;
    UpdateMovementVariables();
    MoveTarget();
    TryDraw();
}

// A glass that is only moved gets no stroke.
void SlushMixture::RefreshMixture() {
    const bool wasFilling = std::exchange(m_IsFilling, false);
    DynamicLiquidMixture::RefreshMixture();
    m_IsFilling = wasFilling;
}

void SlushMixture::Reset(float ratio) {
    if (ratio == 0.0f) ClearCanvas();
    DynamicLiquidMixture::Reset(ratio);
}

void SlushMixture::UpdateLiquidTop(float ratio) {
    DynamicLiquidMixture::UpdateLiquidTop(ratio);
    if (m_SlushTopController && m_IsFilling) m_SlushTopController->UpdateLiquidRatio(ratio, m_LiquidTopTargetColor);
}

void SlushMixture::UpdateLiquid() {
    DynamicLiquidMixture::UpdateLiquid();
    if (Engine::Renderer* bands = m_SlushCanvas->GetRenderer())
        bands->SetEnabled(m_CurrentMixRatio >= LIQUID_FILL_TRESHOLD);
    m_SlushCanvas->SetClippingTopPosition(GetTopAssetHeight());
}

// --- Its bands

void SlushMixture::SetNextColor(Color color) {
    m_LiquidTopTargetColor = color;
    m_SlushCanvas->SetBrushColor(color);
}

void SlushMixture::ClearCanvas() {
    m_SlushCanvas->Clear();
    m_MovingBrushLastPosition.reset();
}

void SlushMixture::UpdateMovementVariables() {
    m_AmplitudeX = m_AmplitudeXRatio * m_DistanceBetweenEdges * m_XAmplitudeBuffer;
    m_OmegaX = m_OmegaXRatio * m_DistanceBetweenEdges;
}

void SlushMixture::MoveTarget() {
    m_Angle += Engine::Time::Delta();
    m_SweepAngle += m_OmegaX * Engine::Time::Delta(); // summed up, or the brush stands still where the glass narrows
    m_MovingBrushTarget->SetLocalPosition(m_MovingBrushTargetInitialPosition);
    Vector3 place = m_MovingBrushTarget->GetPosition();
    place.x += m_AmplitudeX * std::cos(m_SweepAngle);
    place.y = GetTopAssetHeight() + m_MovingTargetYOffSet + std::abs(m_AmplitudeY * std::sin(m_OmegaY * m_Angle));
    m_MovingBrushTarget->SetPosition(place);
}

void SlushMixture::TryDraw() {
    if (!m_SlushCanvas->GetBrushTexture()) return;
    if (m_DrawTimeSkip > 0.0f) {
        m_DrawTimeSkip -= Engine::Time::Delta();
        return;
    }
    bool isInside = false;
    const Vector2 pixel = m_SlushCanvas->ToTexturePosition(m_MovingBrushTarget->GetPosition().XY(), isInside);
    if (!isInside) return;
    m_DrawTimeSkip += DRAW_TIME_SKIP;
    m_SlushCanvas->RenderLine(m_MovingBrushLastPosition.value_or(pixel), pixel);
    m_MovingBrushLastPosition = pixel;
}

void TavrinSlushMixture::UpdateLiquidColors(Color color) {
    SlushMixture::UpdateLiquidColors(color);
    if (m_LiquidTopAsset) SetColor(m_LiquidTopAsset->GetMeshRenderer(), Color::White.WithAlpha(0.0f));
}
