#include "techniques/threading/ThreadingLace.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/threading/ThreadPath.h"
#include "techniques/threading/ThreadableObject.h"

#include <algorithm>

using namespace Engine;
using News = ThreadingLace::eThreadableObjectEvents;
using SlideNews = ThreadingLace::eThreadableObjectSlide;
using Alignment = LaceLayout::eAlignment;

static Vector2 PlaceOf(const Component& piece) {
    return piece.GetTransform().GetPosition().XY();
}

void ThreadingLace::Describe(Class<ThreadingLace>& type) {
    type.Base<Subject>().Field("threadPath", &ThreadingLace::m_ThreadPath).Needed();
    type.Field("threadableLayerType", &ThreadingLace::m_ThreadableLayerType)
        .Field("threadableObjectMovingSpeed", &ThreadingLace::m_ThreadableObjectMovingSpeed)
        .Field("threadableObjectFallingSpeed", &ThreadingLace::m_ThreadableObjectFallingSpeed)
        .Field("depthBetweenObjects", &ThreadingLace::m_DepthBetweenObjects);
}

// --- What it holds

int ThreadingLace::IndexOf(const ThreadableObject* piece) const {
    for (size_t i = 0; piece && i < m_ThreadableObjects.size(); ++i)
        if (m_ThreadableObjects[i].Get() == piece) return int(i);
    return -1;
}

std::vector<ThreadableObject*> ThreadingLace::ThreadableObjectsList() const {
    std::vector<ThreadableObject*> pieces;
    for (const auto& entry : m_ThreadableObjects)
        if (entry != m_EmptySpaceThreadableObject && entry != m_CenteredSpacerThreadableObject)
            pieces.push_back(entry.Get());
    return pieces;
}

int ThreadingLace::NumThreadableObjects() const {
    return int(ThreadableObjectsList().size());
}

LaceLayout ThreadingLace::GetLayout(bool withGap) const {
    std::optional<size_t> spacer;
    m_Widths.clear();
    for (const auto& entry : m_ThreadableObjects) {
        if (entry == m_CenteredSpacerThreadableObject) spacer = m_Widths.size();
        if (withGap || entry != m_EmptySpaceThreadableObject) m_Widths.push_back(entry->Width());
    }
    const ThreadPath& path = *m_ThreadPath;
    return {path.Alignment(), path.MinRatio(), path.MaxRatio(), path.Bezier().GetLength(), m_Widths, spacer};
}

bool ThreadingLace::ThreadingLaceFull() const {
    return GetLayout(false).IsFull(m_MaxThreadableObjectWidth);
}

bool ThreadingLace::IsInSafeZone(Vector2 point) const {
    return m_ThreadPath->IsInSafeZone(point);
}

// A piece that a gap pushes beyond the curve waits at its end.
Vector2 ThreadingLace::GetThreadPathPosition(float ratio) const {
    return m_ThreadPath->Bezier().PositionOnBezier(Clamp01(ratio)).XY();
}

float ThreadingLace::GetClosestRatio(const ThreadableObject& piece) const {
    return std::clamp(m_ThreadPath->Bezier().ClosestRatioOnBezier(PlaceOf(piece)), m_ThreadPath->MinRatio(),
                      m_ThreadPath->MaxRatio());
}

// --- Pieces come and go

void ThreadingLace::AddThreadableObject(ThreadableObject& piece, bool fromDrag) {
    if (Holds(piece)) return;
    RemoveShift(); // another finger's
    const LaceLayout layout = GetLayout(false);
    const bool isAtEnd = layout.HasRoomOnTheRight(m_MaxThreadableObjectWidth);
    if (!isAtEnd && !layout.HasRoomOnTheLeft(m_MaxThreadableObjectWidth)) return piece.Discard();

    m_ThreadableObjects.emplace(isAtEnd ? m_ThreadableObjects.end() : m_ThreadableObjects.begin(), &piece);
    ThreadableObject::Slide& slide = piece.GetSlide();
    slide.currentRatio = fromDrag ? GetClosestRatio(piece) : isAtEnd ? layout.maxRatio : layout.minRatio;
    slide.isInitiated = true;
    SetThreadableObjectOnThreadingLace(piece, slide.currentRatio);
    Welcome(piece);
    slide.speed = m_ThreadableObjectFallingSpeed;
}

void ThreadingLace::InsertThreadableObject(ThreadableObject& piece) {
    const int index = IndexOf(m_EmptySpaceThreadableObject.Get());
    if (index < 0) return AddThreadableObject(piece, true);
    m_ThreadableObjects[size_t(index)] = &piece;
    DestroyEmptyThreadableObject();
    m_LastEmptyThreadableObjectIndex = -1;

    const bool isFirst = index == 0, isLast = index + 1 == int(m_ThreadableObjects.size());
    const Alignment alignment = m_ThreadPath->Alignment();
    if ((!isFirst && !isLast) || (isFirst && alignment == Alignment::LEFT_OR_TOP) ||
        (isLast && alignment == Alignment::RIGHT_OR_BOTTOM)) {
        SetThreadableObjectOnThreadingLaceWithoutAnimation(piece);
        NotifyObservers(SlideNews::NO_SLIDE);
    } else { // at the free end: it slides in from where it was dropped
        piece.GetSlide().currentRatio = GetClosestRatio(piece);
        piece.GetSlide().isInitiated = true;
        SetThreadableObjectOnThreadingLace(piece, piece.GetSlide().currentRatio);
    }
    Welcome(piece);
}

void ThreadingLace::Welcome(ThreadableObject& piece) {
    piece.GetObject().SetParent(&GetObject(), Keep::World);
    piece.GetObject().SetLayerWithChildren(Layers::Find(m_ThreadableLayerType));
    SetThreadableObjectsGoalRatio();
    AutoDeleteExcessThreadableObjects();
    NotifyObservers(News::NEW);
}

void ThreadingLace::AutoDeleteExcessThreadableObjects() {
    for (const auto& piece : std::vector(m_ThreadableObjects)) {
        const int index = IndexOf(piece.Get());
        const LaceLayout layout = GetLayout(true);
        if (index < 0 ||
            (!layout.IsExceedingLeft(size_t(index), 0.0f) && !layout.IsExceedingRight(size_t(index), 0.0f)))
            continue;
        piece->Discard();
        NotifyObservers(News::DELETED);
    }
}

void ThreadingLace::RemoveThreadableObject(ThreadableObject& piece) {
    if (std::erase(m_ThreadableObjects, &piece) > 0) SetThreadableObjectsGoalRatio();
}

void ThreadingLace::RemoveLastThreadableObjectAdded() {
    const auto pieces = ThreadableObjectsList();
    if (!pieces.empty()) pieces.back()->Discard();
}

void ThreadingLace::EnableAllThreadableObjects() {
    for (const auto& piece : m_ThreadableObjects)
        piece->SetTouchEnabled(true);
}

void ThreadingLace::DisableAllThreadableObjects() {
    for (const auto& piece : m_ThreadableObjects)
        piece->SetTouchEnabled(false);
}

// --- Their places

void ThreadingLace::SetThreadableObjectsGoalRatio() {
    const LaceLayout layout = GetLayout(true);
    for (size_t i = 0; i < m_ThreadableObjects.size(); ++i) {
        ThreadableObject::Slide& slide = m_ThreadableObjects[i]->GetSlide();
        slide.speed = m_ThreadableObjectMovingSpeed;
        slide.goalRatio = layout.GetRatio(i);
        // Its depth follows its place in the row, also if it has no way to go.
        SetThreadableObjectOnThreadingLace(*m_ThreadableObjects[i], slide.currentRatio);
    }
}

void ThreadingLace::SetThreadableObjectOnThreadingLace(ThreadableObject& piece, float ratio) {
    if (piece.State() == ThreadableObject::eThreadableObjectState::DRAGGING) return;
    const float depth = m_ThreadPath->GetTransform().GetPosition().z + THREADABLE_OBJECT_Z_DEPTH +
                        m_DepthBetweenObjects * float(int(m_ThreadableObjects.size()) - IndexOf(&piece));
    piece.GetTransform().SetPosition({GetThreadPathPosition(ratio), depth});
    constexpr float Reach = 0.01f;
    const Vector2 tangent = GetThreadPathPosition(ratio + Reach) - GetThreadPathPosition(ratio - Reach);
    if (tangent.SquareLength() > 0.0f) piece.SetPerpendicularToTangent(tangent.Normalized());
}

void ThreadingLace::SetThreadableObjectOnThreadingLaceWithoutAnimation(ThreadableObject& piece) {
    const float ratio = GetLayout(true).GetRatio(size_t(IndexOf(&piece)));
    piece.GetSlide() = {.currentRatio = ratio, .goalRatio = ratio};
    SetThreadableObjectOnThreadingLace(piece, ratio);
    piece.SetTouchEnabled(true);
}

void ThreadingLace::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    for (size_t i = 0; i < m_ThreadableObjects.size(); ++i) // observers are told on the way
        SlideOn(*m_ThreadableObjects[i]);
}

void ThreadingLace::SlideOn(ThreadableObject& piece) {
    ThreadableObject::Slide& slide = piece.GetSlide();
    if (slide.currentRatio != slide.goalRatio) {
        const float step = Time::Delta() * slide.speed * m_ThreadPath->ThreadableObjectSpeedModifier();
        slide.currentRatio = std::clamp(slide.goalRatio, slide.currentRatio - step, slide.currentRatio + step);
        slide.isMoving = true;
        SetThreadableObjectOnThreadingLace(piece, slide.currentRatio);
    }
    if (!slide.isMoving) return; // else it arrives, also if its goal has come to it
    slide.isMoving = slide.currentRatio != slide.goalRatio;
    piece.SetTouchEnabled(!slide.isMoving);
    if (std::exchange(slide.isInitiated, false)) {
        slide.isSliding = true;
        NotifyObservers(SlideNews::STARTED);
    }
    if (!slide.isMoving && std::exchange(slide.isSliding, false)) NotifyObservers(SlideNews::ENDED);
}

// --- The gap

void ThreadingLace::ShiftThreadableObjectsAtClosestOpening(const ThreadableObject& dragged) {
    if (m_ThreadableObjects.empty() || (m_HoveringThreadableObject && !IsShiftedFor(dragged))) return;
    m_HoveringThreadableObject = &dragged;
    const Vector2 place = m_ThreadPath->Bezier().ClosestPointOnBezier(PlaceOf(dragged));
    ThreadableObject& touched = **std::ranges::min_element(
        m_ThreadableObjects, {}, [&](const auto& entry) { return Distance(PlaceOf(*entry), place); });
    if (m_EmptySpaceThreadableObject == &touched) return;

    const BoxCollider& box = touched.ThreadingLaceCollider();
    const auto distanceToEdge = [&](float side) {
        const Vector3 edge = box.GetCenter() + Vector3(side * touched.Width() / 2.0f, 0.0f, 0.0f);
        return Distance(box.GetTransform().ToWorld(edge).XY(), place);
    };
    InsertEmptyThreadableObject(touched, dragged, distanceToEdge(-1.0f) <= distanceToEdge(1.0f));
    SetThreadableObjectsGoalRatio();
    CheckForNewShift();
}

void ThreadingLace::InsertEmptyThreadableObject(ThreadableObject& neighbour, const ThreadableObject& inserted,
                                                bool isLeft) {
    if (!m_EmptySpaceThreadableObject) {
        const auto source = Resources::Load<Template>(EMPTY_OBJECT_PATH);
        if (!source) return Log::Error("Resource doesn't exist in this path {0}", EMPTY_OBJECT_PATH);
        SceneObject& gap = source->Make();
        gap.SetParent(&GetObject(), Keep::World);
        m_EmptySpaceThreadableObject = &gap.GetOrAddComponent<ThreadableObject>();
    }
    ThreadableObject& gap = *m_EmptySpaceThreadableObject;
    BoxCollider& box = gap.ThreadingLaceCollider();
    box.SetSize({inserted.Width(), inserted.Height(), box.GetSize().z});
    std::erase(m_ThreadableObjects, &gap);
    m_ThreadableObjects.emplace(m_ThreadableObjects.begin() + IndexOf(&neighbour) + (isLeft ? 0 : 1), &gap);
    SetThreadableObjectOnThreadingLaceWithoutAnimation(gap);
}

void ThreadingLace::DestroyEmptyThreadableObject() {
    m_HoveringThreadableObject = nullptr;
    if (!m_EmptySpaceThreadableObject) return;
    std::erase(m_ThreadableObjects, m_EmptySpaceThreadableObject);
    Destroy(&std::exchange(m_EmptySpaceThreadableObject, nullptr)->GetObject());
}

void ThreadingLace::RemoveShift() {
    if (!m_EmptySpaceThreadableObject) return;
    DestroyEmptyThreadableObject();
    SetThreadableObjectsGoalRatio();
    CheckForNewShift();
}

void ThreadingLace::CheckForNewShift() {
    const int index = IndexOf(m_EmptySpaceThreadableObject.Get());
    if (std::exchange(m_LastEmptyThreadableObjectIndex, index) != index) NotifyObservers(News::SHIFTED);
}

// --- The whole row

void ThreadingLace::CenterThreadableObjects() {
    DestroyEmptyThreadableObject();
    for (const auto& piece : m_ThreadableObjects)
        SetThreadableObjectOnThreadingLaceWithoutAnimation(*piece);
}

void ThreadingLace::InsertCenteredSpacer(ThreadableObject& centeredSpacer) {
    if (m_CenteredSpacerThreadableObject) return;
    const auto middle = std::ptrdiff_t(GetLayout(true).FindMiddle());
    m_ThreadableObjects.emplace(m_ThreadableObjects.begin() + middle, &centeredSpacer);
    m_CenteredSpacerThreadableObject = &centeredSpacer;
    centeredSpacer.GetObject().SetParent(&GetObject(), Keep::World);
    CenterThreadableObjects();
}

void ThreadingLace::RemoveCenteredSpacer() {
    std::erase(m_ThreadableObjects, std::exchange(m_CenteredSpacerThreadableObject, nullptr));
    CenterThreadableObjects();
}

// The old path stays if there is no new one.
void ThreadingLace::SwitchThreadPath(const std::string& id) {
    if (id.empty()) return;
    const auto source = Resources::Load<Template>(id);
    SceneObject* object = source ? &source->Make(&GetObject()) : nullptr;
    auto* path = object ? object->GetComponent<ThreadPath>() : nullptr;
    if (!path) {
        Log::Warning("Could not find the chain {0} in resources", id);
        return Destroy(object);
    }
    Destroy(&std::exchange(m_ThreadPath, path)->GetObject());
    path->GetTransform().SetLocalPosition({});
    path->BuildBezier();
    CenterThreadableObjects();
}

void ThreadingLace::SetLayer(std::string_view name) {
    for (Transform* part : GetComponentsInChildren<Transform>(Inactive::LeftOut))
        part->GetObject().SetLayer(Layers::Find(name));
}

Bounds ThreadingLace::GetExtents() const {
    std::optional<Bounds> extents;
    const auto widen = [&](const Bounds& bounds) { extents = extents.value_or(bounds).Including(bounds); };
    for (const Component* part :
         std::initializer_list<Component*>{m_ThreadPath->Sprite(), m_ThreadPath->DecorationAnchor()})
        if (part)
            for (const Renderer* renderer : part->GetComponentsInChildren<Renderer>(Inactive::LeftOut))
                widen(renderer->GetBounds());
    for (const auto& piece : m_ThreadableObjects)
        widen(piece->ThreadingLaceCollider().GetBounds());
    return extents.value_or(Bounds());
}
