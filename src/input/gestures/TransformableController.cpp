#include "input/gestures/TransformableController.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "input/gestures/FingerComponent.h"
#include "input/gestures/FingerController.h"
#include "input/touch/GameCameras.h"

using Engine::Vector3;

static Engine::EnumMembers MembersOf(TransformableController::TransformType) {
    using enum TransformableController::TransformType;
    return {{"Draggable", int(Draggable)},
            {"Rotatable", int(Rotatable)},
            {"Scalable", int(Scalable)},
            {"All", int(All)},
            {"None", int(None)}};
}

void TransformableController::Describe(Engine::Class<TransformableController>& type) {
    using Self = TransformableController;
    type.Base<Subject>().Field("minScaleRatio", &Self::m_MinScaleRatio).Field("maxScaleRatio", &Self::m_MaxScaleRatio);
    type.Field("touchPriority", &Self::m_TouchPriority).Field("swallowsTouches", &Self::m_SwallowsTouches);
    type.Field("handleMultipleTouch", &Self::m_HandleMultipleTouch).Field("type", &Self::m_Type);
    type.Field("isEnabled", &Self::m_IsEnabled).Field("draggableObject", &Self::m_DraggableObject);
    type.Field("sfxTouchBegin", &Self::m_SFXTouchBegin).Field("sfxTouchEnd", &Self::m_SFXTouchEnd);
    type.Field("useLocalScaleAtStart", &Self::m_UseLocalScaleAtStart).Field("useLossyScale", &Self::m_UseLossyScale);
}

void TransformableController::OnCreated() {
    if (!m_UseLocalScaleAtStart) return;
    m_StartingLocalScale = m_UseLossyScale ? GetTransform().GetScale() : GetTransform().GetLocalScale();
}

void TransformableController::OnStarted() {
    m_TouchComponent = std::make_unique<TouchableComponent>(*this, true);
    UpdateTouchHandlerProperties();
    m_Camera = GameCameras::GetMain();
    GetFingerController();
    ClearTouches();
}

void TransformableController::OnDestroyed() {
    Subject::OnDestroyed();
    Reset();
    m_TouchComponent.reset();
}

FingerController& TransformableController::GetFingerController() {
    if (!*m_FingerController)
        *m_FingerController =
            &Engine::SceneObject::Create("FingerController", GetObject().GetParent()).AddComponent<FingerController>();
    return **m_FingerController;
}

void TransformableController::SetSounds(std::shared_ptr<Engine::AudioClip> touchBegin,
                                        std::shared_ptr<Engine::AudioClip> touchEnd) {
    m_SFXTouchBegin = std::move(touchBegin);
    m_SFXTouchEnd = std::move(touchEnd);
}

void TransformableController::UpdateTouchHandlerProperties() {
    if (!m_TouchComponent) return;
    m_TouchComponent->UnregisterTouchComponent();
    m_TouchComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchComponent->GetTouchHandler().SetSwallowsTouches(m_SwallowsTouches);
    m_TouchComponent->GetTouchHandler().SetHandleMultipleTouch(m_HandleMultipleTouch);
}

void TransformableController::ClearTouches() {
    if (m_TouchComponent) m_TouchComponent->GetTouchHandler().ClearClaimedTouches();
    Reset();
}

void TransformableController::Reset() {
    OnFingerEnded();
    m_FirstFinger = nullptr;
    if (*m_FingerControllerTaker == this) *m_FingerControllerTaker = nullptr;
}

void TransformableController::OnFingerEnded() {
    if (m_SecondFinger && *m_FingerController) (*m_FingerController)->SetFingerAvailable(m_SecondFinger.Get());
    m_SecondFinger = nullptr;
}

// --- Scale

void TransformableController::SetScaleRatioLimits(float least, float most) {
    m_MinScaleRatio = least;
    m_MaxScaleRatio = most;
}

void TransformableController::SetClampedScaleRatio(float ratio) {
    m_UnclampedScaleRatio = ratio;
    m_CurrentScaleRatio = std::clamp(ratio, m_MinScaleRatio, std::max(m_MinScaleRatio, m_MaxScaleRatio));
}

void TransformableController::SetTransformableScale(float unclampedRatio) {
    SetClampedScaleRatio(unclampedRatio);
    SetTransformableScale();
}

void TransformableController::SetTransformableScale() {
    const Vector3 scale = m_StartingLocalScale * m_CurrentScaleRatio;
    if (m_UseLossyScale)
        GetTransform().SetScale(scale);
    else
        GetTransform().SetLocalScale(scale);
}

// --- Touches

bool TransformableController::OnTouchBegan(const TouchEvent& evt) {
    if (m_FirstFinger || !m_IsEnabled || *m_FingerControllerTaker) return false;
    *m_FingerControllerTaker = this;
    if (!m_Camera) m_Camera = GameCameras::GetMain();
    m_CurrentTouchedPosition = m_Camera ? m_Camera->ScreenToWorld(evt.position) : Vector3();
    m_Offset = (GetTransform().GetPosition() - m_CurrentTouchedPosition).XY();
    GetFingerController().UpdateFingers();
    m_FirstFinger = GetFingerController().GetFinger(evt.fingerId);
    if (m_FirstFinger) {
        m_FirstFinger->InitPosition();
        GetFingerController().LetFingersRest(); // a thumb that was there before pinches nothing
    }
    const bool isTaken = !m_DraggableObject || m_DraggableObject->OnTouchBegan(evt);
    if (!isTaken) Reset();
    if (m_SFXTouchBegin) AudioManager::Instance().PlaySFX(m_SFXTouchBegin);
    NotifyObservers(TouchStates::TouchStart);
    return isTaken;
}

void TransformableController::OnTouchMoved(const TouchEvent& evt) {
    if (!m_IsEnabled) return;
    if (IsDraggable()) {
        const float depth = GetTransform().GetPosition().z;
        if (m_Camera) m_CurrentTouchedPosition = m_Camera->ScreenToWorld(evt.position);
        m_CurrentTouchedPosition.z = depth;
        GetTransform().SetPosition(m_CurrentTouchedPosition + m_Offset);
    }
    if (m_DraggableObject) m_DraggableObject->OnTouchMoved(evt);
    NotifyObservers(TouchStates::TouchMove);
}

void TransformableController::OnTouchEnded(const TouchEvent& evt) {
    if (m_Camera) m_CurrentTouchedPosition = m_Camera->ScreenToWorld(evt.position);
    if (m_SFXTouchEnd) AudioManager::Instance().PlaySFX(m_SFXTouchEnd);
    Reset();
    if (m_DraggableObject) m_DraggableObject->OnTouchEnded(evt);
    NotifyObservers(TouchStates::TouchEnd);
}

// --- Two fingers

void TransformableController::OnUpdate() {
    if (!m_FirstFinger || !m_IsEnabled) return;
    LookForSecondFinger();
    if (m_SecondFinger && IsTransformable()) ApplyFingers();
}

float TransformableController::GetFingerAngle() const {
    const Vector3 way = m_SecondFinger->GetPosition() - m_FirstFinger->GetPosition();
    return std::atan2(way.y, way.x) * Engine::RadiansToDegrees;
}

void TransformableController::LookForSecondFinger() {
    FingerController& fingers = GetFingerController();
    if (!fingers.IsFingerAvailable()) return;
    FingerComponent* finger = fingers.GetAvailableFinger();
    if (!finger) return;
    m_SecondFinger = finger; // the one before it stays lent until it lifts, or it would come back at once
    finger->SetOnFingerEnded({this, &TransformableController::OnFingerEnded});
    finger->InitPosition();
    m_InitialDistance = Distance(m_FirstFinger->GetPosition(), finger->GetPosition());
    m_InitialScaleRatio = m_CurrentScaleRatio;
    m_OnSecondFingerRotation = GetTransform().GetLocalAngles().z;
    m_InitialTheta = GetFingerAngle();
}

void TransformableController::ApplyFingers() {
    const float distance = Distance(m_FirstFinger->GetPosition(), m_SecondFinger->GetPosition());
    if (m_InitialDistance > 0.0f) SetClampedScaleRatio(distance / m_InitialDistance * m_InitialScaleRatio);
    if (IsScalable()) SetTransformableScale();
    if (!IsRotatable() || !(m_FirstFinger->IsMoving(false) || m_SecondFinger->IsMoving(false))) return;
    const Vector3 angles = GetTransform().GetLocalAngles();
    const float turned = Engine::AngleBetween(m_InitialTheta, GetFingerAngle());
    GetTransform().SetLocalAngles({angles.x, angles.y, turned + m_OnSecondFingerRotation});
}
