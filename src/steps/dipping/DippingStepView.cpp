/*
 * Dips one object, the dessert or a tool, into the step's bowl, and ends the step when the dipping
 * sequence is over. The object is settled in OnStepViewLoaded or, for a tool, in InitAppliance,
 * and is kept in m_DippableObject. StartController hands the bowl to that object's
 * DippingController, whose events come back through OnNotify. If the tool still has to move in,
 * the start waits for its arrival.
 */
#include "steps/dipping/DippingStepView.h"

#include "cooking/bowls/Bowl.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/InactivityManager.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/frying/DippingController.h"
#include "techniques/frying/DippingTool.h"

using namespace Engine;
using News = DippingController::eDippingEvent;

void DippingSceneSetup::Describe(Class<DippingSceneSetup>& type) {
    type.Base<SceneSetup>().Field("bowlAnchor", &DippingSceneSetup::m_BowlAnchor).Needed();
    type.Field("dessertAnchor", &DippingSceneSetup::m_DessertAnchor)
        .Field("applianceAnchor", &DippingSceneSetup::m_ApplianceAnchor)
        .Field("moveBowlIntoScene", &DippingSceneSetup::m_MoveBowlIntoScene);
}

void DippingStepView::Describe(Class<DippingStepView>& type) {
    type.Base<BaseRecipeStepView>();
}

DippingSceneSetup* DippingStepView::CustomSceneSetup() const {
    return dynamic_cast<DippingSceneSetup*>(GetSceneSetup());
}

IDippable* DippingStepView::GetDippable() const {
    return dynamic_cast<IDippable*>(m_DippableObject.Get());
}

// --- Setting up

void DippingStepView::OnStepViewLoaded(const Parameters& parameters) {
    RecipeStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    using enum BakingEnums::eComponentTypes;
    RecipeManager& manager = RecipeManager::Instance();
    if (const std::string id = GetStep()->RecipeStepBowl(""); !id.empty())
        m_Bowl = manager.GetRecipeItem<Bowl>(id, BOWL);
    if (const std::string id = GetStep()->RecipeStepDessert(""); !id.empty())
        m_Dessert = manager.GetRecipeItem(id, DESSERT);
    if (!GetRecipeStep()->UseApplianceForDipping()) ChooseForDipping(m_Dessert.Get());
    if (const DippingSceneSetup* setup = CustomSceneSetup()) {
        Stage(m_Dessert.Get(), setup->DessertAnchor(), false, true);
        Stage(m_Bowl.Get(), setup->BowlAnchor(), true, setup->MoveBowlIntoScene());
    }
}

void DippingStepView::Stage(RecipeItem* item, const Transform* anchor, bool fromLeftSide, bool shouldMove) {
    // The dessert's and the appliance's anchors are optional in the set-up; an item without one is
    // simply not staged.
    if (item && anchor)
        RegisterRecipeItem(*item, anchor->GetPosition(), anchor->GetLocalScale(), fromLeftSide, shouldMove);
}

void DippingStepView::ChooseForDipping(RecipeItem* item) {
    auto* dippable = dynamic_cast<IDippable*>(item);
    // An item that can't be dipped leaves m_DippableObject unset, which StartController later
    // reports.
    if (!dippable) return;
    m_DippableObject = item;
    dippable->HideDippingLayer();
}

void DippingStepView::OnItemDisplayStarted() {
    RecipeStepView::OnItemDisplayStarted();
    if (auto* touchable = m_Dessert ? m_Dessert->GetComponentInChildren<TouchableObject>(Inactive::LeftOut) : nullptr)
        touchable->SetActive(false);
}

void DippingStepView::InitAppliance(ApplianceTool* appliance) {
    if (GetRecipeStep()->UseApplianceForDipping()) ChooseForDipping(appliance);
    const Transform* anchor = CustomSceneSetup() ? CustomSceneSetup()->ApplianceAnchor() : nullptr;
    // Only a tool that is itself to be dipped is staged here. When the dessert is dipped, the
    // comparison fails and the appliance goes straight to the base.
    if (appliance && m_DippableObject == appliance && anchor) {
        Stage(appliance, anchor, false, true);
        // Must be settled before the base call below, because OnStepStarted reads it to decide
        // whether to hold back StartController.
        m_IsToolArriving = GetItemPositionner()->GetCurrentState() == StepItemPositionner::eStates::IDLE;
        appliance->RegisterObserver(*this);
        appliance->GetObject().SetActive(!m_IsToolArriving); // one that is off comes from beside the screen
        GetItemPositionner()->DisplaySingleItem(*appliance);
    }
    RecipeStepView::InitAppliance(appliance);
}

void DippingStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    if (GetStep() && !m_IsToolArriving) StartController();
}

void DippingStepView::StartController() {
    m_Controller = m_DippableObject ? m_DippableObject->GetComponent<DippingController>() : nullptr;
    if (!m_Controller || !m_Bowl) {
        Log::Error("{0}: it takes a bowl, and something that can be dipped.", GetStep()->Place());
        return ShowNextButton();
    }
    // Observed before Init, so that no event of the controller is missed.
    m_Controller->RegisterObserver(*this);
    m_Controller->Init(*m_Bowl);
    InactivityManager::Instance().AddInactivityObject(m_DippableObject->GetObject());
    InactivityManager::Instance().StartInactivityObject();
}

// --- The dip

void DippingStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    // The exchange runs only for DISPLAYED, so other notices leave the flag set. It also clears
    // the flag, so the controller is started once per arrival.
    if (args == Value(RecipeItem::eItemState::DISPLAYED) && std::exchange(m_IsToolArriving, false)) StartController();
    if (args == Value(News::DRAG_BEGAN)) PausePrompt();
    if (args == Value(News::BACK_TO_IDLE)) ResumePrompt();
    if (args == Value(News::DIP_COMPLETED)) OnDipping();
    if (args == Value(News::DIP_SEQUENCE_COMPLETED)) OnDippingSequenceCompleted();
}

void DippingStepView::OnDipping() {
    // Neither pointer is tested: ChooseForDipping accepts only an IDippable, and the controller
    // isn't started without a bowl.
    GetDippable()->RevealDippingLayer(m_Bowl->GetAverageTint());
    if (auto* container = m_Bowl->GetComponent<IDippingContainer>()) container->OnObjectDipped();
    SendEvent(EVENT_DIP_COMPLETED);
}

void DippingStepView::OnDippingSequenceCompleted() {
    OnStepFinish();
}

void DippingStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    // Keeps a late DISPLAYED notice from starting the controller after the step has changed.
    m_IsToolArriving = false;
    if (m_Controller) m_Controller->UnregisterObserver(*this);
}

void DippingStepView::Reset() {
    RecipeStepView::Reset();
    // Takes back what OnDipping revealed, so that the dip can be played again from a bare object.
    if (GetDippable()) GetDippable()->HideDippingLayer();
}
