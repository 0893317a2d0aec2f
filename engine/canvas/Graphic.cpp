/*
 * Draws a canvas element made of rectangular pieces, each with its place and its part of a
 * picture. Rebuild makes the pieces and the material in the graphics pass, and Draw uses them in
 * each frame until the next rebuild. Color, tint and the surroundings' alpha are applied while
 * drawing, so fades need no rebuild. Surrounding planes cut the pieces, and a surrounding shape
 * with a picture masks them through a material of its own.
 */
#include "engine/canvas/Graphic.h"

#include "engine/base/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasSurroundings.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"

namespace Engine {

namespace {

double Now(bool ignoresTimeScale) {
    return ignoresTimeScale ? Time::Real() : Time::Game();
}

using Corners = std::vector<Painter::Vertex>;

// Cuts a convex shape; both lists keep their memory.
void CutOff(const CanvasSurroundings::Plane& plane, Corners& corners, Corners& kept) {
    kept.clear();
    // Goes around the edges, keeping corners on or in front of the plane and adding one where an
    // edge crosses it.
    for (size_t i = 0; i < corners.size(); ++i) {
        const Painter::Vertex &from = corners[i], &to = corners[(i + 1) % corners.size()];
        const float fromDepth = plane.GetDepth(from.position), toDepth = plane.GetDepth(to.position);
        if (fromDepth >= 0.0f) kept.push_back(from);
        if ((fromDepth >= 0.0f) == (toDepth >= 0.0f)) continue;
        // The part of the edge before the crossing: depths 3 and -1 give 3 / 4 = 0.75. The depths
        // differ in sign here, so the divisor can't be zero.
        const float ratio = fromDepth / (fromDepth - toDepth);
        kept.push_back(
            {Lerp(from.position, to.position, ratio), Lerp(from.coordinates, to.coordinates, ratio), from.color});
    }
    corners.swap(kept);
}

} // namespace

void Graphic::Describe(Class<Graphic>& type) {
    type.Base<CanvasComponent>();
    type.Field("color", &Graphic::m_Color);
    type.Field("receivesHits", &Graphic::m_ReceivesHits);
    type.Property("material", &Graphic::GetMaterial, &Graphic::SetMaterial);
}

void Graphic::OnEnabled() {
    CanvasComponent::OnEnabled();
    MarkShapeChanged();
}

void Graphic::OnDisabled() {
    CanvasComponent::OnDisabled();
    // A request that is still waiting must not rebuild a graphic that is switched off.
    CanvasUpdates::Cancel(*this);
}

Color Graphic::GetTint() const {
    const float passed = float(Now(m_Tint.ignoresTimeScale) - m_Tint.start);
    // With zero seconds the first case applies at once, so nothing is divided by zero.
    return passed >= m_Tint.seconds ? m_Tint.to : Lerp(m_Tint.from, m_Tint.to, passed / m_Tint.seconds);
}

void Graphic::FadeTint(Color color, float seconds, bool ignoreTimeScale, bool withAlpha) {
    // Starts from the tint as it is now, so a fade that interrupts another doesn't jump. Without
    // alpha, the present alpha is also the goal and stays as it is.
    const Color present = GetTint();
    m_Tint = {present, withAlpha ? color : color.WithAlpha(present.a), Now(ignoreTimeScale), seconds, ignoreTimeScale};
}

void Graphic::SetMaterial(std::shared_ptr<Material> material) {
    m_Material = std::move(material);
    // The material that is drawn is put together in Rebuild, so a new one shows only after that.
    MarkShapeChanged();
}

Canvas* Graphic::GetCanvas() const {
    return GetComponentInParents<Canvas>(Inactive::Included);
}

Rect Graphic::GetPixelRect() const {
    const Rect rect = GetRect().GetRect();
    const Canvas* canvas = GetCanvas();
    const Camera* camera = canvas ? canvas->FindCamera() : nullptr;
    const Vector3 scale = GetTransform().GetScale();
    // Without a camera or with a flat scale there are no pixels to round to, and the division
    // below would fail.
    if (!camera || scale.x == 0.0f || scale.y == 0.0f) return rect;
    const Vector2 pixels{scale.x * camera->GetPixelsPerUnit(), scale.y * camera->GetPixelsPerUnit()};
    // Rounds the edges and not the size, so neighbours that share an edge still meet. At one pixel
    // per unit, 0.3 to 10.6 becomes 0 to 11.
    const float left = std::round(rect.x * pixels.x), right = std::round(rect.Right() * pixels.x);
    const float bottom = std::round(rect.y * pixels.y), top = std::round(rect.Top() * pixels.y);
    return {left / pixels.x, bottom / pixels.y, (right - left) / pixels.x, (top - bottom) / pixels.y};
}

// --- Its shape

void Graphic::MarkShapeChanged() {
    if (IsActiveAndEnabled()) CanvasUpdates::RequestGraphics(*this);
}

void Graphic::Rebuild(RebuildPhase phase) {
    if (phase != RebuildPhase::Graphics) return;
    m_Pieces.clear();
    BuildShape(m_Pieces);
    // Made anew by ChooseMaterial when needed, as it holds the texture of the old picture.
    m_MaskedMaterial = nullptr;
    m_DrawnMaterial = GetPictureMaterial();
    if (!m_DrawnMaterial) m_DrawnMaterial = Canvas::GetPlainMaterial();
    if (m_Material) { // its own, showing the picture
        // A copy, so that setting the texture doesn't change the material for others that share
        // it.
        auto own = std::make_shared<Material>(*m_Material);
        if (auto texture = m_DrawnMaterial->GetTexture()) own->SetTexture(texture);
        m_DrawnMaterial = std::move(own);
    }
}

const Material& Graphic::ChooseMaterial(const CanvasSurroundings& surroundings) {
    const Graphic* shape = surroundings.shape;
    const auto texture = shape && shape->m_DrawnMaterial ? shape->m_DrawnMaterial->GetTexture() : nullptr;
    if (!texture || shape->m_Pieces.size() != 1) return *m_DrawnMaterial; // its rectangle is all there is to it
    if (!m_MaskedMaterial) {
        m_MaskedMaterial = std::make_shared<Material>(Shader::Find("Masked"));
        m_MaskedMaterial->SetTexture(m_DrawnMaterial->GetTexture());
    }
    // From the world into the rectangle of the shape, from there into its texture.
    const Piece& piece = shape->m_Pieces[0];
    // Texture units per unit of the rectangle. A place from x = -50, 100 wide, that shows the
    // picture from 0.5, 0.25 wide, gives 0.0025 and the offset 0.5 + 50 * 0.0025 = 0.625; x = -50
    // then lands on 0.5 and x = 50 on 0.75.
    const float width = piece.picture.width / piece.place.width, height = piece.picture.height / piece.place.height;
    const Matrix intoTexture{{width, 0, 0},
                             {0, height, 0},
                             {0, 0, 1},
                             {piece.picture.x - piece.place.x * width, piece.picture.y - piece.place.y * height}};
    m_MaskedMaterial->SetTexture("_MaskTex", texture);
    // Set at each draw, unlike the texture above, because the shape may move or be rebuilt without
    // this graphic.
    m_MaskedMaterial->SetMatrix("_MaskMatrix", intoTexture * shape->GetTransform().GetMatrix().Inverse());
    return *m_MaskedMaterial;
}

void Graphic::Draw(Painter& painter, const Camera& camera, const CanvasSurroundings& surroundings) {
    // Comes before the check for emptiness because it is handed the pieces and the camera of this
    // draw.
    Prepare(camera, m_Pieces);
    if (!m_DrawnMaterial || m_Pieces.empty()) return;
    Color color = m_Color * GetTint() * m_DrawnMaterial->GetTint();
    color.a *= surroundings.alpha;
    if (color.a <= 0.0f) return;
    const Material& material = ChooseMaterial(surroundings);
    const Matrix& matrix = GetTransform().GetMatrix();
    // Fills the four corners in world space, from bottom left over top left and top right to
    // bottom right.
    auto fill = [&](const Piece& piece, Painter::Vertex* corners) {
        const Rect &place = piece.place, &picture = piece.picture;
        corners[0] = {matrix.Point({place.x, place.y}), {picture.x, picture.y}, color};
        corners[1] = {matrix.Point({place.x, place.Top()}), {picture.x, picture.Top()}, color};
        corners[2] = {matrix.Point({place.Right(), place.Top()}), {picture.Right(), picture.Top()}, color};
        corners[3] = {matrix.Point({place.Right(), place.y}), {picture.Right(), picture.y}, color};
    };
    // Without planes, all pieces go to the painter in one call, four corners each.
    if (surroundings.planes.empty()) {
        Painter::Vertex* corners = painter.AddQuads(material, m_Pieces.size());
        for (const Piece& piece : m_Pieces) {
            fill(piece, corners);
            corners += 4;
        }
        return;
    }
    // Kept between calls, so that cutting doesn't allocate for each piece.
    static thread_local Corners corners, kept;
    static thread_local std::vector<uint32_t> triangles;
    for (const Piece& piece : m_Pieces) {
        corners.resize(4);
        fill(piece, corners.data());
        for (const auto& plane : surroundings.planes)
            CutOff(plane, corners, kept);
        // Nothing of the piece is left in front of all planes.
        if (corners.size() < 3) continue;
        triangles.clear();
        // A convex shape splits into a fan around corner 0: five corners give (0, 1, 2), (0, 2, 3)
        // and (0, 3, 4).
        for (uint32_t i = 2; i < corners.size(); ++i)
            triangles.insert(triangles.end(), {0, i - 1, i});
        std::copy(corners.begin(), corners.end(), painter.Add(material, corners.size(), triangles));
    }
}

} // namespace Engine
