#include "techniques/threading/ThreadableObject.h"

#include "audio/sound/AudioManager.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "input/touch/GameCameras.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/View.h"
#include "techniques/threading/ThreadPath.h"
#include "techniques/threading/ThreadingLace.h"

#include <limits>

using namespace Engine;
using enum ThreadableObject::eThreadableObjectState;

void ThreadableObject::Describe(Class<ThreadableObject>& type) {
    using Self = ThreadableObject;
    type.Base<Subject>().Field("itemId", &Self::m_ItemId).Field("touchPriority", &Self::m_TouchPriority);
    type.Field("onTouchBeganSFX", &Self::m_OnTouchBeganSFX).Field("onTouchEndedSFX", &Self::m_OnTouchEndedSFX);
    type.Field("threadingLaceCollider", &Self::m_ThreadingLaceCollider);
    type.Field("handleMultipleTouches", &Self::m_HandleMultipleTouches);
    type.Field("scaleFactorOnDragged", &Self::m_ScaleFactorOnDragged).Field("vanishTime", &Self::m_VanishTime);
    type.Method("OnVanished", &Self::OnVanished);
}

void NonRotatingThreadableObject::Describe(Class<NonRotatingThreadableObject>& type) {
    type.Base<ThreadableObject>();
}

// --- Life

void ThreadableObject::OnStarted() {
    m_TouchComponent = std::make_unique<TouchableComponent>(*this, m_IsTouchEnabled);
    m_TouchComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchComponent->GetTouchHandler().SetHandleMultipleTouch(m_HandleMultipleTouches);
}

void ThreadableObject::OnDestroyed() {
    LeaveLace();
    Subject::OnDestroyed();
    m_TouchComponent.reset();
}

BoxCollider& ThreadableObject::ThreadingLaceCollider() const {
    return m_ThreadingLaceCollider ? *m_ThreadingLaceCollider : GetObject().GetOrAddComponent<BoxCollider>();
}

float ThreadableObject::Width() const {
    return ThreadingLaceCollider().GetSize().x * GetTransform().GetScale().x;
}

float ThreadableObject::Height() const {
    return ThreadingLaceCollider().GetSize().y * GetTransform().GetScale().y;
}

void ThreadableObject::SetTouchEnabled(bool isEnabled) {
    m_IsTouchEnabled = isEnabled;
    if (m_TouchComponent) m_TouchComponent->GetTouchHandler().SetSwallowsTouches(isEnabled);
}

void ThreadableObject::SetClosestThreadingLace(ThreadingLace* lace) {
    m_ClosestThreadingLace = lace;
}

// By its collider, which also holds for a piece whose first frame is still to come.
void ThreadableObject::DisableTouchableComponent() {
    for (Collider* collider : GetObject().GetComponents<Collider>())
        collider->SetEnabled(false);
    if (m_TouchComponent) m_TouchComponent->UnregisterTouchComponent();
}

void ThreadableObject::Discard() {
    SetTouchEnabled(false);
    DisableTouchableComponent();
    MoveToView();
    Tweens::Scale(GetObject(),
                  {.scale = {0, 0, 1}, .time = m_VanishTime, .easeType = Ease::QuadIn, .onComplete = "OnVanished"});
}

void ThreadableObject::OnVanished() {
    Destroy(&GetObject());
}

void ThreadableObject::LeaveLace() {
    if (auto* lace = GetComponentInParents<ThreadingLace>(Inactive::Included)) lace->RemoveThreadableObject(*this);
}

void ThreadableObject::MoveToView() {
    LeaveLace();
    View* view = FlowManager::IsInstanceNull() ? nullptr : FlowManager::Instance().CurrentView();
    GetObject().SetParent(view ? &view->GetObject() : nullptr, Keep::World);
}

// --- In the tray

void ThreadableObject::CloneStateTo(ITrayPiece& copy) const {
    auto* piece = dynamic_cast<ThreadableObject*>(&copy);
    if (!piece) return;
    piece->SetTouchEnabled(m_IsTouchEnabled);
    piece->m_ScaleFactorOnDragged = m_ScaleFactorOnDragged;
}

void ThreadableObject::LeaveTray() {
    m_FingerId.reset();
    MoveToView();
    RefreshSprites();
    for (Renderer* renderer : m_Sprites)
        if (Material* material = renderer->GetMaterial()) {
            material->SetNumber("_PositionBottom", std::numeric_limits<float>::lowest());
            material->SetNumber("_PositionTop", std::numeric_limits<float>::max());
        }
}

// --- On the finger

bool ThreadableObject::OnTouchBegan(const TouchEvent& evt) {
    if (m_FingerId || m_CurrentState == DRAGGING) return true; // the first finger keeps it
    m_FingerId = evt.fingerId;
    m_InitialTouchPosition = GameCameras::ToWorld(evt.position).XY();
    if (m_IsTouchEnabled && !m_IsNewThreadableObject && m_OnTouchBeganSFX)
        AudioManager::Instance().PlaySFX(m_OnTouchBeganSFX);
    return true;
}

void ThreadableObject::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsTouchEnabled || m_FingerId != evt.fingerId) return;
    const Vector2 place = GameCameras::ToWorld(evt.position).XY();
    if (m_CurrentState == DRAGGING || Distance(place, m_InitialTouchPosition) > DRAG_DISTANCE_THRESHOLD) DragTo(place);
}

// A finger that was canceled lets go like any other: nothing may stay hanging in the air.
void ThreadableObject::OnTouchEnded(const TouchEvent& evt) {
    if (m_FingerId != evt.fingerId) return;
    m_FingerId.reset();
    Release();
}

void ThreadableObject::OnItemFirstDrag() {
    MoveToView();
    SetGameplayScale(1.0f);
    SetOpacity(OPACITY_ON_MOVE);
}

void ThreadableObject::DragTo(Vector2 place) {
    if (m_CurrentState != DRAGGING) OnItemFirstDrag();
    GetTransform().SetPosition({place, DRAG_Z_DEPTH});
    SetRotation(place);
    ChangeState(DRAGGING);
}

void ThreadableObject::Release() {
    if (!m_IsNewThreadableObject && m_OnTouchEndedSFX) AudioManager::Instance().PlaySFX(m_OnTouchEndedSFX);
    if (m_CurrentState == DRAGGING) SetOpacity(DEFAULT_OPACITY);
    ChangeState(IDLE); // its observer threads it now, or throws it away
    if (m_IsTouchEnabled) SetGameplayScale(1.0f);
}

void ThreadableObject::ChangeState(eThreadableObjectState state) {
    if (std::exchange(m_CurrentState, state) != state || m_News.IsNone()) m_News = Table{{STATE_KEY, state}};
    NotifyObservers(m_News);
}

// --- Its looks

void ThreadableObject::RefreshSprites() {
    m_Sprites.clear();
    GetObject().CollectInChildren(m_Sprites, Inactive::Included);
}

void ThreadableObject::SetGameplayScale(float scale) {
    GetTransform().SetLocalScale({m_ScaleFactorOnDragged.XY() * scale, m_ScaleFactorOnDragged.z});
}

void ThreadableObject::SetPerpendicularToTangent(Vector2 tangent) {
    GetTransform().SetUp({-tangent.y, tangent.x, 0.0f});
}

void ThreadableObject::SetRotation(Vector2 finger) {
    if (!m_ClosestThreadingLace) return;
    const Vector2 way = m_ClosestThreadingLace->GetThreadPath().Bezier().ClosestPointOnBezier(finger) - finger;
    if (way.SquareLength() > 0.0f) GetTransform().SetUp({way, 0.0f});
}

void ThreadableObject::SetOpacity(float opacity) {
    RefreshSprites();
    for (Renderer* renderer : m_Sprites)
        if (Material* material = renderer->GetMaterial()) material->SetAlpha(opacity);
}

void ThreadableObject::SetThreadableObjectColor(Color color) {
    auto* renderer = GetComponent<Renderer>();
    if (Material* material = renderer ? renderer->GetMaterial() : nullptr) material->SetColor(color);
}
