#pragma once
// A colouring picture: a map tells by its green which zone each pixel belongs to, and a stroke stays in the zone in
// which it began. Its custom brush needs the shader "Zuvek Studios/Drawing Brushes/Zones".

#include "graphics/drawing/TouchableCanvas.h"

namespace Engine {
class Image;
class Shader;
} // namespace Engine

class ZoneCanvas : public TouchableCanvas {
public:
    static constexpr const char* ZONE_BRUSH_SHADER_NAME = "Zuvek Studios/Drawing Brushes/Zones";
    static constexpr const char* ZONE_BRUSH_PROPERTY_WIDTH = "_TexWidth";
    static constexpr const char* ZONE_BRUSH_PROPERTY_HEIGHT = "_TexHeight";
    static constexpr const char* ZONE_BRUSH_PROPERTY_CURRENT = "_CurrentZone";
    static constexpr const char* PROPERTY_SOURCE_TEXTURE = "_SrcTex";

    static void Describe(Engine::Class<ZoneCanvas>& type);
    ZoneCanvas();
    ~ZoneCanvas() override;

    // As large as the canvas's own texture.
    void SetDrawingZones(std::shared_ptr<Engine::Texture> zones);
    float GetCurrentZoneGreenValue() const { return m_CurrentZoneGreenValue; }
    // What is painted from now on stays in this zone.
    void SelectZone(float greenValue);

    void ApplyCanvasProperties(const Canvas& originalCanvas) override;

protected:
    void OnCreated() override;
    void OnStrokeBegan(Engine::Vector2 position) override;

private:
    void GiveZonesToBrush();

    std::shared_ptr<Engine::Texture> m_Zones;
    std::unique_ptr<Engine::Image> m_ZoneImage;    // what the map holds
    Engine::Ref<Engine::Renderer> m_ZonesRenderer; // shows their outlines
    std::shared_ptr<Engine::Shader> m_OutlineShader;
    float m_CurrentZoneGreenValue = 0.0f;
};
