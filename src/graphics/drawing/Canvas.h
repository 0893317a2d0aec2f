#pragma once
// A surface to paint on: it stamps a brush along lines into a texture of its own, which a renderer shows.
// Owned by its scene object. Places on it are pixels from its lower left corner. Colours are plain; in the texture they
// are multiplied by their alpha.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"
#include "engine/data/FieldType.h"

#include <memory>
#include <span>
#include <string>

namespace Engine {
class Camera;
class Material;
class Renderer;
class RenderTexture;
class Texture;
} // namespace Engine

class CanvasCamera;

class Canvas : public SubjectObserver {
public:
    enum class eBrushMode { BLEND, ERASE };

    static constexpr float BEZIER_EXTRAPOLATION_RATIO = 0.5f, CONTROL_POINT_LERP_RATIO = 0.5f;
    static constexpr float AVERAGE_BEZIER_SEGMENT_LENGTH = 10.0f, MIN_DIRECTION_DISTANCE = 2.0f;

    static void Describe(Engine::Class<Canvas>& type);
    static std::shared_ptr<Engine::RenderTexture> CreateCanvasTexture(int width, int height);
    Canvas();
    ~Canvas() override;

    Engine::Renderer* GetRenderer() const { return m_Renderer.Get(); }
    // Its own, unless it was given another, which is cleared then.
    const std::shared_ptr<Engine::RenderTexture>& GetCanvasTexture() const { return m_RenderTexture; }
    void SetCanvasTexture(std::shared_ptr<Engine::RenderTexture> texture);
    // A copy of what is painted now. None before the canvas was created.
    std::shared_ptr<Engine::Texture> GetTexture2D() const;

    const std::shared_ptr<Engine::Texture>& GetBrushTexture() const { return m_BrushTexture; }
    void SetBrushTexture(std::shared_ptr<Engine::Texture> texture);
    float GetBrushScale() const { return m_BrushScale; } // canvas pixels for each pixel of the brush
    void SetBrushScale(float scale) { m_BrushScale = scale; }
    Engine::Color GetBrushColor() const { return m_BrushColor; }
    void SetBrushColor(Engine::Color color);
    // Glitter, whose stamps are turned every way. A plain colour ends it.
    void SetBrushColor(Engine::Color highlightColor, Engine::Color baseColor, Engine::Color outlineColor);
    void SwitchBrushMode(eBrushMode mode);
    void EnableBrushRotation(bool isRotated);
    const std::shared_ptr<Engine::Material>& GetCustomBrush() const { return m_CustomBrush; }
    // What it stamps with. None before the canvas was created.
    Engine::Material* GetBrushMaterial() const;

    Engine::Color GetCanvasColor() const { return m_CanvasColor; }
    virtual void Clear(); // with the canvas's own colour
    virtual void Clear(Engine::Color color);
    // The start is stamped, the end is left to the line that goes on from there; a point is stamped once.
    virtual void RenderLine(Engine::Vector2 start, Engine::Vector2 end);
    // Lines from point to point and the last point itself, all in one call of the device. They bypass RenderLine.
    void RenderPath(std::span<const Engine::Vector2> points);
    // A stroke whose corners are round. The directions are kept from line to line, each stroke with two of its own.
    virtual void RenderSmoothLine(Engine::Vector2 start, Engine::Vector2 end);
    virtual void RenderSmoothLine(Engine::Vector2 start, Engine::Vector2 end, Engine::Vector2& bezierLastDirection,
                                  Engine::Vector2& lastDirection);
    void ResetRenderSmoothLine() { ResetRenderSmoothLine(m_BezierLastDirection, m_LastDirection); }
    static void ResetRenderSmoothLine(Engine::Vector2& bezierLastDirection, Engine::Vector2& lastDirection) {
        bezierLastDirection = lastDirection = {};
    }

    // The nearest pixel of the canvas, and whether the place lies on it at all.
    Engine::Vector2 WorldPositionToTexturePosition(Engine::Vector3 worldPosition, bool& isInsideTexture) const;
    // How often the renderer repeats it; below 1 it shows only a part.
    Engine::Vector2 GetTextureScale() const;
    // As large and shown in the same way as the other one, and clear.
    virtual void ApplyCanvasProperties(const Canvas& originalCanvas);

protected:
    void OnCreated() override; // a subclass with a texture of its own sets it first
    void OnDestroyed() override;

    Engine::Ref<Engine::Renderer> m_Renderer;
    bool m_CreateCanvasTexture = true;
    int m_CanvasSize = 512; // pixels from left to right
    int m_Height = 0;       // 0: as high as wide
    Engine::Color m_CanvasColor;
    bool m_UseSmoothLine = true;

private:
    friend class CanvasCamera;

    int CountStamps(Engine::Vector2 start, Engine::Vector2 end) const;

    std::string m_TexturePropertyName = "_MainTex"; // where the renderer's material gets the canvas
    eBrushMode m_BrushMode = eBrushMode::BLEND;
    std::shared_ptr<Engine::Texture> m_BrushTexture;
    Engine::Color m_BrushColor{1.0f, 0.0f, 0.0f};
    float m_BrushScale = 1.0f;
    int m_BrushPixelStep = 3; // between two stamps
    std::shared_ptr<Engine::Material> m_CustomBrush;
    bool m_RotateBrush = false;

    std::shared_ptr<Engine::RenderTexture> m_RenderTexture;
    std::unique_ptr<CanvasCamera> m_CanvasCamera;
    Engine::Vector2 m_BezierLastDirection, m_LastDirection;
};

inline Engine::EnumMembers MembersOf(Canvas::eBrushMode) {
    return {{"BLEND", int(Canvas::eBrushMode::BLEND)}, {"ERASE", int(Canvas::eBrushMode::ERASE)}};
}
