#include "steps/baking/ChamberStepView.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Flash.h"
#include "recipes/items/ApplianceTool.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

void ChamberStepView::Describe(Class<ChamberStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("flashAnimation", &ChamberStepView::m_FlashAnimation).Needed();
    type.Field("arrivalSFX", &ChamberStepView::m_ArrivalSFX);
}

// --- Setting up

void ChamberStepView::Install(ApplianceTool& appliance) {
    if (m_Appliance && m_Appliance != &appliance) {
        m_Appliance->UnregisterObserver(*this);
        TakeDessertOut();
        Destroy(&m_Appliance->GetObject());
    }
    m_Appliance = &appliance;
    appliance.RegisterObserver(*this);
    appliance.GetObject().SetParent(&GetObject(), Keep::World);
}

void ChamberStepView::PutDessertOn(Transform& anchor) {
    UnregisterRecipeItem(*m_Dessert); // which waited on the table
    m_Dessert->GetObject().SetActive(true);
    m_Dessert->GetObject().SetParent(&anchor.GetObject(), Keep::Nothing);
}

void ChamberStepView::RescaleDessert(const Collider& space) {
    const SceneObject* child = m_Dessert->GetObject().FindChild("DraggingZone");
    const Collider* zone = child ? child->GetComponent<Collider>() : nullptr;
    if (!zone) return;
    const Vector3 room = space.GetBounds().Size() * DESSERT_RESCALING_THRESHOLD, size = zone->GetBounds().Size();
    const float factor =
        ChooseFactor(size.x > room.x ? room.x / size.x : 1.0f, size.y > room.y ? room.y / size.y : 1.0f);
    if (factor == 1.0f) return;
    Transform& dessert = m_Dessert->GetTransform();
    dessert.SetLocalScale(dessert.GetLocalScale() * factor);
    dessert.SetPosition(dessert.GetPosition() -
                        Vector3(0.0f, zone->GetBounds().Min().y - space.GetBounds().Min().y, 0.0f));
}

void ChamberStepView::OnStepStarted() {
    BaseRecipeStepView::OnStepStarted();
    if (m_Appliance) { // it swells up around the food, with a thud
        Transform& appliance = m_Appliance->GetTransform();
        const Vector3 scale = appliance.GetLocalScale();
        appliance.SetLocalScale(scale * 0.6f);
        Tweens::Scale(m_Appliance->GetObject(), {.scale = scale, .time = 0.25f, .easeType = Ease::QuadOut});
        Tweens::PunchScale(m_Appliance->GetObject(), {.amount = {0.08f, 0.08f, 0.0f}, .time = 0.6f});
        if (m_ArrivalSFX) AudioManager::Instance().PlaySFX(m_ArrivalSFX);
    }
    if (!GetStep() || m_Appliance) return;
    Log::Error("{0}: none of its appliances suits this kind of step.", GetStep()->Place());
    ShowNextButton();
}

// --- A lost game

void ChamberStepView::OnGameLost(std::string_view eventName) {
    m_ResetTimer = WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON;
    if (std::exchange(m_FailEventSent, true)) return;
    SendEvent(eventName);
    PlayCustomVO("FAIL");
}

void ChamberStepView::OnUpdate() {
    BaseRecipeStepView::OnUpdate();
    if (m_ResetTimer <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_ResetTimer -= Time::Delta();
    if (m_ResetTimer <= 0.0f) StartReset();
}

void ChamberStepView::StartReset() {
    m_FlashAnimation->Play({this, &ChamberStepView::Reset});
}

void ChamberStepView::Reset() {
    BaseRecipeStepView::Reset();
    m_FailEventSent = false;
}

// --- Going on

// Its item goes with the appliance, unless the next step wants it.
void ChamberStepView::StartClosingSequence() {
    if (m_Appliance && StepState() == eStepState::GOING_TO_NEXT) {
        const Transform& appliance = m_Appliance->GetTransform();
        RegisterRecipeItem(*m_Appliance, appliance.GetPosition(), appliance.GetLocalScale(), true, true);
        if (m_Dessert && m_Dessert->ShouldHideOnNextStep())
            UnregisterRecipeItem(*m_Dessert);
        else
            TakeDessertOut();
    }
    BaseRecipeStepView::StartClosingSequence();
}

void ChamberStepView::OnHideCompleted() {
    BaseRecipeStepView::OnHideCompleted();
    TakeDessertOut();
}

void ChamberStepView::TakeDessertOut() {
    if (m_Dessert) m_Dessert->GetObject().SetParent(&RecipeManager::Instance().GetObject(), Keep::World);
}
