#include "steps/baking/FreezeStepView.h"

#include "engine/scene/SceneObject.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"
#include "techniques/ovens/Freezer.h"
#include "techniques/ovens/OvenRustic.h"

using namespace Engine;

void FreezeRecipeStep::Check(StepCheck& check) const {
    if (Appliances().empty()) check.Fault("it has no freezer among its appliances");
    if (RetrieveComponentIDByTag(DEFAULT_TARGET_TAG).empty())
        check.Fault(std::string("it lists nothing tagged ") + DEFAULT_TARGET_TAG);
    check.RunsNoEndActions();
}

Freezer* FreezeStepView::SelectedFreezer() const {
    return m_SelectedFreezer.Get();
}

void FreezeStepView::OnStepViewLoaded(const Parameters& parameters) {
    ChamberStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    m_Dessert = RecipeManager::Instance().GetRecipeItem(
        GetStep()->RetrieveComponentIDByTag(FreezeRecipeStep::DEFAULT_TARGET_TAG));
    if (m_Dessert) ShowWhileChoosing(*m_Dessert);
}

void FreezeStepView::InitAppliance(ApplianceTool* appliance) {
    if (auto* freezer = dynamic_cast<Freezer*>(appliance); freezer && m_Dessert) {
        Install(*freezer);
        m_SelectedFreezer = freezer;
        SetDessert();
        freezer->Init(m_Dessert->GetObject());
        SendEvent(EVENT_FREEZER_FREEZING);
    }
    ChamberStepView::InitAppliance(appliance);
}

void FreezeStepView::SetDessert() {
    PutDessertOn(m_SelectedFreezer->DessertAnchor());
    m_Dessert->DesactivateShadow();
    RescaleDessert(m_SelectedFreezer->DessertSpace());
}

void FreezeStepView::OnNotify(ISubject& subject, const Value& args) {
    ChamberStepView::OnNotify(subject, args);
    const bool* isSuccess = args.Get<bool>();
    if (isSuccess && &subject == m_SelectedFreezer.Get()) *isSuccess ? OnSuccess() : OnFail();
}

void FreezeStepView::Reset() {
    ChamberStepView::Reset();
    if (!m_SelectedFreezer) return;
    m_SelectedFreezer->Reset();
    m_SelectedFreezer->Init(m_Dessert->GetObject());
}

void FreezeStepView::OnSuccess() {
    SendEvent(EVENT_FREEZER_SUCCESS);
    OnNextStep();
}

// --- With bellows

void FreezeRusticStepView::OnNotify(ISubject& subject, const Value& args) {
    BakingRusticStepView::OnNotify(subject, args);
    if (!dynamic_cast<FreezerRustic*>(&subject)) return;
    if (args == Value(OvenRustic::eState::OVER)) SendEvent(EVENT_FREEZE_FAIL);
    if (args == Value(OvenRustic::eState::SUCCESS)) SendEvent(EVENT_FREEZE_SUCCESS);
}
