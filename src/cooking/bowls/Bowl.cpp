/*
 * Keeps what is in a bowl in two tables, ingredients and food colouring, and derives levels and
 * colours from them. Both kinds of addition run through Add, which changes the table, tells the
 * content controller and then refreshes the tint. Taking something out is an addition with a
 * negative quantity. The controller shows the result and may be absent, in which case the amounts
 * are still kept.
 */
#include "cooking/bowls/Bowl.h"

#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/transfer/BowlTransferController.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;
using Category = BakingEnums::eIngredientCategory;
using Unit = BakingEnums::eIngredientUnit;

void Bowl::Describe(Class<Bowl>& type) {
    type.Base<GenericBowl>()
        .Field("addIngredientAnchor", &Bowl::m_AddIngredientAnchor)
        .Field("draggingZone", &Bowl::m_DraggingZone)
        .Field("topEdgeDraggingZone", &Bowl::m_TopEdgeDraggingZone);
}

void Bowl::OnStarted() {
    GenericBowl::OnStarted();
    UpdateAverageTint();
}

void Bowl::SetAddIngredientAnchor(Transform* anchor) {
    m_AddIngredientAnchor = anchor;
}

Transform* Bowl::TransferAnchor() const {
    // Null without a content controller, so callers must check.
    return m_BowlContentController ? m_BowlContentController->TransferAnchor() : nullptr;
}

// --- In and out

bool Bowl::ContainsIngredient(std::string_view id) const {
    const float* millilitres = m_CurrentIngredientsInBowl.Find(id);
    return millilitres && *millilitres > 0.0f;
}

void Bowl::AddIngredient(std::string_view id, float quantity, bool isTransfer) {
    Add(std::string(id), quantity, m_CurrentIngredientsInBowl, isTransfer);
}

void Bowl::AddFoodColoring(std::string_view id, float drops) {
    Add(std::string(id), drops, m_FoodColoring, false);
}

// The id is a copy: the caller's may be the very key that goes.
void Bowl::Add(std::string id, float quantity, Amounts& amounts, bool isTransfer) {
    // An id that the recipe manager doesn't know is ignored before either table is touched.
    const Ingredient* ingredient = RecipeManager::FindIngredient(id);
    if (!ingredient) return;
    const RecipeIngredient* total = RecipeManager::Instance().CurrentRecipeIngredients().Find(id);
    // The quantity is read in the unit that the current recipe gives this ingredient, or in
    // millilitres when the recipe doesn't list it.
    AddIngredientToBowl(id, quantity, total ? total->QuantityUnit() : Unit::ML, amounts, isTransfer);
    // The controller gets the quantity as it was passed in, not converted, and hears of negative
    // ones as well. The table is changed first, so it already holds the new sum by then.
    if (m_BowlContentController) m_BowlContentController->OnIngredientAdded(*ingredient, quantity, isTransfer);
    UpdateAverageTint();
}

void Bowl::AddIngredientToBowl(std::string_view id, float quantity, Unit unit, Amounts& amounts, bool isTransfer) {
    // A transfer comes from another bowl's table and is in millilitres already; converting it
    // again would distort it.
    const float sum = amounts[id] += isTransfer ? quantity : BakingUtils::ConvertToMillimiters(id, quantity, unit);
    // An addition is kept however small, but a removal that leaves less than QUANTITY_THRESHOLD
    // clears the remainder. Holding 30 and transferring -30 gives 0, so the entry goes. Taking
    // from an ingredient that isn't there gives a negative sum and goes the same way, so no entry
    // stays at zero or below.
    if (sum > 0.0f && (quantity >= 0.0f || sum >= QUANTITY_THRESHOLD)) return;
    amounts.Remove(id);
    OnIngredientRemoved(id);
}

void Bowl::ClearFoodColoring() {
    // Gives the drops back to the recipe as negative amounts. This must come before the table is
    // cleared, as the amounts are read from it.
    for (const auto& [id, drops] : m_FoodColoring)
        RecipeManager::Instance().AddIngredientToRecipe(id, -drops, Unit::DROP);
    m_FoodColoring.Clear();
    UpdateAverageTint();
}

void Bowl::ClearBowlContent() {
    if (m_BowlContentController) m_BowlContentController->ClearSpecialIngredients();
    m_CurrentIngredientsInBowl.Clear();
    // Loops over a copy, because AddFoodColoring can remove the very entry that is being visited.
    for (const auto& [id, drops] : Amounts(m_FoodColoring))
        AddFoodColoring(id, -drops);
    UpdateAverageTint();
}

void Bowl::CopyContentFrom(const Bowl& source) {
    // Clearing comes first, so copying a bowl onto itself would lose everything.
    if (&source == this) return;
    ClearBowlContent();
    for (const auto& [id, drops] : source.m_FoodColoring)
        AddFoodColoring(id, drops);
    for (const auto& [id, millilitres] : source.m_CurrentIngredientsInBowl)
        AddIngredient(id, millilitres, true);
}

void Bowl::ResetMixingIngredient(std::string_view id) {
    if (m_BowlContentController) m_BowlContentController->ResetSpecialIngredient(id);
    UpdateAverageTint();
}

// --- Levels and colour

float Bowl::GetCategoryCurrentQuantity(Category category) const {
    return BakingUtils::GetQuantity(m_CurrentIngredientsInBowl, category);
}

float Bowl::GetRatio(Category category) const {
    const float most = RecipeManager::Instance().GetRecipeCategoryMaxQuantity(category);
    // A recipe without this category has a maximum of 0 and gives 0 instead of a division by zero.
    // Otherwise 150 of 200 gives 0.75, and 250 of 200 is held at 1.
    return most == 0.0f ? 0.0f : Clamp01(GetCategoryCurrentQuantity(category) / most);
}

const Bowl::Amounts& Bowl::GetMixedRatios() const {
    // One shared table is refilled on each call, so a returned reference shows the newest values,
    // not those of its own call. The first piece of an ingredient speaks for all its pieces.
    m_MixedRatios.Clear();
    if (m_BowlContentController)
        for (const auto& [id, pieces] : m_BowlContentController->SpecialIngredients())
            if (!pieces.empty() && pieces.front()) m_MixedRatios.Set(id, pieces.front()->MixedRatio());
    return m_MixedRatios;
}

Color Bowl::GetAverageTint() const {
    return AddColoring(BakingUtils::GetAverageTint(m_CurrentIngredientsInBowl, GetMixedRatios()), m_FoodColoring);
}

Color Bowl::AddColoring(Color tint, const Amounts& drops) {
    if (drops.IsEmpty()) return tint;
    // The weight of the colouring grows with the liquid drops: half of
    // FOOD_COLORING_NB_MAXIMUM_DROPS gives half of FOOD_COLORING_BOWL_RATIO.
    return Lerp(tint, BakingUtils::GetAverageTint(drops),
                BakingUtils::GetQuantity(drops, Category::LIQUID) / FOOD_COLORING_NB_MAXIMUM_DROPS *
                    FOOD_COLORING_BOWL_RATIO);
}

Color SmoothieBowl::GetAverageTint() const {
    return BakingUtils::GetSmoothieAverageTint(CurrentIngredientsInBowl(), GetMixedRatios());
}

// A sprinkling is enough to cover the rest, and covers it more and more while it falls.
Color Bowl::GetPowderTint() const {
    constexpr float CoversFrom = 10.0f; // millilitres
    Color tint = Color::White;
    // Later entries lie over earlier ones, so their order matters. 5 ml of a first powder takes
    // white halfway to its tint; 10 ml of a second then hides it entirely.
    for (const auto& [id, millilitres] : m_CurrentIngredientsInBowl) {
        const Ingredient* known = RecipeManager::FindIngredient(id);
        if (known && known->IngredientCategory() == Category::POWDER)
            tint = Lerp(tint, known->Tint(), Clamp01(millilitres / CoversFrom));
    }
    return tint;
}

void Bowl::UpdateAverageTint() {
    if (!m_BowlContentController) return;
    const float liquid = GetRatio(Category::LIQUID);
    m_BowlContentController->SetPowderTint(GetPowderTint());
    // Liquid hides powder, but never below the share POWDER_IN_SIGHT. With liquid at 0.25 and
    // powder at 0.5 the powder level is 0.75 * 0.5 = 0.375, as long as POWDER_IN_SIGHT is no more
    // than 0.75.
    m_BowlContentController->UpdateContentAverageTint(
        liquid, std::max(1.0f - liquid, POWDER_IN_SIGHT) * GetRatio(Category::POWDER), GetAverageTint());
}

// --- In a step

void Bowl::SetTransfering(bool isTransfering) {
    GenericBowl::SetTransfering(isTransfering);
    if (m_BowlContentController) m_BowlContentController->OnTransfer(isTransfering);
}

void Bowl::OnStepChange() {
    // Both calls serve IsReadyToExit, which wants the bowl's own flag down and the transfer
    // controller, if there is one, ready.
    if (BowlTransferController* transfer = GetBowlTransferController()) transfer->GetReadyToExit();
    SetTransfering(false);
}

bool Bowl::IsReadyToExit() const {
    const BowlTransferController* transfer = GetBowlTransferController();
    return !IsTransfering() && (!transfer || transfer->IsReadyToExit());
}

void Bowl::Copy() {
    if (CopyFromID().empty()) return;
    // The source is looked up by id among the current recipe's items on each call. If it isn't
    // found, this bowl keeps its content.
    if (const auto* source =
            RecipeManager::Instance().GetRecipeItem<Bowl>(CopyFromID(), BakingEnums::eComponentTypes::BOWL))
        CopyContentFrom(*source);
    else
        Log::Error("'{0}' can't copy '{1}': the recipe has no such bowl now.", ItemID(), CopyFromID());
}

void Bowl::Reset() {
    GenericBowl::Reset();
    if (m_BowlContentController) m_BowlContentController->Reset();
}
