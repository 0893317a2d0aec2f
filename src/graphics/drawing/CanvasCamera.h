#pragma once
// Draws a canvas's stamps into its texture, at once and only when asked. Owned by its canvas.

#include "engine/graphics/device/Painter.h"
#include "graphics/drawing/Canvas.h"

class CanvasCamera {
public:
    static constexpr const char* DRAWING_BRUSH_SHADER = "Zuvek Studios/Drawing Brushes/Standard";
    static constexpr const char* GLITTER_BRUSH_SHADER = "Zuvek Studios/Drawing Brushes/Highlighted Color";

    explicit CanvasCamera(Canvas& canvas);

    Engine::Material& GetBrushMaterial() const { return *m_BrushMaterial; }
    Engine::Vector2 GetSize() const; // of a stamp, in canvas pixels

    void Clear(Engine::Color color);
    // So many stamps from the start on, evenly; the end gets none.
    void RenderLine(Engine::Vector2 start, Engine::Vector2 end, int stampCount);
    // The same, but it waits to be drawn with the next line.
    void AddLine(Engine::Vector2 start, Engine::Vector2 end, int stampCount);
    void UpdateCanvasRenderTexture();

    void UpdateBrushTexture();
    // These two decide whether stamps are turned, whatever was said before.
    void SetBrushColor(Engine::Color color);
    void SetBrushColor(Engine::Color highlightColor, Engine::Color baseColor, Engine::Color outlineColor);
    void SetBrushMode(Canvas::eBrushMode mode);
    void EnableBrushRotation(bool isRotated) { m_RotateBrush = isRotated; }

private:
    // The graphics driver makes a brush ready when it first stamps; a finger mustn't wait for that.
    void PrepareBrush();
    // A brush that the canvas brought along keeps its own.
    void SwitchShader(const char* from, const char* to);
    void AddStamp(Engine::Vector2 position, Engine::Vector2 size);

    Canvas& m_Canvas;
    std::shared_ptr<Engine::Material> m_BrushMaterial;
    bool m_RotateBrush = false;
    std::vector<Engine::Painter::Vertex> m_Corners; // of the line that is being drawn
};
