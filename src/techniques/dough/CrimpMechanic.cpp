#include "techniques/dough/CrimpMechanic.h"

#include "audio/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/BakingUtils.h"

using namespace Engine;

void CrimpMechanic::Describe(Class<CrimpMechanic>& type) {
    type.Base<SubjectObserver>()
        .Field("pulseHint", &CrimpMechanic::m_PulseHint)
        .Field("sfxCrimp", &CrimpMechanic::m_SFXCrimp);
}

void CrimpMechanic::SetDessert(RecipeItem& dessert) {
    m_Parts.clear();
    const Transform* container = BakingUtils::FindTransformInHierarchy(dessert.GetTransform(), PARTS_CONTAINER_NAME);
    if (!container) return;
    for (TouchableObject* part : container->GetComponentsInChildren<TouchableObject>(Inactive::Included)) {
        m_Parts.emplace_back(part);
        part->RegisterObserver(*this);
        part->SetActive(false);
        part->GetComponent<Renderer>()->SetEnabled(false);
    }
}

void CrimpMechanic::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    TouchableObject* part = GetNextUncrimpedPart();
    if (&subject != part || args != Value(TouchableComponent::TouchableComponentState::TouchEnded)) return;
    part->GetComponent<Renderer>()->SetEnabled(true);
    part->SetActive(false);
    if (auto* pinch = part->GetComponent<ClipPlayer>()) pinch->Play();
    GetToNextPart();
    if (m_SFXCrimp) AudioManager::Instance().PlaySFX(m_SFXCrimp);
}

void CrimpMechanic::GetToNextPart() {
    if (TouchableObject* part = GetNextUncrimpedPart()) {
        part->SetActive(true);
        MoveHint(*part);
        return;
    }
    if (m_PulseHint) {
        m_PulseHint->StopAnimation();
        m_PulseHint->GetObject().SetActive(false);
    }
    NotifyObservers(events::STEP_COMPLETED);
}

TouchableObject* CrimpMechanic::GetNextUncrimpedPart() const {
    for (const auto& part : m_Parts)
        if (part && !part->GetComponent<Renderer>()->IsEnabled()) return part.Get();
    return nullptr;
}

void CrimpMechanic::MoveHint(const TouchableObject& part) {
    if (!m_PulseHint) return;
    Transform& hint = m_PulseHint->GetTransform();
    hint.GetObject().SetActive(true);
    hint.SetPosition({part.GetTransform().GetPosition().XY(), hint.GetPosition().z});
    m_PulseHint->StartAnimation();
}
