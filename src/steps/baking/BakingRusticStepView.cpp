#include "steps/baking/BakingRusticStepView.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Flash.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/ovens/OvenRustic.h"

using namespace Engine;

void BakingRusticStepView::Describe(Class<BakingRusticStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("flashAnimation", &BakingRusticStepView::m_FlashAnimation).Needed();
}

// --- Setting up

void BakingRusticStepView::OnViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnViewLoaded(parameters);
    if (!m_Dessert && GetStep()) LoadDessert();
}

void BakingRusticStepView::LoadDessert() {
    const std::string id = GetStep()->RetrieveComponentIDByTag(BakingRusticRecipeStep::ITEM_TAG);
    m_Dessert = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    if (!m_Dessert) return;
    for (auto* touchable : m_Dessert->GetComponentsInChildren<TouchableObject>(Inactive::Included))
        touchable->SetActive(false);
}

void BakingRusticStepView::OnDisplayCompleted() {
    RecipeStepView::OnDisplayCompleted();
    if (m_Dessert && !m_SelectedOven) m_Dessert->GetObject().SetActive(false);
}

void BakingRusticStepView::InitAppliance(ApplianceTool* appliance) {
    if (auto* oven = dynamic_cast<OvenRustic*>(appliance)) {
        if (m_SelectedOven && m_SelectedOven != oven) {
            m_SelectedOven->UnregisterObserver(*this);
            TakeDessertOut();
            Destroy(&m_SelectedOven->GetObject());
        }
        m_SelectedOven = oven;
        oven->RegisterObserver(*this);
        oven->GetObject().SetParent(&GetObject(), Keep::World);
        if (m_Dessert) SetDessert();
        oven->Init(m_Dessert.Get());
        SendEvent(EVENT_OVEN_HEATING);
    }
    RecipeStepView::InitAppliance(appliance);
}

void BakingRusticStepView::SetDessert() {
    Transform& anchor = m_SelectedOven->DessertAnchor();
    m_Dessert->GetObject().SetActive(true);
    m_Dessert->GetObject().SetParent(&anchor.GetObject(), Keep::Nothing);
    RescaleDessert();
    RegisterRecipeItem(*m_Dessert, anchor.GetPosition(), m_Dessert->GetTransform().GetLocalScale(), true, false);
}

void BakingRusticStepView::RescaleDessert() {
    const SceneObject* child = m_Dessert->GetObject().FindChild("DraggingZone");
    const Collider* zone = child ? child->GetComponent<Collider>() : nullptr;
    if (!zone) return;
    const Bounds space = m_SelectedOven->DessertSpace().GetBounds();
    const Vector3 room = space.Size() * DESSERT_RESCALING_THRESHOLD, size = zone->GetBounds().Size();
    const float factor = std::min(size.x > room.x ? room.x / size.x : 1.0f, size.y > room.y ? room.y / size.y : 1.0f);
    if (factor == 1.0f) return;
    Transform& dessert = m_Dessert->GetTransform();
    dessert.SetLocalScale(dessert.GetLocalScale() * factor);
    dessert.SetPosition(dessert.GetPosition() - Vector3(0.0f, zone->GetBounds().Min().y - space.Min().y, 0.0f));
}

void BakingRusticStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (!GetStep() || m_SelectedOven) return;
    Log::Error("{0}: none of its appliances is an oven with bellows.", GetStep()->Place());
    ShowNextButton();
}

// --- Baking

void BakingRusticStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (!m_SelectedOven || &subject != m_SelectedOven.Get()) return;
    if (const bool* isSuccess = args.Get<bool>()) {
        *isSuccess ? OnSuccess() : OnFail();
    } else if (args == Value(OvenRustic::eState::OVER)) {
        SendEvent(EVENT_OVEN_IMMEDIATE_FAIL);
    } else if (args == Value(OvenRustic::eState::SUCCESS)) {
        PausePrompt();
        SendEvent(EVENT_OVEN_IMMEDIATE_SUCCESS);
    } else if (args == Value(OvenRustic::eOvenAction::TAP)) {
        ResumePrompt();
        SendEvent(EVENT_OVEN_TAP, m_SelectedOven.Get());
    }
}

void BakingRusticStepView::OnFail() {
    m_ResetTimer = WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON;
    if (std::exchange(m_HeatEventSent, true)) return;
    SendEvent(EVENT_OVEN_FAIL);
    PlayCustomVO("FAIL");
}

void BakingRusticStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    if (m_ResetTimer <= 0.0f || PauseManager::Instance().IsPaused()) return;
    m_ResetTimer -= Time::Delta();
    if (m_ResetTimer <= 0.0f) StartReset();
}

void BakingRusticStepView::StartReset() {
    m_FlashAnimation->Play({this, &BakingRusticStepView::Reset});
}

void BakingRusticStepView::Reset() {
    RecipeStepView::Reset();
    m_HeatEventSent = false;
    if (!m_SelectedOven) return;
    m_SelectedOven->Reset();
    m_SelectedOven->Init(m_Dessert.Get());
}

// --- Going on

void BakingRusticStepView::OnSuccess() {
    SendEvent(EVENT_OVEN_SUCCESS);
    OnNextStep();
}

// The oven slides off. Its item goes with it, unless the next step wants it.
void BakingRusticStepView::StartClosingSequence() {
    if (m_SelectedOven && StepState() == eStepState::GOING_TO_NEXT) {
        const Transform& oven = m_SelectedOven->GetTransform();
        RegisterRecipeItem(*m_SelectedOven, oven.GetPosition(), oven.GetLocalScale(), true, true);
        if (m_Dessert && m_Dessert->ShouldHideOnNextStep())
            UnregisterRecipeItem(*m_Dessert);
        else
            TakeDessertOut();
    }
    RecipeStepView::StartClosingSequence();
}

void BakingRusticStepView::OnHideCompleted() {
    RecipeStepView::OnHideCompleted();
    TakeDessertOut();
}

void BakingRusticStepView::TakeDessertOut() {
    if (m_Dessert) m_Dessert->GetObject().SetParent(&RecipeManager::Instance().GetObject(), Keep::World);
}
