/*
 * Lets the player pick a glass and keeps the choice in the recipe manager under one fixed ID,
 * whatever item it was. Loading fetches a glass already registered there and stages it at the bowl
 * anchor; registering a new one replaces the held reference and stages it again. When the step
 * changes or resets, the glass is moved under the recipe manager. The slush variant adds the
 * machine's bowl and treats the glass present at the start as a default that the first replacement
 * removes.
 */
#include "steps/anchors/AddGlassStepView.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/trays/TrayController.h"
#include "recipes/items/RecipeItemAnchor.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/StepCheck.h"
#include "techniques/slush/SlushMachineBowl.h"

using namespace Engine;

static constexpr auto Bowls = BakingEnums::eComponentTypes::BOWL;

void AddGlassRecipeStep::LoadStep(const XmlElement& element) {
    AddToAnchorsRecipeStep::LoadStep(element);
    // Comes after the base load, so the starting glass wins over a selection made there.
    SetSelectedItem(STARTING_GLASS_ID);
}

void AddGlassRecipeStep::Check(StepCheck& check) const {
    AddToAnchorsRecipeStep::Check(check);
    if (!IsUsingComponent(AddGlassStepView::GLASS_RECIPE_MANAGER_ID)) check.Fault("needs the component 'SlushGlass'");
    if (!AddToRecipeManager()) check.Fault("needs addToRecipeManager, or later steps don't get the chosen glass");
}

void AddGlassSceneSetup::Describe(Class<AddGlassSceneSetup>& type) {
    type.Base<SceneSetup>().Field("bowlAnchor", &AddGlassSceneSetup::m_BowlAnchor).Needed();
}

// --- Any glass

void AddGlassStepView::OnStepViewLoaded(const Parameters& parameters) {
    AddToAnchorsStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    FindAnchors();
    m_Glass = RecipeManager::Instance().GetRecipeItem(GLASS_RECIPE_MANAGER_ID, Bowls);
    StageGlass();
}

void AddGlassStepView::StageGlass() {
    const auto* setup = dynamic_cast<AddGlassSceneSetup*>(GetSceneSetup());
    if (!m_Glass || !setup) return;
    RegisterRecipeItem(*m_Glass, setup->BowlAnchor()->GetPosition(), setup->BowlAnchor()->GetLocalScale(), true, true);
}

void AddGlassStepView::OnItemDisplayStarted() {
    AddToAnchorsStepView::OnItemDisplayStarted();
    if (GetTray()) GetTray()->HighlightItem(GetRecipeStep()->SelectedItem());
}

void AddGlassStepView::OnStepStarted() {
    AddToAnchorsStepView::OnStepStarted();
    if (!GetStep()) return;
    ShowNextButton();
    // The glass already held is entered in the first anchor before the selected item is reported
    // as set.
    if (m_Glass && !m_Anchors.empty()) m_Anchors.front()->SetItem(GLASS_RECIPE_MANAGER_ID, &m_Glass->GetObject());
    OnItemSetToAnchor(std::string(GetRecipeStep()->SelectedItem()));
}

void AddGlassStepView::RegisterToRecipeManager(std::string_view, RecipeItem& item) {
    // The ID passed in is ignored: the glass goes in under the fixed one, where OnStepViewLoaded
    // looks it up.
    AddToAnchorsStepView::RegisterToRecipeManager(GLASS_RECIPE_MANAGER_ID, item);
    m_Glass = &item;
    item.SetItemID(GLASS_RECIPE_MANAGER_ID);
    StageGlass();
}

void AddGlassStepView::UnregisterToRecipeManager(std::string_view, RecipeItem& item) {
    AddToAnchorsStepView::UnregisterToRecipeManager(GLASS_RECIPE_MANAGER_ID, item);
    UnregisterRecipeItem(item);
}

void AddGlassStepView::KeepGlass() {
    // Only the parent changes; the glass keeps its place in the world.
    if (m_Glass) m_Glass->GetObject().SetParent(&RecipeManager::Instance().GetObject(), Keep::World);
}

void AddGlassStepView::OnStepChanged() {
    AddToAnchorsStepView::OnStepChanged();
    KeepGlass();
}

void AddGlassStepView::Reset() {
    AddToAnchorsStepView::Reset();
    KeepGlass();
}

// --- At the slush machine

void SlushAddGlassStepView::Describe(Class<SlushAddGlassStepView>& type) {
    type.Base<AddToAnchorsStepView>();
    type.Field("slushMachineAnchor", &SlushAddGlassStepView::m_SlushMachineAnchor).Needed();
}

void SlushAddGlassStepView::LoadStep() {
    AddGlassStepView::LoadStep();
    m_SlushMachineBowl = RecipeManager::Instance().GetRecipeItem<SlushMachineBowl>(SlushMachineBowl::RecipeID, Bowls);
    if (!m_SlushMachineBowl) return;
    RegisterRecipeItem(*m_SlushMachineBowl, m_SlushMachineAnchor->GetPosition(), m_SlushMachineAnchor->GetLocalScale(),
                       true, true);
}

void SlushAddGlassStepView::OnStepStarted() {
    AddGlassStepView::OnStepStarted();
    if (!m_IsDefaultGlass || !m_Glass) return;
    // An instance named Glass(Clone) is added as Glass. The name is stored because the removal in
    // LoadAndPlaceItem must use the same one.
    m_DefaultGlassName = Text::Replaced(m_Glass->GetObject().GetName(), "(Clone)", "");
    AddItem(m_DefaultGlassName, 1.0f);
}

void SlushAddGlassStepView::LoadAndPlaceItem(ItemContainer& itemContainer, RecipeItemAnchor* anchor) {
    const Ref<RecipeItem> before = m_Glass;
    AddGlassStepView::LoadAndPlaceItem(itemContainer, anchor);
    // The reference taken before the base call is empty by now if the old glass is gone, or if
    // there was none.
    if (before) return; // nothing has replaced it
    // Reading the flag also clears it, so the default is taken off just once, however often the
    // glass is changed.
    if (std::exchange(m_IsDefaultGlass, false)) RemoveItem(m_DefaultGlassName, 1.0f);
    KeepGlass();
}

void SlushAddGlassStepView::OnStepFinish() {
    if (m_SlushMachineBowl) UnregisterRecipeItem(*m_SlushMachineBowl); // it stays for the next step
    AddGlassStepView::OnStepFinish();
}
