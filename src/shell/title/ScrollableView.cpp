/*
 * Scrolls a content object behind a box collider window, by drag or glide, and passes the window's
 * edges to the content's materials for clipping. Touches go through DragGlide, and its distances,
 * like those of the glide in OnUpdate, end in MoveWithDelta, which snaps the content back if an
 * edge has come inside the window. Refresh stores the measured content size that these edge checks
 * rely on, so it has to run before them. Without a collider beside it, the content moves unchecked
 * and unclipped.
 */
#include "shell/title/ScrollableView.h"

#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "input/touch/GameCameras.h"

using namespace Engine;

namespace {

constexpr float Rounding = 0.01f; // of places that were summed up anew

std::shared_ptr<const Shader> FindShader(const std::string& name) {
    return name.empty() ? nullptr : Shader::Find(name);
}

// Only one end is cut, the lower one first.
void CutToLimit(float middle, float limit, float& center, float& size) {
    // With the box centred at 0, size 30 and limit 10, both overhangs are 5: this call leaves size
    // 25 and centre 2.5, which is -10 to 15. The next refresh cuts the top and gives size 20 and
    // centre 0.
    const float below = -limit - (middle - size / 2), above = middle + size / 2 - limit;
    if (below <= 0.0f && above <= 0.0f) return;
    size -= below > 0.0f ? below : above;
    center += below > 0.0f ? below / 2 : -above / 2;
}

} // namespace

void ScrollableView::Describe(Class<ScrollableView>& type) {
    using Self = ScrollableView;
    type.Base<Subject>().Field("scrollingObject", &Self::m_ScrollingObject).Needed();
    type.Field("buttonsToCancelOnMove", &Self::m_ButtonsToCancelOnMove).Field("touchPriority", &Self::m_TouchPriority);
    type.Field("isVertical", &Self::m_IsVertical).Field("handleMultiTouches", &Self::m_HandleMultiTouches);
    type.Field("isClipBoxToScreen", &Self::m_IsClipBoxToScreen).Field("parentRoot", &Self::m_ParentRoot);
    type.Field("verticalClipShader", &Self::m_VerticalClipShader);
    type.Field("horizontalClipShader", &Self::m_HorizontalClipShader);
    type.Field("verticalTextClipShader", &Self::m_VerticalTextClipShader);
    type.Field("horiontalTextClipShader", &Self::m_HoriontalTextClipShader);
}

void ScrollableView::OnStarted() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, false);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHandleMultipleTouch(m_HandleMultiTouches);
    m_BoxCollider = GetComponent<BoxCollider>();
    // Refresh comes first because the snap needs the content's measured size and centre.
    Refresh();
    SnapTopOrLeft();
}

void ScrollableView::OnUpdate() {
    if (const auto way = m_Drag.Glide()) MoveWithDelta(*way);
    if (GetTransform().GetPosition() != m_LastPosition) Refresh();
    // Measured relative to the content's own position, so scrolling alone doesn't count as a
    // change; only a new size or a shifted centre leads to the refresh below.
    const Bounds content = MeasureContent();
    if (!m_BoxCollider || (Distance(content.extents, m_ScrollingObjectHalfSize) < Rounding &&
                           Distance(content.center, m_ScrollingObjectBoundCenter) < Rounding))
        return;
    Refresh();
    // A move by nothing, just to run the edge checks against the new size; observers are still
    // told Moved.
    MoveWithDelta(0.0f);
}

void ScrollableView::OnDestroyed() {
    Subject::OnDestroyed();
    m_TouchableComponent = nullptr;
}

// --- Measuring and clipping

void ScrollableView::Refresh() {
    if (!m_BoxCollider) return;
    UpdateBoundingBox();
    UpdateClipingShader(*m_ScrollingObject, GetScrollViewTopOrLeft(), GetScrollViewBottomOrRight(),
                        FindShader(m_IsVertical ? m_VerticalClipShader : m_HorizontalClipShader),
                        FindShader(m_IsVertical ? m_VerticalTextClipShader : m_HoriontalTextClipShader));
    m_LastPosition = GetTransform().GetPosition();
}

Bounds ScrollableView::MeasureContent() const {
    const auto* box = m_ScrollingObject->GetComponent<BoxCollider>();
    // Content without a collider counts as a point at its own position.
    if (!box) return {};
    const Bounds bounds = box->GetBounds();
    return {bounds.center - box->GetTransform().GetPosition(), bounds.extents};
}

void ScrollableView::UpdateBoundingBox() {
    if (m_IsClipBoxToScreen) ClipBoxToScreen();
    const Bounds content = MeasureContent();
    m_ScrollingObjectHalfSize = content.extents;
    m_ScrollingObjectBoundCenter = content.center;
}

void ScrollableView::ClipBoxToScreen() {
    const Camera* camera = GameCameras::GetInterface();
    if (!camera) return;
    Vector3 center = m_BoxCollider->GetCenter(), size = m_BoxCollider->GetSize();
    const Vector3 origin = m_ParentRoot ? m_ParentRoot->GetTransform().GetPosition() : Vector3();
    // The limits in CutToLimit lie around zero, so the window's place is taken relative to the
    // parent root, or to the world's origin if there is none.
    const Vector3 middle = GetTransform().GetPosition() - origin + center;
    CutToLimit(middle.y, camera->GetOrthographicSize(), center.y, size.y);
    CutToLimit(middle.x, camera->GetOrthographicSize() * camera->GetAspect(), center.x, size.x);
    // The cut is written into the collider itself, so later refreshes start from the smaller box
    // and don't widen it again.
    m_BoxCollider->SetSize(size);
    m_BoxCollider->SetCenter(center);
}

void ScrollableView::UpdateClipingShader(SceneObject& parent, float clipPosTopOrLeft, float clipPosBottomOrRight,
                                         const std::shared_ptr<const Shader>& clipShader,
                                         const std::shared_ptr<const Shader>& clipTextShader) {
    for (Renderer* renderer : parent.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        Material* material = renderer->GetMaterial();
        if (!material) continue;
        // Text falls back to the general clip shader if there is no text shader. If the chosen one
        // is none, the material keeps its own, yet still gets both limits.
        if (const auto& shader = clipTextShader && renderer->GetComponent<TextMesh>() ? clipTextShader : clipShader)
            material->SetShader(shader);
        material->SetNumber("_PositionTop", clipPosTopOrLeft);
        material->SetNumber("_PositionBottom", clipPosBottomOrRight);
    }
}

float ScrollableView::GetScrollViewTopOrLeft() const {
    const Bounds window = m_BoxCollider->GetBounds();
    return Along(window.center + window.extents * GetWayToTopOrLeft());
}

float ScrollableView::GetScrollViewBottomOrRight() const {
    const Bounds window = m_BoxCollider->GetBounds();
    return Along(window.center - window.extents * GetWayToTopOrLeft());
}

float ScrollableView::GetScrollingObjectTopOrLeft() const {
    return Along(m_ScrollingObject->GetTransform().GetPosition() + m_ScrollingObjectBoundCenter +
                 m_ScrollingObjectHalfSize * GetWayToTopOrLeft());
}

float ScrollableView::GetScrollingObjectBottomOrRight() const {
    return Along(m_ScrollingObject->GetTransform().GetPosition() + m_ScrollingObjectBoundCenter -
                 m_ScrollingObjectHalfSize * GetWayToTopOrLeft());
}

// --- Moving

void ScrollableView::MoveWithDelta(float delta) {
    Transform& content = m_ScrollingObject->GetTransform();
    content.SetPosition(content.GetPosition() + (m_IsVertical ? Vector3(0, delta, 0) : Vector3(delta, 0, 0)));
    if (m_BoxCollider) {
        const float way = GetWayToTopOrLeft();
        // The factor turns the sign for the horizontal axis, where the leading edge is the smaller
        // number. With the window's left at -5 and the content's at -3, (-5 + 3) * -1 = 2 is a
        // gap, and Snap shifts the content by -2.
        if ((GetScrollViewTopOrLeft() - GetScrollingObjectTopOrLeft()) * way > 0.0f)
            SnapTopOrLeft();
        else if ((GetScrollingObjectBottomOrRight() - GetScrollViewBottomOrRight()) * way > 0.0f)
            SnapBottomOrRight();
    }
    NotifyObservers(TouchPhase::Moved);
}

void ScrollableView::SnapTopOrLeft() {
    if (m_BoxCollider) Snap(GetScrollViewTopOrLeft() - GetScrollingObjectTopOrLeft());
}

void ScrollableView::SnapBottomOrRight() {
    if (m_BoxCollider) Snap(GetScrollViewBottomOrRight() - GetScrollingObjectBottomOrRight());
}

void ScrollableView::Snap(float gap) {
    // An edge ends the glide, which would otherwise push against it in the following frames.
    m_Drag.StopGlide();
    Transform& content = m_ScrollingObject->GetTransform();
    const Vector3 place = content.GetPosition(), own = GetTransform().GetPosition();
    // Across the axis the content is also lined up with this object's position.
    content.SetPosition(m_IsVertical ? Vector3(own.x, place.y + gap, place.z) : Vector3(place.x + gap, own.y, place.z));
}

// --- Fingers

bool ScrollableView::OnTouchBegan(const TouchEvent& evt) {
    m_Drag.Begin(evt.position, m_IsVertical);
    NotifyObservers(TouchPhase::Began);
    // Content no longer than the window gives false here, although the drag was restarted and
    // observers were told Began.
    return m_BoxCollider && Along(m_ScrollingObjectHalfSize) > Along(m_BoxCollider->GetBounds().extents);
}

void ScrollableView::OnTouchMoved(const TouchEvent& evt) {
    const bool wasDragging = m_Drag.IsDragging();
    if (const auto way = m_Drag.Move(evt.position)) MoveWithDelta(*way);
    // Passes only in the move that turns the touch into a drag, so the buttons are cancelled once
    // per drag.
    if (wasDragging || !m_Drag.IsDragging()) return;
    for (const auto& button : m_ButtonsToCancelOnMove)
        if (button && button->IsButtonEnabled()) button->CancelButton();
}

void ScrollableView::OnTouchEnded(const TouchEvent&) {
    // If a glide follows, observers still get Moved after this Ended.
    m_Drag.End();
    NotifyObservers(TouchPhase::Ended);
}
