/*
 * Lets a checkpoint be hit only while the canvas has the checkpoint's own zone selected. As
 * checkpoints are created, each gets the green value of the zone map at its place, and the
 * distinct values are gathered in a list, which the autofill later goes through. When a hit is
 * tested, the checkpoint's value is compared with the canvas's current one before the base class
 * measures anything.
 */
#include "graphics/drawing/ZoneCanvasEvaluation.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "graphics/drawing/ZoneCanvas.h"

#include <algorithm>

using Engine::Vector2;

namespace {

class ZoneCanvasEvaluationCheckpoint final : public CanvasEvaluationCheckpoint {
public:
    ZoneCanvasEvaluationCheckpoint(Vector2 position, float zoneGreenValue)
        : CanvasEvaluationCheckpoint(position), m_ZoneGreenValue(zoneGreenValue) {}
    const float m_ZoneGreenValue;
};

} // namespace

void ZoneCanvasEvaluation::Describe(Engine::Class<ZoneCanvasEvaluation>& type) {
    type.Base<CanvasEvaluation>();
}

ZoneCanvasEvaluation::ZoneCanvasEvaluation() = default;
ZoneCanvasEvaluation::~ZoneCanvasEvaluation() = default;

ZoneCanvas* ZoneCanvasEvaluation::GetZoneCanvas() const {
    return dynamic_cast<ZoneCanvas*>(GetCanvas());
}

const Engine::Image* ZoneCanvasEvaluation::GetZoneImage() {
    // The map is read once and then kept. While the renderer, its material or the texture is
    // missing, the result is null and the next call tries again.
    if (!m_ZoneImage && m_TextureRenderer && m_TextureRenderer->GetSharedMaterial())
        if (const auto zones = m_TextureRenderer->GetSharedMaterial()->GetTexture(m_TextureName))
            m_ZoneImage = std::make_unique<Engine::Image>(zones->ReadImage());
    return m_ZoneImage.get();
}

void ZoneCanvasEvaluation::GenerateCheckpoints() {
    // Emptied before the base class starts, because CreateCheckpoint fills the list anew; emptying
    // it afterwards would lose the values just found.
    m_AllZoneGreenValues.clear();
    CanvasEvaluation::GenerateCheckpoints();
}
void ZoneCanvasEvaluation::GenerateReadableTextureCheckpoints(Engine::Renderer* objectRenderer,
                                                              std::string_view textureName, bool ignoreTiling,
                                                              bool deleteOldPoints) {
    m_AllZoneGreenValues.clear();
    CanvasEvaluation::GenerateReadableTextureCheckpoints(objectRenderer, textureName, ignoreTiling, deleteOldPoints);
}
void ZoneCanvasEvaluation::GenerateDynamicCheckpoints(Engine::SceneObject& source, int layer) {
    m_AllZoneGreenValues.clear();
    CanvasEvaluation::GenerateDynamicCheckpoints(source, layer);
}

CanvasEvaluation::Checkpoint ZoneCanvasEvaluation::CreateCheckpoint(Vector2 worldPosition, Vector2 textureCoord) {
    const Engine::Image* zones = GetZoneImage();
    // A plain checkpoint carries no zone, and IsCheckpointAValidHit lets it pass whichever zone is
    // selected.
    if (!zones) return CanvasEvaluation::CreateCheckpoint(worldPosition, textureCoord);
    const float green = zones->GetPixel(int(textureCoord.x), int(textureCoord.y)).g;
    // Values are compared exactly and kept in the order found: greens of 0.5, 0.25 and 0.5 give
    // the list 0.5, 0.25, so the autofill sweeps each zone once.
    if (std::find(m_AllZoneGreenValues.begin(), m_AllZoneGreenValues.end(), green) == m_AllZoneGreenValues.end())
        m_AllZoneGreenValues.push_back(green);
    return std::make_unique<ZoneCanvasEvaluationCheckpoint>(worldPosition, green);
}

bool ZoneCanvasEvaluation::IsCheckpointAValidHit(const CanvasEvaluationCheckpoint& checkpoint) const {
    const ZoneCanvas* canvas = GetZoneCanvas();
    const auto* zoned = dynamic_cast<const ZoneCanvasEvaluationCheckpoint*>(&checkpoint);
    // With a checkpoint of 0.25 and a current zone of 0.75 the difference is 0.5, and the hit
    // counts only if that is below the epsilon.
    return !canvas || !zoned ||
           std::abs(zoned->m_ZoneGreenValue - canvas->GetCurrentZoneGreenValue()) < ZONE_GREEN_VALUE_EPSILON;
}

bool ZoneCanvasEvaluation::IsCheckpointHit(CanvasEvaluationCheckpoint& checkpoint, Vector2 hitPosition,
                                           float squareMagnitudeBrushRadius, const Engine::Value& pointID) {
    // The zone is tested first, so a checkpoint of another zone never reaches the base class,
    // which receives it open to change.
    return IsCheckpointAValidHit(checkpoint) &&
           CanvasEvaluation::IsCheckpointHit(checkpoint, hitPosition, squareMagnitudeBrushRadius, pointID);
}
