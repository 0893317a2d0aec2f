/*
 * Gathers the graphics below a canvas into a flat list in drawing order, then draws that list or
 * searches it backwards for a hit. Both paths first call UpdateStructure, which collects anew only
 * when the shared version number has moved, and then UpdateSurroundings, which works out opacity,
 * hit rules and cutting planes every time. Groups and masks form a tree of frames, and each entry
 * names the frame it stands in. A canvas that isn't in World mode also takes its size and place
 * from the camera that FindCamera picks.
 */
#include "engine/canvas/Canvas.h"

#include "engine/base/Static.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectMask.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"

#include <algorithm>

namespace Engine {

namespace {
Static<std::vector<Canvas*>> s_SwitchedOn;
Static<std::shared_ptr<Material>> s_PlainMaterial;
// Starts above the 0 of a new canvas, so that its first UpdateStructure collects.
uint32_t s_StructureVersion = 1;

// Where a finger looks for hits. Kept so that one that moves needs no new memory.
struct Candidate {
    Canvas* canvas;
    Camera* camera;
    long distance;
    size_t place; // decides between equals
};
Static<std::vector<Candidate>> s_Candidates;

constexpr float StandardDistance = 100.0f; // of cameras from the depth 0
constexpr float FarAway = 1e6f;
} // namespace

void Canvas::Describe(Class<Canvas>& type) {
    type.Base<Renderer>();
    type.Field("renderMode", &Canvas::m_RenderMode);
    type.Field("camera", &Canvas::m_Camera);
}

void Canvas::MarkStructureChanged() {
    ++s_StructureVersion;
}

const std::shared_ptr<Material>& Canvas::GetPlainMaterial() {
    if (!*s_PlainMaterial) *s_PlainMaterial = std::make_shared<Material>(Shader::Find("Sprite"));
    return *s_PlainMaterial;
}

void Canvas::OnEnabled() {
    Renderer::OnEnabled();
    if (!GetSharedMaterial()) SetSharedMaterial(GetPlainMaterial()); // cameras leave out what has none
    GetObject().GetOrAddComponent<RectTransform>();
    s_SwitchedOn->clear(); // in the order in which equally far ones are drawn
    for (Renderer* renderer : GetAll())
        if (auto* canvas = dynamic_cast<Canvas*>(renderer)) s_SwitchedOn->push_back(canvas);
    FitToView();
    MarkStructureChanged();
}

void Canvas::OnDisabled() {
    Renderer::OnDisabled();
    std::erase(*s_SwitchedOn, this);
    MarkStructureChanged();
}

// --- Where it stands

void Canvas::SetRenderMode(RenderMode mode) {
    m_RenderMode = mode;
    FitToView();
}

void Canvas::SetCamera(Camera* camera) {
    m_Camera = camera;
    FitToView();
}

// In ScreenOverlay a camera that was set is ignored. The search runs from the back of the list and
// passes over cameras that draw into a texture or whose mask lacks this object's layer; layer 5,
// for example, is bit 32.
Camera* Canvas::FindCamera() const {
    if (m_Camera && m_RenderMode != RenderMode::ScreenOverlay) return m_Camera.Get();
    const uint32_t layer = 1u << GetObject().GetLayer();
    const auto& cameras = Camera::GetAll();
    for (auto camera = cameras.rbegin(); camera != cameras.rend(); ++camera)
        if (!(*camera)->GetTargetTexture() && (*camera)->GetCullingMask() & layer) return *camera;
    return nullptr;
}

void Canvas::FitToView() {
    RectTransform* rect = m_RenderMode == RenderMode::World ? nullptr : RectTransform::Of(GetObject());
    const Camera* camera = rect ? FindCamera() : nullptr;
    if (!camera) return;
    const float distance = m_RenderMode == RenderMode::ScreenOverlay ? camera->GetNearest() + 1.0f : StandardDistance;
    // The orthographic size is half the height: size 5 with aspect 1.6 makes a rectangle of 16 by
    // 10.
    const float height = camera->GetOrthographicSize() * 2.0f;
    rect->SetSize({height * camera->GetAspect(), height});
    const Rect inside = rect->GetRect();
    Vector3 middle = camera->ViewportToWorld({0.5f, 0.5f, distance});
    // Where nothing grows with the distance, it keeps its own: so a popup's canvas lies in front of what it covers.
    if (m_RenderMode == RenderMode::ScreenCamera && camera->IsOrthographic()) middle.z = GetTransform().GetPosition().z;
    // The rectangle's centre may lie away from the object's own position, so that offset is taken
    // off to bring the centre to the middle of the view.
    GetTransform().SetPosition(middle - Vector3(inside.Center()));
}

void Canvas::FitAllToViews() {
    // By index, with the size read anew each turn, so that a canvas switched on or off by a resize
    // can't leave an invalid iterator.
    for (size_t i = 0; i < s_SwitchedOn->size(); ++i)
        (*s_SwitchedOn)[i]->FitToView();
}

Bounds Canvas::GetBounds() const {
    return {GetTransform().GetPosition(), {FarAway, FarAway, 0.0f}}; // its graphics may stand anywhere
}

// --- What is on it

void Canvas::UpdateStructure() {
    if (m_StructureVersion == s_StructureVersion) return;
    m_StructureVersion = s_StructureVersion;
    m_Frames.clear();
    m_Entries.clear();
    // Frame 0 stands for no group and no mask. Its parent of -1 is never looked up, because
    // UpdateSurroundings begins at 1.
    m_Frames.push_back({-1, nullptr, nullptr});
    Collect(GetObject(), 0);
    m_Surroundings.resize(m_Frames.size());
}

// Goes depth first, so a frame is always added after its parent. The frame is passed by value:
// what one child enters doesn't reach its siblings.
void Canvas::Collect(const SceneObject& object, int frame) {
    if (!object.IsActive()) return;
    Graphic* graphic = nullptr;
    CanvasGroup* group = nullptr;
    RectMask* mask = nullptr;
    for (const auto& component : object.GetAllComponents()) {
        // This also passes over a nested canvas that is switched off, whose graphics then fall to
        // this one.
        if (!component->IsActiveAndEnabled()) continue;
        if (auto* canvas = dynamic_cast<Canvas*>(component.get()); canvas && canvas != this) return; // shows its own
        if (auto* found = dynamic_cast<Graphic*>(component.get())) graphic = found;
        if (auto* found = dynamic_cast<CanvasGroup*>(component.get())) group = found;
        if (auto* found = dynamic_cast<RectMask*>(component.get())) mask = found;
    }
    auto enter = [&](CanvasGroup* group, RectMask* mask) {
        m_Frames.push_back({frame, group, mask});
        frame = int(m_Frames.size()) - 1;
    };
    // The order matters: a group affects the graphic on its own object, so it is entered before
    // the entry is made. A mask is entered after it and cuts only the children.
    if (group) enter(group, nullptr);
    const auto* shaped = dynamic_cast<Mask*>(mask);
    if (graphic && (!shaped || shaped->ShowsGraphic())) m_Entries.push_back({graphic, frame});
    if (mask) enter(nullptr, mask);
    for (int i = 0; i < object.CountChildren(); ++i)
        Collect(*object.GetChild(i), frame);
}

void Canvas::UpdateSurroundings() {
    for (size_t i = 1; i < m_Frames.size(); ++i) {
        const Frame& frame = m_Frames[i];
        CanvasSurroundings& made = m_Surroundings[i];
        // The parent has the lower index, so it is already worked out. Copying it first lets
        // effects add up: a group of alpha 0.5 inside another of 0.5 gives 0.25, and the planes of
        // nested masks all apply.
        made = m_Surroundings[frame.parent];
        if (frame.group) {
            made.alpha *= frame.group->GetAlpha();
            made.receivesHits &= frame.group->ReceivesHits();
        }
        if (!frame.mask) continue;
        if (const Graphic* shape = frame.mask->GetShape()) made.shape = shape;
        const auto corners = frame.mask->GetRect().GetWorldCorners();
        // Crossing each side with this normal points into the rectangle whichever way round the
        // corners run. With corners (0,0), (0,1), (1,1), (1,0) the normal is (0,0,1), and the
        // first side, (0,1,0), gives (1,0,0).
        const Vector3 facing = Cross(corners[3] - corners[0], corners[1] - corners[0]);
        for (int side = 0; side < 4; ++side) {
            const Vector3 inwards = Cross(corners[(side + 1) % 4] - corners[side], facing).Normalized();
            // The distance makes GetDepth 0 on the side itself and positive inside.
            made.planes.push_back({inwards, Dot(inwards, corners[side])});
        }
    }
}

void Canvas::Draw(Painter& painter, const Camera& camera) {
    if (m_RenderMode != RenderMode::World && &camera != FindCamera()) return;
    UpdateStructure();
    UpdateSurroundings();
    // A graphic may have gone since the list was collected.
    for (const Entry& entry : m_Entries)
        if (entry.graphic) entry.graphic->Draw(painter, camera, m_Surroundings[entry.frame]);
}

// --- What lies under a finger

const Graphic* Canvas::FindHit(Vector2 pixel) {
    auto& candidates = *s_Candidates;
    candidates.clear();
    // From the last to the first, so that of equal canvases the one drawn later gets the lower
    // place and is tried first.
    for (auto canvas = s_SwitchedOn->rbegin(); canvas != s_SwitchedOn->rend(); ++canvas)
        if (Camera* camera = (*canvas)->FindCamera()) {
            const float distance = camera->WorldToScreen((*canvas)->GetTransform().GetPosition()).z;
            // Rounded to thousandths, so that tiny errors don't decide: 5.0002 and 5.0004 both
            // become 5000 and count as equal.
            candidates.push_back(
                {*canvas, camera, std::lround(distance * 1000.0f), candidates.size()}); // as cameras count
        }
    // Higher camera depth first, then the nearer canvas, then the lower place.
    std::sort(candidates.begin(), candidates.end(), [](const Candidate& a, const Candidate& b) {
        const float depthA = a.camera->GetDepth(), depthB = b.camera->GetDepth();
        return depthA != depthB ? depthA > depthB : std::tie(a.distance, a.place) < std::tie(b.distance, b.place);
    });
    for (const Candidate& candidate : candidates)
        if (const Graphic* hit = candidate.canvas->FindHitOnThis(*candidate.camera, pixel)) return hit;
    return nullptr;
}

const Graphic* Canvas::FindHitOnThis(const Camera& camera, Vector2 pixel) {
    if (!camera.GetPixelRect().Contains(pixel)) return nullptr;
    UpdateStructure();
    UpdateSurroundings();
    const Ray ray = camera.ScreenToRay(pixel);
    // What was drawn last lies in front, so the first match is the answer.
    for (auto entry = m_Entries.rbegin(); entry != m_Entries.rend(); ++entry) {
        const Graphic* graphic = entry->graphic.Get();
        const CanvasSurroundings& surroundings = m_Surroundings[entry->frame];
        if (!graphic || !graphic->ReceivesHits() || !surroundings.receivesHits) continue;
        const Matrix& matrix = graphic->GetTransform().GetMatrix();
        const Matrix inverse = matrix.Inverse();
        const Vector3 start = inverse.Point(ray.origin), direction = inverse.Direction(ray.direction);
        if (direction.z == 0.0f) continue; // seen from its edge
        // In the graphic's own space its rectangle lies at z = 0. With start.z = -10 and
        // direction.z = 2 the ray gets there after 5 directions.
        const Vector3 place = start - direction * (start.z / direction.z);
        // The rectangle is compared in the graphic's space, but the planes are in world space,
        // hence the way back through the matrix.
        if (graphic->GetRect().GetRect().Contains(place.XY()) && surroundings.Contains(matrix.Point(place)))
            return graphic;
    }
    return nullptr;
}

} // namespace Engine
