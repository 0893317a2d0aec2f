#pragma once
// Knows how much of a thing the player has painted, without ever looking at the picture: it lays checkpoints over the
// thing, and each stroke that it is told of marks those under the brush. Its observers are told after every stroke.

#include "core/observers/Subject.h"
#include "engine/base/Math.h"
#include "engine/base/Value.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Renderer;
}

class Canvas;

// A place of the world. It may carry an id, such as the colour that was painted there last.
class CanvasEvaluationCheckpoint {
public:
    explicit CanvasEvaluationCheckpoint(Engine::Vector2 position) : m_Position(position) {}
    virtual ~CanvasEvaluationCheckpoint() = default;

    Engine::Vector2 GetPosition() const { return m_Position; }
    void SetPosition(Engine::Vector2 position) { m_Position = position; }
    bool IsHit() const { return m_IsHit; }
    const Engine::Value& GetPointID() const { return m_PointID; }

    void SetHit(bool isHit, const Engine::Value& pointID) {
        m_IsHit = isHit;
        m_PointID = pointID;
    }
    bool IsWithin(Engine::Vector2 place, float squareMagnitudeRadius) const {
        return (m_Position - place).SquareLength() <= squareMagnitudeRadius;
    }
    // Whether it is hit now, by this or before.
    bool TestHit(Engine::Vector2 hitPosition, float squareMagnitudeRadius, const Engine::Value& pointID) {
        if (IsWithin(hitPosition, squareMagnitudeRadius)) SetHit(true, pointID);
        return m_IsHit;
    }
    void Reset() { m_IsHit = false; }

private:
    Engine::Vector2 m_Position;
    bool m_IsHit = false;
    Engine::Value m_PointID;
};

class CanvasEvaluation : public Subject {
public:
    static constexpr float MIN_DISTANCE_BETWEEN_CHECKPOINTS = 6.0f;
    using PointValues = std::vector<std::pair<Engine::Value, float>>; // in the order in which the ids were first met

    static void Describe(Engine::Class<CanvasEvaluation>& type);

    // Of what it takes to complete the painting, at most 1.
    float GetPercentage() const { return m_Percentage; }
    // Stays true, whatever is erased, until it is reset.
    bool IsCompleted() const { return m_IsCompleted; }
    float GetCompleteRatio() const { return m_CompleteRatio; }
    void SetCompleteRatio(float ratio) { m_CompleteRatio = ratio; }
    int GetCheckPointCount() const { return int(m_Checkpoints.size()); }
    bool CheckpointsHaveBeenGenerated() const { return !m_Checkpoints.empty(); }
    int GetHitCount() const { return m_HitCount; }
    // Whether the brush reaches the thing if it is held there. While there are no points, nobody knows better.
    bool IsInReach(Engine::Vector2 place) const;
    // Adds the places of the points that aren't hit.
    void CollectMissedPlaces(std::vector<Engine::Vector2>& places) const;
    Canvas* GetCanvas() const { return m_Canvas.Get(); }
    // Whether strokes still count once it is completed.
    bool IsForcingTestHits() const { return m_ForceTestHits; }
    void SetForceTestHits(bool isForced) { m_ForceTestHits = isForced; }
    // Marks all points, also those to come, without counting them. Empty: none.
    const std::string& GetForcedEvaluationCheckpointPointID() const { return m_ForcedEvaluationCheckpointPointID; }
    void SetForcedEvaluationCheckpointPointID(std::string pointID);

    // Over the box colliders at and below its object.
    virtual void GenerateCheckpoints();
    // Where the picture isn't clear. Old points may be moved to the new places, and keep what they know.
    void GenerateReadableTextureCheckpoints();
    virtual void GenerateReadableTextureCheckpoints(Engine::Renderer* objectRenderer, std::string_view textureName,
                                                    bool ignoreTiling, bool deleteOldPoints);
    // Over what is shown at and below the source, on this layer or on any (-1).
    virtual void GenerateDynamicCheckpoints(Engine::SceneObject& source, int layer);

    // A stroke in the world. With an id, points that are hit already take it too. Whether any point was hit.
    virtual bool TestHits(Engine::Vector2 start, Engine::Vector2 end, const Engine::Value& pointID = {});
    virtual bool ReverseHits(Engine::Vector2 start, Engine::Vector2 end, const Engine::Value& pointID = {});
    virtual void SetHits(const Engine::Value& pointID = {}); // all
    void UpdatePercentage();
    // The ids stay.
    virtual void Reset();

    // The share of all points that bears each id.
    virtual PointValues GetPointValues() const;
    virtual Engine::Value GetHighestPointValue() const;
    virtual float GetHighestPointValuePercent() const;

protected:
    using Checkpoint = std::unique_ptr<CanvasEvaluationCheckpoint>;

    void OnStarted() override;
    void OnDestroyed() override;

    virtual bool IsValidTexturePixel(Engine::Color pixel) const { return pixel.a > 0.0f; }
    virtual Checkpoint CreateCheckpoint(Engine::Vector2 worldPosition, Engine::Vector2 textureCoord);
    virtual bool IsCheckpointAValidHit(const CanvasEvaluationCheckpoint& checkpoint) const { return true; }
    virtual bool IsCheckpointHit(CanvasEvaluationCheckpoint& checkpoint, Engine::Vector2 hitPosition,
                                 float squareMagnitudeBrushRadius, const Engine::Value& pointID);
    virtual float CalculateBrushWidth() const; // in the world

    Engine::Ref<Canvas> m_Canvas;
    Engine::Ref<Engine::Renderer> m_TextureRenderer;
    std::string m_TextureName = "_MainTex";

private:
    template <class Visit>
    void ForEachGridPoint(const Engine::Bounds& bounds, Visit visit) const;
    // The places along a stroke at which the brush is held; the end belongs to the next one.
    template <class Visit>
    void ForEachSample(Engine::Vector2 start, Engine::Vector2 end, Visit visit) const;
    void AddCheckpoint(Engine::Vector2 worldPosition, Engine::Vector2 textureCoord = {});
    void RemoveCheckpoints(size_t from);
    float GetSquareBrushRadius() const;

    float m_Interval = 10.0f;     // between checkpoints
    float m_HitPixelStep = 10.0f; // between the samples of a stroke
    float m_CompleteRatio = 0.8f;
    float m_BrushWidthApproximation = 1.0f;
    bool m_IsGeneratePointsAtStart = true;
    bool m_ForceTestHits = false;
    std::string m_ForcedEvaluationCheckpointPointID;

    std::vector<Checkpoint> m_Checkpoints;
    bool m_IsCompleted = false;
    float m_Percentage = 0.0f;
    int m_HitCount = 0;
};
