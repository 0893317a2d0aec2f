/*
 * Keeps a list of the cameras that are switched on and draws what each one sees. RenderAll takes
 * them by depth; Render picks the target, clears its part, sets the viewport and goes on to
 * DrawRenderers, which gathers the renderers, sorts them from far to near and lets them draw
 * between the painter's Begin and Finish. Drawing and the conversions between pixels and world
 * both start from GetView, so that they agree. The working lists are shared by all cameras, so a
 * renderer's Draw must not make another camera draw.
 */
#include "engine/graphics/renderers/Camera.h"

#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"

#include <GLES3/gl3.h>

#include <algorithm>

namespace Engine {

namespace {

Static<std::vector<Camera*>> s_All;

// What one camera is about to draw. Kept from frame to frame so that it needs no new memory.
struct Seen {
    int64_t distance;
    size_t order;
    Renderer* renderer;
};
Static<std::vector<Seen>> s_Seen;
Static<std::vector<Camera*>> s_Drawing;

} // namespace

// Layers pass through GetLayers and SetLayers, so that data holds their names instead of bits.
void Camera::Describe(Class<Camera>& type) {
    type.Field("orthographic", &Camera::m_IsOrthographic)
        .Field("orthographicSize", &Camera::m_OrthographicSize)
        .Field("fieldOfView", &Camera::m_FieldOfView)
        .Field("nearest", &Camera::m_Nearest)
        .Field("farthest", &Camera::m_Farthest)
        .Field("aspect", &Camera::m_Aspect)
        .Field("viewport", &Camera::m_Viewport)
        .Field("depth", &Camera::m_Depth)
        .Field("clearing", &Camera::m_Clearing)
        .Field("backgroundColor", &Camera::m_BackgroundColor)
        .Property("layers", &Camera::GetLayers, &Camera::SetLayers);
}

const std::vector<Camera*>& Camera::GetAll() {
    auto isLower = [](const Camera* a, const Camera* b) { return a->m_Depth < b->m_Depth; };
    // SetDepth tells nobody, so the order is checked on each call. Cameras of equal depth stay in
    // the order in which they were switched on: depths 0, 0, -1 become -1, 0, 0. The result is the
    // live list, which OnEnabled and OnDisabled change.
    if (!std::is_sorted(s_All->begin(), s_All->end(), isLower)) std::stable_sort(s_All->begin(), s_All->end(), isLower);
    return *s_All;
}

void Camera::RenderAll() {
    *s_Drawing = GetAll(); // hooks may switch cameras on and off
    // The check comes right before each turn, so a camera that an earlier one's hook switched off
    // is skipped, while one switched on meanwhile waits for the next call.
    for (Camera* camera : *s_Drawing)
        if (camera->IsActiveAndEnabled() && (camera->m_TargetTexture || Picture::IsWanted())) camera->Render();
}

void Camera::OnEnabled() {
    s_All->push_back(this);
}

void Camera::OnDisabled() {
    std::erase(*s_All, this);
}

void Camera::Render() {
    if (Device::IsReady()) {
        // This shared pointer keeps the texture alive until the drawing is done, even if
        // m_TargetTexture is replaced meanwhile.
        std::shared_ptr<RenderTexture> target = m_TargetTexture ? m_TargetTexture : Picture::Get();
        target->BeginDrawing();
        Rect pixels = GetPixelRect();
        Clear(*target, pixels);
        Device::UseViewport(int(pixels.x), int(pixels.y), int(pixels.width), int(pixels.height));
        DrawRenderers(GetView(), m_CullingMask);
    }
    // Told even when the device isn't ready and nothing was drawn.
    World::TellCameraRendered(GetObject());
}

void Camera::DrawStill(RenderTexture& target, uint32_t layers, Color background) const {
    if (!target.BeginDrawing()) return;
    target.Clear(background);
    // GetView takes the aspect of the camera's own picture, not that of this target.
    DrawRenderers(GetView(), layers, false);
}

void Camera::Filter(Material& material) {
    if (!m_TargetTexture) {
        Picture::Filter(material);
        return;
    }
    // A texture can't be read while it is drawn into, so the material reads from a copy.
    std::shared_ptr<Texture> drawn = m_TargetTexture->Copy();
    m_TargetTexture->DrawFiltered(drawn, material);
}

void Camera::Clear(RenderTexture& target, Rect pixels) const {
    if (m_Clearing != Clearing::Color) return;
    bool isPart = pixels.Size() != target.GetSize();
    if (isPart) {
        // A clear in GL heeds the scissor but not the viewport. The scissor must go off again
        // afterwards, or it would cut what is drawn later.
        glEnable(GL_SCISSOR_TEST);
        glScissor(int(pixels.x), int(pixels.y), int(pixels.width), int(pixels.height));
    }
    target.Clear(m_BackgroundColor);
    if (isPart) glDisable(GL_SCISSOR_TEST);
}

void Camera::DrawRenderers(const View& view, uint32_t layers, bool withParticles) const {
    std::vector<Seen>& seen = *s_Seen;
    seen.clear();
    // Only a camera without perspective that looks along z, either way, can use the upright box
    // below to leave renderers out; for other views everything on its layers is drawn.
    bool isFlat = m_IsOrthographic && std::abs(view.forward.z) > 0.9999f;
    // What it can see of the world, turned by any angle.
    float reach = std::hypot(view.halfWidth, view.halfHeight);
    // An upright view fits its own half sizes. A turned one needs half its diagonal both ways: 512
    // by 384 gives a reach of 640.
    bool isUpright = std::abs(view.up.y) > 0.9999f;
    Bounds visible = {view.position,
                      {isUpright ? view.halfWidth : reach, isUpright ? view.halfHeight : reach, m_Farthest}};
    for (Renderer* renderer : Renderer::GetAll()) {
        // Those without a material end here, which is why the Draw methods use theirs without a
        // check.
        if (!(layers >> renderer->GetObject().GetLayer() & 1u) || !renderer->GetSharedMaterial()) continue;
        if (!withParticles && dynamic_cast<ParticleSystem*>(renderer)) continue;
        Bounds bounds = renderer->GetBounds();
        if (isFlat && !visible.Intersects(bounds)) continue;
        // A hundredth of a unit counts; less is the rounding of two ways to the same place.
        float distance = Dot(bounds.center - view.position, view.forward);
        // In thousandths, 10.0001 and 10.0004 both become 10000 and count as equally far.
        seen.push_back({std::lround(distance * 1000.0f), seen.size(), renderer});
    }
    // Far ones come first, so that near ones cover them. std::sort may swap equals, so the order
    // of gathering settles ties and they don't flicker.
    std::sort(seen.begin(), seen.end(), [](const Seen& a, const Seen& b) {
        return a.distance != b.distance ? a.distance > b.distance : a.order < b.order;
    });

    float viewProjection[16];
    GetViewProjection(view, viewProjection);
    Painter& painter = Painter::Get();
    painter.Begin(viewProjection, isFlat);
    for (const Seen& one : seen)
        one.renderer->Draw(painter, *this);
    painter.Finish();
}

Camera::View Camera::GetView() const {
    const Transform& transform = GetTransform();
    // With perspective this is the half height at distance 1, for 60 degrees tan(30) = 0.577; the
    // users of the view multiply it by the distance.
    float halfHeight = m_IsOrthographic ? m_OrthographicSize : std::tan(m_FieldOfView * 0.5f * DegreesToRadians);
    return {transform.GetPosition(), transform.GetRight(),     transform.GetUp(),
            transform.GetForward(),  halfHeight * GetAspect(), halfHeight};
}

void Camera::GetViewProjection(const View& view, float (&columns)[16]) const {
    // Each row is a plane of the view: its direction, and where the camera stands along it.
    auto setRow = [&](int row, Vector3 direction, float constant) {
        // The matrix lies column by column, so one row is spread over every fourth number.
        columns[row] = direction.x;
        columns[4 + row] = direction.y;
        columns[8 + row] = direction.z;
        columns[12 + row] = constant - Dot(direction, view.position);
    };
    float range = m_Farthest - m_Nearest, sum = m_Farthest + m_Nearest;
    setRow(0, view.right / view.halfWidth, 0.0f);
    setRow(1, view.up / view.halfHeight, 0.0f);
    if (m_IsOrthographic) {
        // Brings nearest to -1 and farthest to 1. For 10 and 200, range is 190 and sum 210: (20 -
        // 210) / 190 = -1 and (400 - 210) / 190 = 1.
        setRow(2, view.forward * (2.0f / range), -sum / range);
        setRow(3, {}, 1.0f);
    } else {
        // The same after the division by w, which the next row sets to the distance. At 10 this
        // gives (2100 - 4000) / 190 = -10, divided by 10 is -1.
        setRow(2, view.forward * (sum / range), -2.0f * m_Farthest * m_Nearest / range);
        setRow(3, view.forward, 0.0f);
    }
}

Vector2 Camera::GetTargetSize() const {
    return m_TargetTexture ? m_TargetTexture->GetSize() : Vector2(Screen::GetWidth(), Screen::GetHeight());
}

Rect Camera::GetPixelRect() const {
    // Whole pixels, and none left between two cameras that share the picture.
    Vector2 size = GetTargetSize();
    // The edges are rounded, not the widths, so neighbours meet: two halves of 1001 pixels both
    // use 501 as their border and become 501 and 500 wide.
    float left = std::round(Clamp01(m_Viewport.x) * size.x), right = std::round(Clamp01(m_Viewport.Right()) * size.x);
    float bottom = std::round(Clamp01(m_Viewport.y) * size.y), top = std::round(Clamp01(m_Viewport.Top()) * size.y);
    // At least one pixel each way, as GetAspect and ScreenToWorld divide by these.
    return {left, bottom, std::max(right - left, 1.0f), std::max(top - bottom, 1.0f)};
}

float Camera::GetAspect() const {
    if (m_Aspect > 0.0f) return m_Aspect;
    Rect pixels = GetPixelRect();
    return pixels.width / pixels.height;
}

float Camera::GetPixelsPerUnit() const {
    // With perspective the answer depends on the distance, so it is taken midway between nearest
    // and farthest. Without it, 768 pixels over a half height of 384 give 1 pixel a unit.
    float halfHeight = m_IsOrthographic ? m_OrthographicSize : GetView().halfHeight * (m_Nearest + m_Farthest) * 0.5f;
    return GetPixelRect().height * 0.5f / halfHeight;
}

Vector3 Camera::ViewportToWorld(Vector3 place) const {
    View view = GetView();
    // A perspective view widens with the distance, an orthographic one doesn't. A place.x of 0.75
    // lies half of halfWidth to the right, times this.
    float spread = m_IsOrthographic ? 1.0f : place.z;
    return view.position + view.right * ((place.x * 2.0f - 1.0f) * view.halfWidth * spread) +
           view.up * ((place.y * 2.0f - 1.0f) * view.halfHeight * spread) + view.forward * place.z;
}

Vector3 Camera::WorldToViewport(Vector3 point) const {
    View view = GetView();
    Vector3 offset = point - view.position;
    float distance = Dot(offset, view.forward);
    // Keeps the division from zero for points beside or behind the camera. Their z is zero or
    // negative, and x and y then mean little.
    float spread = m_IsOrthographic ? 1.0f : std::max(distance, 1e-6f);
    return {Dot(offset, view.right) / (view.halfWidth * spread) * 0.5f + 0.5f,
            Dot(offset, view.up) / (view.halfHeight * spread) * 0.5f + 0.5f, distance};
}

Vector3 Camera::ScreenToWorld(Vector3 pixel) const {
    Rect pixels = GetPixelRect();
    return ViewportToWorld({(pixel.x - pixels.x) / pixels.width, (pixel.y - pixels.y) / pixels.height, pixel.z});
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
    Rect pixels = GetPixelRect();
    Vector3 place = WorldToViewport(point);
    return {pixels.x + place.x * pixels.width, pixels.y + place.y * pixels.height, place.z};
}

Ray Camera::ScreenToRay(Vector2 pixel) const {
    // Two points under the same pixel give the direction, which works for both projections:
    // parallel rays without perspective, spreading ones with it.
    Vector3 start = ScreenToWorld(Vector3(pixel, m_Nearest));
    return {start, (ScreenToWorld(Vector3(pixel, m_Farthest)) - start).Normalized()};
}

// A mask that has the last layer, and so those that nobody has named yet, is told by what it leaves out.
std::vector<std::string> Camera::GetLayers() const {
    std::vector<std::string> names;
    // An empty list means everything to SetLayers, so an empty mask needs a word of its own.
    if (!m_CullingMask) names.push_back("Nothing");
    const bool leavesOut = m_CullingMask >> 31;
    for (int layer = 0; layer < 32 && m_CullingMask; ++layer)
        if (bool(m_CullingMask >> layer & 1u) != leavesOut)
            names.push_back((leavesOut ? "!" : "") + Layers::NameOf(layer));
    return names;
}

void Camera::SetLayers(std::vector<std::string> names) {
    // The first name decides where the mask starts: "!GUI" takes one layer from all, "GUI" adds
    // one to none.
    m_CullingMask = names.empty() || names[0].starts_with('!') ? Layers::Everything : 0;
    for (const std::string& name : names) {
        if (name.starts_with('!'))
            m_CullingMask &= ~Layers::Mask(std::string_view(name).substr(1));
        else if (name != "Nothing")
            m_CullingMask |= Layers::Mask(name);
    }
}

} // namespace Engine
