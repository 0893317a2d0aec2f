/*
 * Adds a powder layer with its own threshold and share of the wall, laid with the parent's
 * helpers. Two levels are kept: m_SolidRatio is the highest ever given, m_ShownSolidRatio the one
 * on show, and each content update sets the second back to the first. The smoothie at the end adds
 * a body and a top that follow the liquid.
 */
#include "cooking/mixtures/DynamicLiquidSolidMixture.h"

#include "cooking/bowls/Bowl.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void DynamicLiquidSolidMixture::Describe(Class<DynamicLiquidSolidMixture>& type) {
    type.Base<DynamicLiquidMixture>();
    type.Field("solidTopObject", &DynamicLiquidSolidMixture::m_SolidTopObject).Needed();
    type.Field("solidAsset", &DynamicLiquidSolidMixture::m_SolidAsset)
        .Field("solidTopAssetContainer", &DynamicLiquidSolidMixture::m_SolidTopAssetContainer)
        .Field("solidTopAsset", &DynamicLiquidSolidMixture::m_SolidTopAsset)
        .Field("backSolidAsset", &DynamicLiquidSolidMixture::m_BackSolidAsset)
        .Field("backSolidTopAsset", &DynamicLiquidSolidMixture::m_BackSolidTopAsset)
        .Field("floatingPowder", &DynamicLiquidSolidMixture::m_FloatingPowder)
        .Field("fillSolidTreshold", &DynamicLiquidSolidMixture::m_FillSolidTreshold)
        .Field("solidFullRatio", &DynamicLiquidSolidMixture::m_SolidFullRatio);
}

void DynamicLiquidSolidMixture::UpdateContentAverageTint(float liquidRatio, float solidRatio, Color averageTint) {
    DynamicLiquidMixture::UpdateContentAverageTint(liquidRatio, solidRatio, averageTint);
    // After 0.3 an update with 0.1 still shows 0.3.
    m_SolidRatio = std::max(m_SolidRatio, solidRatio);
    SetSolidRatio(m_SolidRatio);
    if (solidRatio > 0.0f) TintPowder();
    // The grains go by the present ratio, not the highest, so they fade as the powder goes, and
    // without liquid they are invisible.
    if (m_FloatingPowder)
        m_FloatingPowder->SetColor(
            m_PowderTint.WithAlpha(liquidRatio > 0.0f ? Clamp01(solidRatio / Bowl::POWDER_IN_SIGHT) : 0.0f));
}

// What lies at the back went in before, and stays as it is.
void DynamicLiquidSolidMixture::TintPowder() {
    for (const ZuvekSprite* sprite : {m_SolidAsset.Get(), m_SolidTopAsset.Get()})
        if (sprite) SetColor(sprite->GetMeshRenderer(), m_PowderTint);
}

float DynamicLiquidSolidMixture::GetSolidTopHeight() const {
    return m_SolidTopObject->GetTransform().GetPosition().y;
}

// Doesn't renew the walls itself but uses them as UpdateLines left them. The top goes first, since
// the bodies are clipped at its height.
void DynamicLiquidSolidMixture::SetSolidRatio(float ratio) {
    m_ShownSolidRatio = ratio;
    UpdateSolidTop(ratio);
    UpdateSolid(ratio);
}

// The parent comes first because it renews the walls on which the powder is placed. The shown
// level is used so that one set from outside survives a move of the bowl.
void DynamicLiquidSolidMixture::RefreshMixture() {
    DynamicLiquidMixture::RefreshMixture();
    SetSolidRatio(m_ShownSolidRatio);
}

void DynamicLiquidSolidMixture::UpdateSolid(float ratio) {
    for (ZuvekSprite* body : {m_SolidAsset.Get(), m_BackSolidAsset.Get()})
        ClipBody(body, ratio > m_FillSolidTreshold, *m_SolidTopObject);
}

void DynamicLiquidSolidMixture::UpdateSolidTop(float ratio) {
    const float share =
        ratio > m_FillSolidTreshold ? GetShareOfWall(ratio, m_FillSolidTreshold, m_SolidFullRatio) : 0.0f;
    // Asks for the plain point and not GetPositionAtRatio, so powder at the rim never starts or
    // stops the stream.
    MoveTo(*m_SolidTopObject, GetPointOnWall(share));
    UpdateSolidTopAsset(ratio);
}

void DynamicLiquidSolidMixture::UpdateSolidTopAsset(float ratio) {
    if (!m_SolidTopAsset) return;
    SpanSurface(*m_SolidTopObject, m_SolidTopAssetContainer ? *m_SolidTopAssetContainer : m_SolidTopAsset->GetObject(),
                *m_SolidTopAsset, m_BackSolidTopAsset.Get(),
                ratio < m_FillSolidTreshold ? ratio / m_FillSolidTreshold : 1.0f);
}

// --- Smoothies

void SmoothieLiquidMixture::Describe(Class<SmoothieLiquidMixture>& type) {
    type.Base<DynamicLiquidSolidMixture>()
        .Field("smoothieLiquid", &SmoothieLiquidMixture::m_SmoothieLiquid)
        .Field("smoothieTopLiquid", &SmoothieLiquidMixture::m_SmoothieTopLiquid);
}

void SmoothieLiquidMixture::UpdateLiquid() {
    DynamicLiquidSolidMixture::UpdateLiquid();
    // Shown from the first drop, without the threshold that hides the parent's bodies.
    ClipBody(m_SmoothieLiquid.Get(), m_CurrentMixRatio > 0.0f, *m_LiquidTopObject);
}

void SmoothieLiquidMixture::UpdateLiquidTop(float ratio) {
    // At 0 this top is switched off, while the parent's surface only shrinks to no width.
    if (m_SmoothieTopLiquid) m_SmoothieTopLiquid->GetMeshRenderer().SetEnabled(ratio > 0.0f);
    DynamicLiquidSolidMixture::UpdateLiquidTop(ratio);
}
