/*
 * Copies a part of the shown picture into a texture of its own and draws that copy over the screen
 * with falling strength. LeaveOf finds the pixels that an object's visible renderers cover, Leave
 * without arguments takes all of them, and both hand a rectangle to the private Leave, which makes
 * an object with a camera and the copy. From then on that object runs by itself: OnUpdate lowers
 * the alpha and OnCameraRendered draws. A frame number shared by both public ways keeps single
 * objects from being copied again once the whole screen was.
 */
#include "graphics/effects/Afterimage.h"

#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

using namespace Engine;

static Static<int64_t> s_FrameOfWhole; // in which the whole screen was left: it holds every part

// --- Where an object is

static bool IsShownIn(const Renderer& renderer, const SceneObject& object) {
    // Climbs from the renderer towards the object and stops at the first parent that is switched
    // off. Only a climb that arrives counts as shown; the renderer must therefore lie at or
    // beneath the object.
    if (!renderer.IsEnabled()) return false;
    const SceneObject* part = &renderer.GetObject(); // the object itself may be going
    while (part != &object && part->IsActiveSelf())
        part = part->GetParent();
    return part == &object;
}

// Searches from the back of the camera list for one that draws to the screen and whose mask has
// the bit of this layer, so layer 5 asks for bit value 32. The cameras made below have an empty
// mask and are never found.
static const Camera* FindCamera(int layer) {
    const auto& cameras = Camera::GetAll();
    const auto found = std::find_if(cameras.rbegin(), cameras.rend(), [&](const Camera* camera) {
        return !camera->GetTargetTexture() && camera->GetCullingMask() & 1u << layer;
    });
    return found == cameras.rend() ? nullptr : *found;
}

void Afterimage::LeaveOf(const SceneObject& object) {
    if (!Device::IsReady() || !Picture::IsWanted() || *s_FrameOfWhole == Time::Frame()) return;
    // The low corner starts at the far end of the screen so that any visible renderer pulls it in.
    // If none does, left is not below right and the private Leave makes nothing.
    Vector2 low(float(Picture::Get()->GetWidth()), float(Picture::Get()->GetHeight())), high;
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        const Camera* camera = IsShownIn(*renderer, object) ? FindCamera(renderer->GetObject().GetLayer()) : nullptr;
        if (!camera) continue;
        const Vector3 first = camera->WorldToScreen(renderer->GetBounds().Min());
        const Vector3 last = camera->WorldToScreen(renderer->GetBounds().Max());
        low = {std::min(low.x, first.x), std::min(low.y, first.y)};
        high = {std::max(high.x, last.x), std::max(high.y, last.y)};
    }
    Leave({low.x, low.y, high.x - low.x, high.y - low.y});
}

// --- The picture

void Afterimage::Leave() {
    if (!Device::IsReady() || !Picture::IsWanted()) return;
    *s_FrameOfWhole = Time::Frame();
    Leave({0, 0, float(Picture::Get()->GetWidth()), float(Picture::Get()->GetHeight())});
}

// Draws this part of the source, whose size is 1, over those pixels.
static void Draw(RenderTexture& target, Rect pixels, const Material& source, Rect part, float alpha) {
    const Color color = Color::White.WithAlpha(alpha);
    const Painter::Vertex corners[] = {{{pixels.x, pixels.y}, {part.x, part.y}, color},
                                       {{pixels.x, pixels.Top()}, {part.x, part.Top()}, color},
                                       {{pixels.Right(), pixels.Top()}, {part.Right(), part.Top()}, color},
                                       {{pixels.Right(), pixels.y}, {part.Right(), part.y}, color}};
    target.DrawQuads(source, corners);
}

void Afterimage::Leave(Rect pixels) {
    const std::shared_ptr<RenderTexture>& shown = Picture::Get();
    const float width = float(shown->GetWidth()), height = float(shown->GetHeight());
    // Rounds outwards to whole pixels and cuts at the screen's edges: 10.4 to 30.6 becomes 10 to
    // 31, a copy 21 pixels wide.
    const float left = std::max(std::floor(pixels.x), 0.0f), right = std::min(std::ceil(pixels.Right()), width);
    const float bottom = std::max(std::floor(pixels.y), 0.0f), top = std::min(std::ceil(pixels.Top()), height);
    if (left >= right || bottom >= top) return;

    constexpr float DEPTH = 99.0f; // after all others
    SceneObject& object = SceneObject::Create("Afterimage");
    auto& camera = object.AddComponent<Camera>();
    // This camera neither clears nor draws objects. It is there so that OnCameraRendered is called
    // on the component beside it, once the other cameras have drawn.
    camera.SetClearing(Clearing::Nothing);
    camera.SetCullingMask(0);
    camera.SetDepth(DEPTH);

    auto& image = object.AddComponent<Afterimage>();
    image.m_Place = {left / width, bottom / height, (right - left) / width, (top - bottom) / height};
    image.m_Picture = std::make_shared<RenderTexture>(int(right - left), int(top - bottom));
    image.m_Material = std::make_shared<Material>(Shader::Find("Sprite"));
    image.m_Material->SetTexture(shown);
    // One material serves twice. It must still read the screen while the copy is made, and only
    // then is it turned to the copy, which is what later frames draw.
    Draw(*image.m_Picture, {0, 0, right - left, top - bottom}, *image.m_Material, image.m_Place, 1.0f);
    image.m_Material->SetTexture(image.m_Picture);
}

void Afterimage::OnUpdate() {
    // A frame of 0.05 s takes off 0.25, so the copy lasts about four such frames.
    m_Alpha -= Time::Delta() / DURATION;
    if (m_Alpha <= 0.0f) Destroy(&GetObject());
}

void Afterimage::OnCameraRendered() {
    RenderTexture& shown = *Picture::Get();
    const float width = float(shown.GetWidth()), height = float(shown.GetHeight());
    Draw(shown, {m_Place.x * width, m_Place.y * height, m_Place.width * width, m_Place.height * height}, *m_Material,
         {0, 0, 1, 1}, m_Alpha);
}
