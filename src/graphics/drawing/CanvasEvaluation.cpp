#include "graphics/drawing/CanvasEvaluation.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "graphics/drawing/Canvas.h"
#include "graphics/drawing/DrawingHelper.h"

#include <algorithm>

using Engine::Bounds;
using Engine::Value;
using Engine::Vector2;

void CanvasEvaluation::Describe(Engine::Class<CanvasEvaluation>& type) {
    type.Base<Subject>()
        .Field("interval", &CanvasEvaluation::m_Interval)
        .Field("hitPixelStep", &CanvasEvaluation::m_HitPixelStep)
        .Field("completeRatio", &CanvasEvaluation::m_CompleteRatio)
        .Field("canvas", &CanvasEvaluation::m_Canvas)
        .Field("brushWidthApproximation", &CanvasEvaluation::m_BrushWidthApproximation)
        .Field("textureRenderer", &CanvasEvaluation::m_TextureRenderer)
        .Field("textureName", &CanvasEvaluation::m_TextureName)
        .Field("isGeneratePointsAtStart", &CanvasEvaluation::m_IsGeneratePointsAtStart)
        .Field("forceTestHits", &CanvasEvaluation::m_ForceTestHits);
}

void CanvasEvaluation::OnStarted() {
    if (m_IsGeneratePointsAtStart) GenerateReadableTextureCheckpoints();
}

void CanvasEvaluation::OnDestroyed() {
    Subject::OnDestroyed();
    m_Checkpoints.clear();
}

void CanvasEvaluation::CollectMissedPlaces(std::vector<Vector2>& places) const {
    for (const Checkpoint& checkpoint : m_Checkpoints)
        if (!checkpoint->IsHit()) places.push_back(checkpoint->GetPosition());
}

// --- Laying checkpoints

template <class Visit>
void CanvasEvaluation::ForEachGridPoint(const Bounds& bounds, Visit visit) const {
    if (!(m_Interval > 0.0f)) {
        Engine::Log::Error("'{0}': checkpoints need an interval above 0.", GetObject().GetPath());
        return;
    }
    // Both borders count, also when they are a rounding away.
    const Vector2 low = bounds.Min().XY(), size = bounds.Size().XY();
    const int columns = int(size.x / m_Interval + 0.001f) + 1, rows = int(size.y / m_Interval + 0.001f) + 1;
    for (int column = 0; column < columns; ++column)
        for (int row = 0; row < rows; ++row)
            visit(low + Vector2(float(column), float(row)) * m_Interval);
}

CanvasEvaluation::Checkpoint CanvasEvaluation::CreateCheckpoint(Vector2 worldPosition, Vector2 textureCoord) {
    return std::make_unique<CanvasEvaluationCheckpoint>(worldPosition);
}

void CanvasEvaluation::AddCheckpoint(Vector2 worldPosition, Vector2 textureCoord) {
    m_Checkpoints.push_back(CreateCheckpoint(worldPosition, textureCoord));
    if (!m_ForcedEvaluationCheckpointPointID.empty())
        m_Checkpoints.back()->SetHit(true, m_ForcedEvaluationCheckpointPointID);
}

void CanvasEvaluation::RemoveCheckpoints(size_t from) {
    for (size_t i = from; i < m_Checkpoints.size(); ++i)
        if (m_Checkpoints[i]->IsHit()) m_HitCount = std::max(m_HitCount - 1, 0);
    m_Checkpoints.resize(from);
}

void CanvasEvaluation::GenerateReadableTextureCheckpoints() {
    GenerateReadableTextureCheckpoints(m_TextureRenderer.Get(), m_TextureName, false, true);
}

void CanvasEvaluation::GenerateReadableTextureCheckpoints(Engine::Renderer* objectRenderer,
                                                          std::string_view textureName, bool ignoreTiling,
                                                          bool deleteOldPoints) {
    if (deleteOldPoints) RemoveCheckpoints(0);
    const size_t oldCount = m_Checkpoints.size();
    size_t reusedCount = 0;
    const auto material = objectRenderer ? objectRenderer->GetSharedMaterial() : nullptr;
    if (const auto texture = material ? material->GetTexture(textureName) : nullptr) {
        const Engine::Image image = texture->ReadImage();
        const Vector2 scale = ignoreTiling ? Vector2(1, 1) : material->GetTextureScale(textureName);
        ForEachGridPoint(objectRenderer->GetBounds(), [&](Vector2 place) {
            bool isInside;
            const Vector2 texel = DrawingHelper::WorldPositionToTexturePosition(place, *objectRenderer,
                                                                                texture->GetSize(), scale, isInside);
            if (!IsValidTexturePixel(image.GetPixel(int(texel.x), int(texel.y)))) return;
            if (reusedCount < oldCount)
                m_Checkpoints[reusedCount++]->SetPosition(place);
            else
                AddCheckpoint(place, texel);
        });
    }
    if (reusedCount < oldCount) RemoveCheckpoints(reusedCount);
}

void CanvasEvaluation::GenerateCheckpoints() {
    RemoveCheckpoints(0);
    for (const auto* box : GetComponentsInChildren<Engine::BoxCollider>(Engine::Inactive::Included))
        ForEachGridPoint(box->GetBounds(), [this](Vector2 place) { AddCheckpoint(place); });
}

void CanvasEvaluation::GenerateDynamicCheckpoints(Engine::SceneObject& source, int layer) {
    RemoveCheckpoints(0);
    for (const auto* renderer : source.GetComponentsInChildren<Engine::Renderer>(Engine::Inactive::LeftOut)) {
        if (layer != -1 && renderer->GetObject().GetLayer() != layer) continue;
        ForEachGridPoint(renderer->GetBounds(), [this](Vector2 place) {
            constexpr float least = MIN_DISTANCE_BETWEEN_CHECKPOINTS * MIN_DISTANCE_BETWEEN_CHECKPOINTS;
            const bool isTaken = std::any_of(m_Checkpoints.begin(), m_Checkpoints.end(),
                                             [&](const Checkpoint& one) { return one->IsWithin(place, least); });
            if (!isTaken) AddCheckpoint(place);
        });
    }
}

void CanvasEvaluation::SetForcedEvaluationCheckpointPointID(std::string pointID) {
    m_ForcedEvaluationCheckpointPointID = std::move(pointID);
    if (m_ForcedEvaluationCheckpointPointID.empty()) return;
    for (const Checkpoint& checkpoint : m_Checkpoints)
        checkpoint->SetHit(true, m_ForcedEvaluationCheckpointPointID);
}

// --- Strokes

float CanvasEvaluation::CalculateBrushWidth() const {
    const Engine::Renderer* renderer = m_Canvas ? m_Canvas->GetRenderer() : nullptr;
    const auto brush = m_Canvas ? m_Canvas->GetBrushTexture() : nullptr;
    const auto painted = m_Canvas ? m_Canvas->GetCanvasTexture() : nullptr;
    if (!renderer || !brush || !painted) return 0.0f;
    return m_Canvas->GetBrushScale() * float(brush->GetWidth()) * renderer->GetBounds().Size().x /
           (m_Canvas->GetTextureScale().x * float(painted->GetWidth()));
}

float CanvasEvaluation::GetSquareBrushRadius() const {
    const float radius = CalculateBrushWidth() * 0.5f * m_BrushWidthApproximation;
    return radius * radius;
}

bool CanvasEvaluation::IsInReach(Vector2 place) const {
    // What lies between four points, or at the rim beside them, is up to half their square's diagonal away.
    const float reach = std::sqrt(GetSquareBrushRadius()) + 0.71f * m_Interval;
    return m_Checkpoints.empty() || std::ranges::any_of(m_Checkpoints, [&](const Checkpoint& one) {
               return one->IsWithin(place, reach * reach);
           });
}

template <class Visit>
void CanvasEvaluation::ForEachSample(Vector2 start, Vector2 end, Visit visit) const {
    const int count = std::max(int(std::ceil(Distance(start, end) / std::max(m_HitPixelStep, 1.0f))), 1);
    for (int i = 0; i < count; ++i)
        visit(start + (end - start) * (float(i) / float(count)));
}

bool CanvasEvaluation::IsCheckpointHit(CanvasEvaluationCheckpoint& checkpoint, Vector2 hitPosition,
                                       float squareMagnitudeBrushRadius, const Value& pointID) {
    return checkpoint.TestHit(hitPosition, squareMagnitudeBrushRadius, pointID);
}

bool CanvasEvaluation::TestHits(Vector2 start, Vector2 end, const Value& pointID) {
    if (m_IsCompleted && !m_ForceTestHits) return false;
    const float radius = GetSquareBrushRadius();
    bool isAnyHit = false;
    ForEachSample(start, end, [&](Vector2 place) {
        for (const Checkpoint& checkpoint : m_Checkpoints) {
            const bool wasHit = checkpoint->IsHit();
            if (wasHit && pointID.IsNone()) continue;
            if (!IsCheckpointHit(*checkpoint, place, radius, pointID)) continue;
            isAnyHit = true;
            if (!wasHit) ++m_HitCount;
        }
    });
    UpdatePercentage();
    return isAnyHit;
}

bool CanvasEvaluation::ReverseHits(Vector2 start, Vector2 end, const Value& pointID) {
    const float radius = GetSquareBrushRadius();
    bool isAnyInBrush = false;
    ForEachSample(start, end, [&](Vector2 place) {
        for (const Checkpoint& checkpoint : m_Checkpoints) {
            if (!checkpoint->IsHit() && pointID.IsNone()) continue;
            if (!checkpoint->IsWithin(place, radius)) continue;
            isAnyInBrush = true;
            if (!checkpoint->IsHit()) continue;
            checkpoint->SetHit(false, pointID);
            --m_HitCount;
        }
    });
    UpdatePercentage();
    return isAnyInBrush;
}

void CanvasEvaluation::SetHits(const Value& pointID) {
    for (const Checkpoint& checkpoint : m_Checkpoints) {
        if (!IsCheckpointAValidHit(*checkpoint)) continue;
        if (!checkpoint->IsHit()) ++m_HitCount;
        checkpoint->SetHit(true, pointID);
    }
    UpdatePercentage();
}

void CanvasEvaluation::UpdatePercentage() {
    const float ratio = m_Checkpoints.empty() ? 0.0f : float(m_HitCount) / float(m_Checkpoints.size());
    m_Percentage = ratio > 0.0f ? Engine::Clamp01(ratio / m_CompleteRatio) : 0.0f;
    if (!m_Checkpoints.empty() && ratio >= m_CompleteRatio) m_IsCompleted = true;
    NotifyObservers(nullptr);
}

void CanvasEvaluation::Reset() {
    m_IsCompleted = false;
    m_Percentage = 0.0f;
    m_HitCount = 0;
    for (const Checkpoint& checkpoint : m_Checkpoints)
        checkpoint->Reset();
}

// --- Ids

CanvasEvaluation::PointValues CanvasEvaluation::GetPointValues() const {
    PointValues values;
    if (m_Checkpoints.empty()) return {{m_ForcedEvaluationCheckpointPointID, 1.0f}};
    const float share = 1.0f / float(m_Checkpoints.size());
    for (const Checkpoint& checkpoint : m_Checkpoints) {
        const Value& id = checkpoint->GetPointID();
        if (id.IsNone()) continue;
        auto known = std::find_if(values.begin(), values.end(), [&](const auto& value) { return value.first == id; });
        if (known == values.end()) known = values.insert(known, {id, 0.0f});
        known->second += 1.0f;
    }
    for (auto& value : values)
        value.second *= share;
    return values;
}

// The first of those with the largest share.
static std::pair<Value, float> FindHighest(const CanvasEvaluation::PointValues& values) {
    std::pair<Value, float> highest;
    for (const auto& value : values)
        if (value.second > highest.second) highest = value;
    return highest;
}

Value CanvasEvaluation::GetHighestPointValue() const {
    return FindHighest(GetPointValues()).first;
}
float CanvasEvaluation::GetHighestPointValuePercent() const {
    return FindHighest(GetPointValues()).second;
}
