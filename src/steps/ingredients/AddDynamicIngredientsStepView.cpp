/*
 * Runs a loop from the tray to the bowl and back. A tap makes one prop, which is shown while the
 * tray closes; once displayed it can be used, and the base class handles its dragging and pouring.
 * When its animation is over it is hidden and destroyed, and then the tray opens again or the step
 * finishes. The selected prop is the state that the whole loop shares: while it is set, no other
 * can be made.
 */
#include "steps/ingredients/AddDynamicIngredientsStepView.h"

#include "cooking/ingredients/TappableIngredientObject.h"
#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "input/scrolling/ItemContainer.h"
#include "input/trays/TrayController.h"
#include "recipes/items/StepItemPositionner.h"
#include "steps/ingredients/AddDynamicIngredientsRecipeStep.h"

using namespace Engine;

void AddDynamicIngredientsStepView::Describe(Class<AddDynamicIngredientsStepView>& type) {
    type.Base<AddIngredientsStepView>().Field("chooseHint", &AddDynamicIngredientsStepView::m_ChooseHint);
}

bool AddDynamicIngredientsStepView::Accepts(const RecipeStep& step) const {
    return dynamic_cast<const AddDynamicIngredientsRecipeStep*>(&step);
}

// The cast is unchecked. It relies on Accepts, which takes no other kind of step.
const AddDynamicIngredientsRecipeStep& AddDynamicIngredientsStepView::GetDynamicStep() const {
    return static_cast<const AddDynamicIngredientsRecipeStep&>(*GetRecipeStep());
}

void AddDynamicIngredientsStepView::LoadTray() {
    AddIngredientsStepView::LoadTray();
    if (GetTray()) GetTray()->SetTrayListener(this);
}

void AddDynamicIngredientsStepView::OnStepStarted() {
    AddIngredientsStepView::OnStepStarted();
    if (GetRecipeStep()) ShowTray();
}

void AddDynamicIngredientsStepView::ShowTray() {
    // Without a limit the player decides when to go on, so the button comes with the tray. With
    // one, the hint points at the tray instead and OnIngredientHidden ends the step.
    if (GetDynamicStep().NumberToAdd() == AddDynamicIngredientsRecipeStep::NoLimit)
        ShowNextButton();
    else if (m_ChooseHint)
        m_ChooseHint->StartAnimation();
    if (GetTray()) GetTray()->OpenTray();
    Prompt("Choose");
}

void AddDynamicIngredientsStepView::HideTray() {
    HideNextButton();
    if (m_ChooseHint) m_ChooseHint->StopAnimation();
    GetTray()->CloseTray();
    PausePrompt();
}

// --- From the tray to the counter

void AddDynamicIngredientsStepView::OnItemTouchTap(ItemContainer& container) {
    GenerateIngredient(
        {container.GetItemId(), GetDynamicStep().IngredientQuantity(), GetDynamicStep().IngredientType()});
}

void AddDynamicIngredientsStepView::OnItemTouchDrop(ItemContainer& container) {
    OnItemTouchTap(container);
    // HideTray has paused the prompt if the drop made a prop, so it is resumed after that.
    ResumePrompt();
}

// A tray that is closing can still be tapped.
void AddDynamicIngredientsStepView::GenerateIngredient(const RecipeIngredient& amount) {
    if (m_SelectedIngredientObject || StepState() != eStepState::PLAYING) return;
    m_SelectedIngredientObject = LoadIngredients(std::make_shared<RecipeIngredient>(amount), true);
    // If the asset can't be loaded the selection stays null and the tray stays open for another
    // choice.
    if (m_SelectedIngredientObject) OnItemGeneration();
}

void AddDynamicIngredientsStepView::OnItemGeneration() {
    IngredientObject& prop = *m_SelectedIngredientObject;
    // There is one prop at a time, so it takes the first anchor.
    RegisterAt(prop, 0);
    GetItemPositionner()->DisplaySingleItem(prop);
    HideTray();
    AddItem(prop.ItemID(), 1.0f);
    SendEvent("INGREDIENT_SELECTED", prop.IngredientType());
}

void AddDynamicIngredientsStepView::OnNotify(ISubject& subject, const Value& args) {
    AddIngredientsStepView::OnNotify(subject, args);
    auto* prop = dynamic_cast<IngredientObject*>(&subject);
    if (!prop || StepState() != eStepState::PLAYING) return;
    if (args == Value(TappableIngredientObject::eTappableIngredientAction::Tapped)) {
        SendEvent("INGREDIENT_TAPPED", prop);
        // The base class has just started the tap prompt for this same notification, so the pause
        // must come after its OnNotify.
        PausePrompt();
    } else if (m_SelectedIngredientObject == prop && args == Value(RecipeItem::eItemState::DISPLAYED)) {
        OnIngredientDisplayed();
    } else if (m_SelectedIngredientObject == prop && args == Value(RecipeItem::eItemState::HIDDEN)) {
        OnIngredientHidden();
    }
}

// Does for one prop what InitIngredients did at the start of the step, when this prop didn't exist
// yet. SendToBowl comes after the inactivity objects are started because it stops them again.
void AddDynamicIngredientsStepView::OnIngredientDisplayed() {
    IngredientObject& prop = *m_SelectedIngredientObject;
    SendEvent("ON_ITEM_CHOSEN", &prop);
    InactivityManager::Instance().AddInactivityObject(prop.GetObject());
    InactivityManager::Instance().StartInactivityObject();
    prop.SetActive(true);
    Prompt(AddingPrompt);
    if (prop.MovesToAnchorOnStart()) SendToBowl(prop);
    HintAtNextIngredient();
}

// --- Off the screen

void AddDynamicIngredientsStepView::OnIngredientAnimationOver(IngredientObject& prop) {
    InactivityManager::Instance().RemoveInactivityObject(prop.GetObject());
    GetItemPositionner()->HideSingleItem(prop);
}

void AddDynamicIngredientsStepView::OnIngredientHidden() {
    // Must come before ShowTray, as GenerateIngredient refuses a choice while a prop is still
    // selected.
    UnloadSelectedItem();
    const int wanted = GetDynamicStep().NumberToAdd();
    // With numberToAdd at 2, one ingredient on the list gives 1 < 2 and the tray opens again; with
    // two, 2 < 2 fails and the step ends.
    if (wanted == AddDynamicIngredientsRecipeStep::NoLimit ||
        int(GetDynamicStep().AddedIngredientsForInstruction().Size()) < wanted)
        ShowTray();
    else
        OnStepFinish();
}

void AddDynamicIngredientsStepView::UnloadSelectedItem() {
    const Ref<IngredientObject> prop = std::exchange(m_SelectedIngredientObject, nullptr);
    if (!prop) return;
    UnregisterRecipeItem(*prop);
    // Taken off the list before it is destroyed, so that later loops over the props don't meet it.
    std::erase(m_IngredientObjects, prop);
    Destroy(&prop->GetObject());
}
