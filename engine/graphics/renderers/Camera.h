#pragma once
// Draws what its layers show, into the picture that all cameras share or into a texture of its own.
// Cameras draw in the order of their depth; each one starts by clearing its part of the picture, or leaves it as it
// was.

#include "engine/base/Math.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Engine {

class Material;
class RenderTexture;

// Nothing hides by its depth alone, so that clearing the depth leaves the picture as it is, too.
enum class Clearing { Color, Depth, Nothing };
inline EnumMembers MembersOf(Clearing) {
    return {{"Color", int(Clearing::Color)}, {"Depth", int(Clearing::Depth)}, {"Nothing", int(Clearing::Nothing)}};
}

class Camera : public Component {
public:
    static void Describe(Class<Camera>& type);

    // Those that are switched on, in the order in which they draw.
    static const std::vector<Camera*>& GetAll();
    // For the frame loop.
    static void RenderAll();

    // Draws at once, also while it is switched off.
    void Render();
    // What it sees of these layers, without particles, in another picture. For itself nothing changes.
    void DrawStill(RenderTexture& target, uint32_t layers, Color background) const;
    // Draws its picture anew through the material, which gets it as its main texture. For after it has drawn.
    void Filter(Material& material);

    bool IsOrthographic() const { return m_IsOrthographic; }
    void SetOrthographic(bool isOrthographic) { m_IsOrthographic = isOrthographic; }
    // Half the height that it sees.
    float GetOrthographicSize() const { return m_OrthographicSize; }
    void SetOrthographicSize(float size) { m_OrthographicSize = size; }
    float GetFieldOfView() const { return m_FieldOfView; } // from bottom to top, in degrees
    void SetFieldOfView(float degrees) { m_FieldOfView = degrees; }
    float GetNearest() const { return m_Nearest; }
    float GetFarthest() const { return m_Farthest; }

    // Width by height of what it sees: that of its part of the picture until it is set; 0 goes back to that.
    float GetAspect() const;
    void SetAspect(float aspect) { m_Aspect = aspect; }
    // Its part of the picture, which is 1 wide and high.
    Rect GetViewport() const { return m_Viewport; }
    void SetViewport(Rect viewport) { m_Viewport = viewport; }
    // The same in pixels.
    Rect GetPixelRect() const;
    // How many pixels a world unit has.
    float GetPixelsPerUnit() const;

    float GetDepth() const { return m_Depth; }
    void SetDepth(float depth) { m_Depth = depth; }
    Clearing GetClearing() const { return m_Clearing; }
    void SetClearing(Clearing clearing) { m_Clearing = clearing; }
    Color GetBackgroundColor() const { return m_BackgroundColor; }
    void SetBackgroundColor(Color color) { m_BackgroundColor = color; }
    // One bit for each layer that it draws.
    uint32_t GetCullingMask() const { return m_CullingMask; }
    void SetCullingMask(uint32_t mask) { m_CullingMask = mask; }
    const std::shared_ptr<RenderTexture>& GetTargetTexture() const { return m_TargetTexture; }
    void SetTargetTexture(std::shared_ptr<RenderTexture> texture) { m_TargetTexture = std::move(texture); }

    // Pixels from the lower left; z is the distance from the camera, along its view.
    Vector3 ScreenToWorld(Vector3 pixel) const;
    Vector3 WorldToScreen(Vector3 point) const;
    // The same with (0, 0) and (1, 1) as the corners of what it sees.
    Vector3 ViewportToWorld(Vector3 place) const;
    Vector3 WorldToViewport(Vector3 point) const;
    Ray ScreenToRay(Vector2 pixel) const;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct View {
        Vector3 position, right, up, forward;
        float halfWidth, halfHeight; // at distance 1, if it isn't orthographic
    };
    View GetView() const;
    Vector2 GetTargetSize() const;
    void GetViewProjection(const View& view, float (&columns)[16]) const;
    void Clear(RenderTexture& target, Rect pixels) const;
    void DrawRenderers(const View& view, uint32_t layers, bool withParticles = true) const;
    std::vector<std::string> GetLayers() const; // "GUI", or "!GUI" for all but that one
    void SetLayers(std::vector<std::string> names);

    bool m_IsOrthographic = true;
    float m_OrthographicSize = 384.0f;
    float m_FieldOfView = 60.0f;
    float m_Nearest = 10.0f, m_Farthest = 200.0f;
    float m_Aspect = 0.0f;
    Rect m_Viewport = {0, 0, 1, 1};
    float m_Depth = 0.0f;
    Clearing m_Clearing = Clearing::Color;
    Color m_BackgroundColor = Color::Black;
    uint32_t m_CullingMask = ~0u;
    std::shared_ptr<RenderTexture> m_TargetTexture;
};

} // namespace Engine
