#include "techniques/dough/assembling/AssembleController.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchableObject.h"
#include "techniques/dough/assembling/Assemblable.h"

using namespace Engine;

void AssembleController::Describe(Class<AssembleController>& type) {
    type.Base<SubjectObserver>();
    type.Field("topLayer", &AssembleController::m_TopLayer).Needed();
    type.Field("topLayerSeparatedAnchor", &AssembleController::m_TopLayerSeparatedAnchor).Needed();
    type.Field("topLayerAssembledAnchor", &AssembleController::m_TopLayerAssembledAnchor).Needed();
    type.Field("assemblingType", &AssembleController::m_AssemblingType)
        .Field("glideHomeTime", &AssembleController::m_GlideHomeTime)
        .Method("OnAssemblingCompleted", &AssembleController::OnAssemblingCompleted);
}

void AssembleController::OnStarted() {
    SubjectObserver::OnStarted();
    m_Assemblable = m_TopLayer->GetComponentInChildren<Assemblable>(Inactive::Included);
    m_Assemblable->RegisterObserver(*this);
    m_Assemblable->m_OnMissed.Add(this, &AssembleController::GlideHome);
    SetTouchable(true); // no sooner: a flick that nobody hears would lock the layer
}

void AssembleController::Reset() {
    Tweens::Stop(*m_TopLayer);
    m_TopLayer->GetTransform().SetPosition(m_TopLayerSeparatedAnchor->GetTransform().GetPosition());
    SetTouchable(true);
    if (m_Assemblable) m_Assemblable->Reset();
}

void AssembleController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (dynamic_cast<Assemblable*>(&subject)) AssembleCake();
}

void AssembleController::AssembleCake() {
    SetTouchable(false);
    NotifyObservers(eAssemblingEvent::ASSEMBLING);
    Tweens::Move(*m_TopLayer, {.position = m_TopLayerAssembledAnchor->GetTransform().GetPosition(),
                               .speed = MOVEMENT_SPEED,
                               .easeType = Ease::QuadInOut,
                               .onComplete = "OnAssemblingCompleted",
                               .onCompleteTarget = &GetObject()});
}

void AssembleController::OnAssemblingCompleted() {
    NotifyObservers(eAssemblingEvent::ASSEMBLED);
}

void AssembleController::GlideHome() {
    Tweens::Move(*m_TopLayer, {.position = m_TopLayerSeparatedAnchor->GetTransform().GetPosition(),
                               .time = m_GlideHomeTime,
                               .easeType = Ease::QuadInOut});
}

void AssembleController::SetTouchable(bool isTouchable) {
    if (auto* touchable = m_TopLayer->GetComponentInChildren<TouchableObject>(Inactive::Included))
        touchable->SetActive(isTouchable);
}
