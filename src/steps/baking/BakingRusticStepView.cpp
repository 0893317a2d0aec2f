#include "steps/baking/BakingRusticStepView.h"

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/ovens/OvenRustic.h"

using namespace Engine;

// --- Setting up

void BakingRusticStepView::OnViewLoaded(const Parameters& parameters) {
    ChamberStepView::OnViewLoaded(parameters);
    if (!m_Dessert && GetStep()) LoadDessert();
}

void BakingRusticStepView::LoadDessert() {
    const std::string id = GetStep()->RetrieveComponentIDByTag(BakingRusticRecipeStep::ITEM_TAG);
    m_Dessert = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    if (!m_Dessert) return;
    for (auto* touchable : m_Dessert->GetComponentsInChildren<TouchableObject>(Inactive::Included))
        touchable->SetActive(false);
    ShowWhileChoosing(*m_Dessert);
}

void BakingRusticStepView::InitAppliance(ApplianceTool* appliance) {
    if (auto* oven = dynamic_cast<OvenRustic*>(appliance)) {
        Install(*oven);
        m_SelectedOven = oven;
        if (m_Dessert) SetDessert();
        oven->Init(m_Dessert.Get());
        SendEvent(EVENT_OVEN_HEATING);
    }
    ChamberStepView::InitAppliance(appliance);
}

void BakingRusticStepView::SetDessert() {
    Transform& anchor = m_SelectedOven->DessertAnchor();
    PutDessertOn(anchor);
    RescaleDessert(m_SelectedOven->DessertSpace());
    RegisterRecipeItem(*m_Dessert, anchor.GetPosition(), m_Dessert->GetTransform().GetLocalScale(), true, false);
}

// --- Baking

void BakingRusticStepView::OnNotify(ISubject& subject, const Value& args) {
    ChamberStepView::OnNotify(subject, args);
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

void BakingRusticStepView::Reset() {
    ChamberStepView::Reset();
    if (!m_SelectedOven) return;
    m_SelectedOven->Reset();
    m_SelectedOven->Init(m_Dessert.Get());
}

// --- Going on

void BakingRusticStepView::OnSuccess() {
    SendEvent(EVENT_OVEN_SUCCESS);
    OnNextStep();
}
