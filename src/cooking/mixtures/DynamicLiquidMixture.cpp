/*
 * Turns a level into a picture. An incoming ratio goes straight to SetMixtureRatio, or waits in
 * m_RatioToCome until OnUpdate has let the stream fall. SetMixtureRatio keeps a fixed order: the
 * base renews the walls and m_CurrentMixRatio, then the top object is put on the pouring wall and
 * the surface spanned from it, and last the bodies are cut off at the top object's height.
 */
#include "cooking/mixtures/DynamicLiquidMixture.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void DynamicLiquidMixture::Describe(Class<DynamicLiquidMixture>& type) {
    type.Base<DynamicMixture>();
    type.Field("liquidTopObject", &DynamicLiquidMixture::m_LiquidTopObject).Needed();
    type.Field("liquidTopAsset", &DynamicLiquidMixture::m_LiquidTopAsset)
        .Field("liquidAsset", &DynamicLiquidMixture::m_LiquidAsset)
        .Field("backLiquidTopAsset", &DynamicLiquidMixture::m_BackLiquidTopAsset)
        .Field("backLiquidAsset", &DynamicLiquidMixture::m_BackLiquidAsset)
        .Field("resetMixtureOnStart", &DynamicLiquidMixture::m_ResetMixtureOnStart)
        .Field("mixtureStartRatio", &DynamicLiquidMixture::m_MixtureStartRatio)
        .Field("exceedingDegreesToComplete", &DynamicLiquidMixture::m_ExceedingDegreesToComplete)
        .Field("updateLiquidColors", &DynamicLiquidMixture::m_UpdateLiquidColors)
        .Field("riseDelay", &DynamicLiquidMixture::m_RiseDelay);
}

void DynamicLiquidMixture::OnStarted() {
    DynamicMixture::OnStarted();
    SetMixtureRatio(m_ResetMixtureOnStart ? 0.0f : m_MixtureStartRatio);
}

float DynamicLiquidMixture::GetTopAssetHeight() const {
    return m_LiquidTopObject->GetTransform().GetPosition().y;
}

// --- The liquid

void DynamicLiquidMixture::UpdateContentAverageTint(float liquidRatio, float, Color averageTint) {
    // Only a rise waits. A level that falls or stays is shown at once and drops what was still to
    // come. Both sides of the comparison are without the multiplier.
    if (m_RiseDelay > 0.0f && liquidRatio > m_RawMixRatio) {
        // More that is poured in while a rise is pending only moves the target; restarting the
        // clock would hold the level back as long as the stream runs.
        if (!m_RatioToCome) m_TimeFallen = 0.0f;
        m_RatioToCome = liquidRatio;
    } else {
        m_RatioToCome.reset();
        SetMixtureRatio(liquidRatio);
    }
    if (m_UpdateLiquidColors) UpdateLiquidColors(averageTint);
}

// The level begins to rise when the stream arrives, and stays about as far behind.
void DynamicLiquidMixture::OnUpdate() {
    constexpr float Arrived = 0.001f;
    if (!m_RatioToCome) return;
    m_TimeFallen += Time::Delta();
    if (m_TimeFallen < m_RiseDelay) return;
    // Closes a share of the gap each frame: with a delay of 0.5 s and a frame of 0.05 s, a tenth
    // of it. The clamp keeps a long frame from overshooting.
    const float ratio = Lerp(m_RawMixRatio, *m_RatioToCome, Clamp01(Time::Delta() / m_RiseDelay));
    // Such steps never quite arrive, so within 0.001 the exact target is taken and the waiting
    // ends.
    SetMixtureRatio(*m_RatioToCome - ratio > Arrived ? ratio : *std::exchange(m_RatioToCome, std::nullopt));
}

void DynamicLiquidMixture::SetMixtureRatio(float ratio) {
    DynamicMixture::SetMixtureRatio(ratio);
    UpdateLiquidTop(Clamp01(ratio));
    UpdateLiquid();
}

void DynamicLiquidMixture::UpdateLiquid() {
    for (ZuvekSprite* body : {m_LiquidAsset.Get(), m_BackLiquidAsset.Get()})
        ClipBody(body, m_CurrentMixRatio > m_FillLiquidTreshold, *m_LiquidTopObject);
}

void DynamicLiquidMixture::UpdateLiquidTop(float ratio) {
    // At or below the threshold GetPositionAtRatio isn't asked, so the flag that content is
    // pouring out keeps its value and a running stream goes on through the last drops.
    MoveTo(*m_LiquidTopObject,
           m_CurrentMixRatio <= m_FillLiquidTreshold
               ? GetLowestPoint()
               : GetPositionAtRatio(GetShareOfWall(m_CurrentMixRatio, m_FillLiquidTreshold, m_LiquidFullRatio)));
    UpdateLiquidTopAsset(ratio);
}

void DynamicLiquidMixture::UpdateLiquidTopAsset(float) {
    if (!m_LiquidTopAsset) return;
    // A puddle below the threshold narrows instead of sinking: 0.01 with a threshold of 0.05 spans
    // a fifth of the floor.
    const float shareOfWidth =
        m_CurrentMixRatio < m_FillLiquidTreshold ? m_CurrentMixRatio / m_FillLiquidTreshold : 1.0f;
    SpanSurface(*m_LiquidTopObject, m_LiquidTopAsset->GetObject(), *m_LiquidTopAsset, m_BackLiquidTopAsset.Get(),
                shareOfWidth);
}

void DynamicLiquidMixture::UpdateLiquidColors(Color color) {
    for (const ZuvekSprite* sprite :
         {m_LiquidAsset.Get(), m_LiquidTopAsset.Get(), m_BackLiquidAsset.Get(), m_BackLiquidTopAsset.Get()})
        if (sprite) SetColor(sprite->GetMeshRenderer(), color);
    UpdateParticleColors(color);
}

void DynamicLiquidMixture::UpdateParticleColors(Color color) {
    if (m_TransferParticleSystem) m_TransferParticleSystem->SetStartColor(color);
}

void DynamicLiquidMixture::SetColor(Renderer& renderer, Color color) {
    if (Material* material = renderer.GetMaterial()) material->SetColor(color);
}

// --- For each layer

float DynamicLiquidMixture::GetShareOfWall(float ratio, float threshold, float fullRatio) const {
    // The tilt alone adds a full 1 when the pouring wall lies level, so whatever is left has
    // reached the rim by then. With a side angle of 15, a threshold of 0.05 and a full ratio of
    // 0.8, a level of 0.525 stands at 0.4 of the wall when upright, and at 0.6 + 0.4 = 1 when
    // tilted by 45 degrees.
    return GetTilt() / (90.0f - m_BowlSideAngle) + fullRatio * (ratio - threshold) / (1.0f - threshold);
}

void DynamicLiquidMixture::MoveTo(SceneObject& object, Vector2 place) {
    object.GetTransform().SetPosition({place, object.GetTransform().GetPosition().z});
}

void DynamicLiquidMixture::ClipBody(ZuvekSprite* body, bool isFilled, const SceneObject& top) {
    if (!body) return;
    MeshRenderer& renderer = body->GetMeshRenderer();
    renderer.SetEnabled(isFilled);
    // The height is in the world, so the body has to be clipped again each time the top object
    // moves.
    if (Material* material = isFilled ? renderer.GetMaterial() : nullptr)
        material->SetNumber("_PositionMax", top.GetTransform().GetPosition().y);
}

// On the other wall; on the floor when that wall has been lifted out of the liquid; and once the bowl is tipped so far
// that its own wall falls towards the rim, on the way there. None when it has arrived.
std::optional<Vector2> DynamicLiquidMixture::FindOtherEdge(float y) const {
    if (m_UpdatedSegmentsRef.empty() || m_UpdatedSegmentsFacingPath.empty()) return std::nullopt;
    if (const auto x = FindFacingX(y)) return Vector2(*x, y);

    const Vector2 facingRim = m_UpdatedSegmentsFacingPath.front().P1,
                  facingBottom = m_UpdatedSegmentsFacingPath.back().P2;
    // Degrees past the tilt at which the pouring wall lies level; with a side angle of 15 it
    // counts from 75.
    const float excess = GetTilt() - (90.0f - m_BowlSideAngle);
    if (excess <= 0.0f)
        return Vector2(y > facingRim.y ? facingRim.x : GetXAt(Line(GetLowestPoint(), facingBottom), y), y);
    if (excess >= m_ExceedingDegreesToComplete) return std::nullopt;
    // Starts at the other wall's bottom and ends at the pouring rim: 1 degree out of 4 gives 0.75,
    // a quarter of the way.
    return Lerp(m_UpdatedSegmentsRef.front().P1, facingBottom, 1.0f - excess / m_ExceedingDegreesToComplete);
}

void DynamicLiquidMixture::SpanSurface(const SceneObject& top, SceneObject& holder, ZuvekSprite& surface,
                                       ZuvekSprite* back, float shareOfWidth) {
    const Vector2 edge = top.GetTransform().GetPosition().XY();
    const std::optional<Vector2> otherEdge = FindOtherEdge(edge.y);
    for (const ZuvekSprite* sprite : {&surface, back})
        if (sprite) sprite->GetMeshRenderer().SetEnabled(otherEdge.has_value());
    if (!otherEdge) return;
    // Halved because it is divided by the sprite's extent, which is half a width too: edges 3
    // apart and an extent of 0.5 give a scale of 3.
    m_DistanceBetweenEdges = Distance(edge, *otherEdge) * 0.5f;

    Transform& placed = holder.GetTransform();
    float halfWidth = MeasureShown(surface.GetObject()).extents.x; // in the world, while the holder has a scale of 1
    // The sprite's own scale counts only when its parent is stretched. Otherwise it is the very
    // scale that is replaced below.
    if (&holder != &surface.GetObject()) halfWidth *= surface.GetTransform().GetLocalScale().x;
    // The parent's scale multiplies whatever is set on the holder, so it is divided out
    // beforehand.
    if (const SceneObject* parent = holder.GetParent()) halfWidth *= std::abs(parent->GetTransform().GetScale().x);
    const float width = halfWidth > 0.0f ? shareOfWidth * m_DistanceBetweenEdges / halfWidth : 0.0f;
    // Upright the surface keeps its proportions; by the time the pouring wall is level it has
    // thinned to 0.04 of its height.
    const float flatness = Lerp(1.0f, LIQUID_TOP_Y_SCALE_MIN, GetTilt() / (90.0f - m_BowlSideAngle));
    MoveTo(holder, (edge + *otherEdge) * 0.5f);
    placed.SetAngles({});
    placed.SetLocalScale({width, width * flatness, placed.GetLocalScale().z});

    if (!back) return;
    // The back isn't measured but copies the holder's place and local scale, so it fits only if
    // its picture has the same size and its parent the same scale.
    MoveTo(back->GetObject(), placed.GetPosition().XY());
    back->GetTransform().SetAngles({});
    back->GetTransform().SetLocalScale(placed.GetLocalScale());
}
