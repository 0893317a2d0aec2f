#pragma once
// The evaluation of a colouring picture: a stroke counts only in the zone in which it began.

#include "graphics/drawing/CanvasEvaluation.h"

namespace Engine {
class Image;
class Texture;
} // namespace Engine

class ZoneCanvas;

class ZoneCanvasEvaluation : public CanvasEvaluation {
public:
    static constexpr float ZONE_GREEN_VALUE_EPSILON = 0.0038f;

    static void Describe(Engine::Class<ZoneCanvasEvaluation>& type);
    ZoneCanvasEvaluation();
    ~ZoneCanvasEvaluation() override;

    // Every zone that has a checkpoint, in the order in which they were met.
    const std::vector<float>& GetAllZoneGreenValues() const { return m_AllZoneGreenValues; }
    ZoneCanvas* GetZoneCanvas() const; // none if it belongs to a plain canvas

    using CanvasEvaluation::GenerateReadableTextureCheckpoints;
    void GenerateCheckpoints() override;
    void GenerateReadableTextureCheckpoints(Engine::Renderer* objectRenderer, std::string_view textureName,
                                            bool ignoreTiling, bool deleteOldPoints) override;
    void GenerateDynamicCheckpoints(Engine::SceneObject& source, int layer) override;

protected:
    bool IsValidTexturePixel(Engine::Color pixel) const override { return pixel.g > 0.0f && pixel.a > 0.0f; }
    Checkpoint CreateCheckpoint(Engine::Vector2 worldPosition, Engine::Vector2 textureCoord) override;
    bool IsCheckpointAValidHit(const CanvasEvaluationCheckpoint& checkpoint) const override;
    bool IsCheckpointHit(CanvasEvaluationCheckpoint& checkpoint, Engine::Vector2 hitPosition,
                         float squareMagnitudeBrushRadius, const Engine::Value& pointID) override;

private:
    // None without a map.
    const Engine::Image* GetZoneImage();

    std::unique_ptr<Engine::Image> m_ZoneImage;
    std::vector<float> m_AllZoneGreenValues;
};
