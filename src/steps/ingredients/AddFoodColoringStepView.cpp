/*
 * Lets the player colour the bowl with bottles from a tray, or with one bottle that comes by
 * itself if there is a single colour. A tap on the bottle ends in SplashEnded, which brings
 * AddFoodColoring: the recipe gets the whole drop at once, while the bowl gets it in slices
 * through Spread, driven by OnUpdate. The drops still to be spread and the remaining share of the
 * former colour link these methods. Whatever changes the colour or ends the step first spreads
 * what is left, so that bowl and recipe agree.
 */
#include "steps/ingredients/AddFoodColoringStepView.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/ingredients/FoodColoringIngredientObject.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/InactivityManager.h"
#include "graphics/effects/Afterimage.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "recipes/items/StepItemPositionner.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;
using Bottle = FoodColoringIngredientObject;

namespace {
constexpr float DropsInBottle = 3.0f;
constexpr float SpreadingSlice = 1.0f / 16.0f; // of a drop, and no sum of them is rounded
constexpr float SpreadingTime = 0.8f;
constexpr auto Drop = BakingEnums::eIngredientUnit::DROP;
} // namespace

void AddFoodColoringStepView::Describe(Class<AddFoodColoringStepView>& type) {
    type.Base<BaseRecipeStepView>().Field("bowlAnchor", &AddFoodColoringStepView::m_BowlAnchor).Needed();
    type.Field("chooseHint", &AddFoodColoringStepView::m_ChooseHint);
    type.Field("displayIngredientOnRight", &AddFoodColoringStepView::m_DisplayIngredientOnRight);
    type.Field("randomDropsSFX", &AddFoodColoringStepView::m_RandomDropsSFX);
}

void AddFoodColoringStepView::LoadStep() {
    RecipeStepView::LoadStep();
    InactivityManager::Instance().ClearList();
    // The list was cleared just before, so the button is the first thing on it; a bottle joins
    // once it is displayed.
    if (GetNextButton()) InactivityManager::Instance().AddInactivityObject(GetNextButton()->GetObject());
    FindBowl();
    if (m_Bowl)
        RegisterRecipeItem(*m_Bowl, m_BowlAnchor->GetPosition(), m_BowlAnchor->GetLocalScale(),
                           m_DisplayIngredientOnRight, true);
}

void AddFoodColoringStepView::FindBowl() {
    m_Bowl = RecipeManager::Instance().GetRecipeItem<Bowl>(GetRecipeStep()->RecipeStepBowl(""),
                                                           BakingEnums::eComponentTypes::BOWL);
}

void AddFoodColoringStepView::LoadTray() {
    RecipeStepView::LoadTray();
    if (GetTray()) GetTray()->SetTrayListener(this);
}

void AddFoodColoringStepView::OnStepStarted() {
    RecipeStepView::OnStepStarted();
    const ScrollData* colours = GetTray() ? GetTray()->GetTrayDataController()->CurrentScrollData() : nullptr;
    const int count = colours ? colours->CountItems() : 0;
    // With several colours the tray opens and nothing is selected yet, so the button below is
    // shown too. A single colour needs no choice: its bottle is loaded directly, and the button
    // waits for the drops unless loading failed.
    if (count > 1) {
        GetTray()->OpenTray();
        ShowChoice(true);
    }
    if (count == 1) LoadFoodColoringObject(colours->GetItem(0)->GetItemId());
    if (!m_SelectedFoodColoringIngredient) ShowNextButton();
}

// The player may go on without a colour, but the hand shows the colours first.
void AddFoodColoringStepView::ShowChoice(bool isShown) {
    if (!m_ChooseHint) return;
    isShown ? m_ChooseHint->StartAnimation() : m_ChooseHint->StopAnimation();
    m_ChooseHint->SetForemost(isShown);
}

// --- Bottles

void AddFoodColoringStepView::OnItemTouchTap(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    Bottle* bottle = m_SelectedFoodColoringIngredient.Get();
    // Comes before the choice is applied, so that a drop this brings down still counts for the
    // former choice and doesn't use up m_WillBeginAnew.
    if (bottle) bottle->StopSplash();
    const std::string& id = container.GetItemId();
    const bool isClear = id == TrayDataController::CLEAR_ID;
    if (isClear) ClearColoring();
    m_WillBeginAnew = !isClear;
    // A bottle with taps left is used again if its own colour is chosen or the bowl is cleared.
    // Otherwise a colour gets a new bottle, while clearing loads none.
    if (bottle && !bottle->IsAllTapDone() && (isClear || bottle->ItemID() == id))
        bottle->ResetNumberOfTap();
    else if (!isClear)
        LoadFoodColoringObject(id);
}

void AddFoodColoringStepView::LoadFoodColoringObject(const std::string& id) {
    Bottle* bottle = m_Bowl && !id.empty() ? RecipeAssetsLoader::LoadAssetItem<Bottle>(id) : nullptr;
    // Checked before the present bottle is put away, so a failed load leaves that one in place.
    if (!bottle) return;
    PutBottleAway();
    ShowChoice(false);
    InactivityManager::Instance().StartInactivityObject();
    m_SelectedFoodColoringIngredient = bottle;
    bottle->InitIngredient(std::make_shared<RecipeIngredient>(id, DropsInBottle, Drop));
    bottle->SetIngredientParameters(m_Bowl.Get(), nullptr, false);
    // It takes no taps until OnIngredientDisplayed makes it active.
    bottle->SetActive(false);
    bottle->GetObject().SetParent(&GetObject(), Keep::Nothing);
    bottle->GetObject().SetActive(false);
    const Transform& anchor = *m_Bowl->AddIngredientAnchor();
    RegisterRecipeItem(*bottle, anchor.GetPosition(), anchor.GetLocalScale(), !m_DisplayIngredientOnRight, true);
    GetItemPositionner()->DisplaySingleItem(*bottle);
    bottle->RegisterObserver(*this);
}

void AddFoodColoringStepView::PutBottleAway() {
    // Deselected before it is hidden: OnNotify then ignores its splashes but still handles HIDDEN,
    // which destroys it.
    const Ref<Bottle> bottle = std::exchange(m_SelectedFoodColoringIngredient, nullptr);
    if (!bottle) return;
    bottle->OnStepChange(); // it takes no more taps
    GetItemPositionner()->HideSingleItem(*bottle);
}

void AddFoodColoringStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    auto* bottle = dynamic_cast<Bottle*>(&subject);
    if (!bottle) return;
    // Comes before the test for the selected bottle, because one that was put away must be
    // unloaded as well. If this was the selected one, the selection is null afterwards and the
    // next line returns.
    if (args == Value(RecipeItem::eItemState::HIDDEN)) OnIngredientHidden(*bottle);
    if (m_SelectedFoodColoringIngredient != bottle) return;
    if (args == Value(Bottle::eEvents::SplashEnded))
        AddFoodColoring();
    else if (args == Value(Bottle::eEvents::AllIngredientsTapped))
        GetItemPositionner()->HideSingleItem(*bottle);
    else if (args == Value(RecipeItem::eItemState::DISPLAYED))
        OnIngredientDisplayed();
}

void AddFoodColoringStepView::OnIngredientDisplayed() {
    InactivityManager::Instance().AddInactivityObject(m_SelectedFoodColoringIngredient->GetObject());
    InactivityManager::Instance().StartInactivityObject();
    m_SelectedFoodColoringIngredient->SetActive(true);
}

void AddFoodColoringStepView::UnloadSelectedItem(Bottle& bottle) {
    bottle.StopSplash(); // on a narrow screen it may be gone before its last drop has landed
    if (m_SelectedFoodColoringIngredient == &bottle) m_SelectedFoodColoringIngredient = nullptr;
    UnregisterRecipeItem(bottle);
    Destroy(&bottle.GetObject());
}

// --- Colour

void AddFoodColoringStepView::AddFoodColoring() {
    const std::string& id = m_SelectedFoodColoringIngredient->IngredientType();
    // A new choice sets the flag. The second test covers the single colour, which is loaded
    // without a tap on the tray, and a bowl that has been cleared.
    if (std::exchange(m_WillBeginAnew, false) || !m_Bowl->FoodColoringIngredients().Has(id)) BeginAnew();
    RecipeManager::Instance().AddIngredientToRecipe(id, 1.0f, Drop);
    m_SpreadingColor = id;
    m_DropsToSpread += 1.0f;
    // The first slice goes in at once, so the drop shows as it lands; OnUpdate spreads the other
    // fifteen.
    Spread(SpreadingSlice);
    AddItem(id, 1.0f);
    AudioManager::Instance().PlayRandomSFX(m_RandomDropsSFX);
    // AddItem has just counted this drop, so Find has an entry to return.
    const bool isEnough = int(*GetRecipeStep()->AddedItems().Find(id)) >= GetRecipeStep()->NumberOfRequiredDrops();
    if (StepState() == eStepState::PLAYING && (isEnough || m_SelectedFoodColoringIngredient->IsAllTapDone()))
        ShowNextButton();
}

// The former colour gives way while the first drop spreads.
void AddFoodColoringStepView::BeginAnew() {
    // Drops still waiting belong to the former colour. They must be in the bowl before its
    // colouring is copied and before m_SpreadingColor changes.
    Spread(m_DropsToSpread);
    ClearAddedItems();
    m_FormerColoring = m_Bowl->FoodColoringIngredients();
    m_FormerShare = 1.0f;
}

// Moves this many waiting drops into the bowl and takes out an equal share of the former colour,
// up to what is left of it. If the bowl held 3 drops, a slice of 1/16 takes out 3/16, and after 16
// slices they are gone. Choosing the same colour again works too: from 2 drops, the first new one
// leads to 2 + 1 - 2 = 1.
void AddFoodColoringStepView::Spread(float drops) {
    if (drops <= 0.0f || !m_Bowl) return;
    m_DropsToSpread -= drops;
    // The more drops wait, the faster they spread. With up to one left a slice takes 0.8 / 16 =
    // 0.05 seconds; with two left, 0.025.
    m_TimeToSpread = SpreadingTime * SpreadingSlice / std::max(m_DropsToSpread, 1.0f);
    m_Bowl->AddFoodColoring(m_SpreadingColor, drops);
    const float goingShare = std::min(drops, m_FormerShare);
    if (goingShare <= 0.0f) return;
    m_FormerShare -= goingShare;
    for (const auto& [id, former] : m_FormerColoring) {
        // The recipe loses the former colour bit by bit here, although it got the new drop whole
        // in AddFoodColoring.
        RecipeManager::Instance().AddIngredientToRecipe(id, -former * goingShare, Drop);
        m_Bowl->AddFoodColoring(id, -former * goingShare);
    }
}

void AddFoodColoringStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    if (m_DropsToSpread <= 0.0f || PauseManager::Instance().IsPaused()) return;
    for (m_TimeToSpread -= Time::Delta(); m_TimeToSpread <= 0.0f && m_DropsToSpread > 0.0f;) {
        // Spread sets the time anew, so the overrun is carried over. At -0.06 and 0.05 a slice,
        // the first slice leaves -0.01 and the second 0.04: a slow frame spreads two slices.
        const float late = m_TimeToSpread;
        Spread(SpreadingSlice);
        m_TimeToSpread += late;
    }
}

void AddFoodColoringStepView::ClearColoring() {
    Spread(m_DropsToSpread); // the recipe counts them already
    if (m_Bowl) m_Bowl->ClearFoodColoring();
    ClearAddedItems();
}

// --- Leaving

// Drops that are still in the air count before the step's last actions copy the colour.
void AddFoodColoringStepView::OnStepFinish() {
    ShowChoice(false);
    if (const BowlContentController* content = m_Bowl ? m_Bowl->GetBowlContentController() : nullptr)
        Afterimage::LeaveOf(content->CurrentBowlContent()->GetObject()); // its colour changes at once
    if (m_SelectedFoodColoringIngredient) {
        // Before the last Spread, since a drop that lands here adds to the drops waiting.
        m_SelectedFoodColoringIngredient->StopSplash();
        m_SelectedFoodColoringIngredient->OnStepChange(); // its hand points no more
    }
    Spread(m_DropsToSpread);
    RecipeStepView::OnStepFinish();
}

void AddFoodColoringStepView::StartClosingSequence() {
    if (m_SelectedFoodColoringIngredient) m_SelectedFoodColoringIngredient->StopSplash();
    RecipeStepView::StartClosingSequence();
}

void AddFoodColoringStepView::Reset() {
    RecipeStepView::Reset();
    if (!GetRecipeStep()) return;
    // Before ClearColoring, because stopping the splash may still land a drop, which then has to
    // be cleared with the rest.
    if (m_SelectedFoodColoringIngredient) UnloadSelectedItem(*m_SelectedFoodColoringIngredient);
    FindBowl();
    ClearColoring();
}
