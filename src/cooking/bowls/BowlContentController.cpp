/*
 * Passes what happens to the bowl on to the mixture of the current cup, and keeps the solid pieces
 * in lists by ingredient id. Quantities arrive in OnIngredientAdded, which loads or destroys
 * pieces; levels, tints, pours and stirring go to the cup at m_CurrentSubContainerIndex, and
 * without cups that part is skipped. AddSpecialIngredientObject and RemoveSpecialIngredientObject
 * keep the rule that no id has an empty list, on which the calls to back() rely. Liquid starts the
 * simmering loop and stirring ends it.
 */
#include "cooking/bowls/BowlContentController.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/mixtures/BowlContent.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "engine/data/Describe.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

namespace {
constexpr std::string_view SimmeringTag = "Simmering";
}

void BowlContentController::Describe(Class<BowlContentController>& type) {
    type.Field("bowlContents", &BowlContentController::m_BowlContents).Needed();
    type.Field("simmeringSFXLoop", &BowlContentController::m_SimmeringSFXLoop);
}

void BowlContentController::OnCreated() {
    m_Bowl = GetComponent<Bowl>();
}

void BowlContentController::OnDestroyed() {
    // The member is emptied before the first piece is destroyed, so whatever runs during the
    // destruction finds no pieces here instead of a list that is half gone.
    for (const auto& [id, pieces] : std::exchange(m_SpecialIngredients, {}))
        for (const auto& piece : pieces)
            if (piece) Destroy(&piece->GetObject());
    // The loop is held by the audio manager under its tag, so it has to be taken out there; at
    // shutdown that manager may already be gone.
    if (m_SimmeringSFXLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(SimmeringTag);
}

// --- Its cups

void BowlContentController::SetSubContainerIndex(int index) {
    // With 3 cups, 2 stays 2, while 3 and -1 become 0. Without cups the index is 0 too, which is
    // why CurrentBowlContent tests for an empty list before it uses the index.
    m_CurrentSubContainerIndex = index >= 0 && index < SubContainerCount() ? index : 0;
}

BowlContent* BowlContentController::CurrentBowlContent() const {
    return m_BowlContents.empty() ? nullptr : m_BowlContents[size_t(m_CurrentSubContainerIndex)].Get();
}

Transform* BowlContentController::TransferAnchor() const {
    const BowlContent* content = CurrentBowlContent();
    return content ? content->TransferAnchor() : nullptr;
}

Vector3 BowlContentController::GetBottomPosition() const {
    const BowlContent* content = CurrentBowlContent();
    return content ? content->GetBottomPosition() : Vector3();
}

float BowlContentController::GetBowlMinWidth() const {
    const BowlContent* content = CurrentBowlContent();
    return content ? content->GetBowlMinWidth() : 0.0f;
}

// --- What happens to the bowl

void BowlContentController::OnIngredientAdded(const Ingredient& ingredient, float quantity, bool isTransfer) {
    using enum BakingEnums::eIngredientCategory;
    const auto category = ingredient.IngredientCategory();
    // This comes before the test for a transfer, so liquid poured over from another bowl starts
    // the simmering as well.
    if (category == LIQUID) PlaySimmeringSFXLoop();
    if (isTransfer || (category != SOLID && category != OTHER)) return;
    // Only whole units count: 2.6 adds two pieces, 0.5 adds none, and -2 removes the two newest of
    // this ingredient.
    for (int i = 0; i < int(std::abs(quantity)); ++i) {
        if (quantity > 0.0f)
            AddSpecialIngredient(ingredient);
        else
            RemoveSpecialIngredient(ingredient.IngredientType());
    }
}

void BowlContentController::SetPowderTint(Color tint) {
    if (BowlContent* content = CurrentBowlContent()) content->SetPowderTint(tint);
}

void BowlContentController::UpdateContentAverageTint(float liquidRatio, float solidRatio, Color averageTint) {
    // The whole container's ratio is stretched over its cups, then the cups before this one are
    // taken off. With 3 cups and a ratio of 0.5, cup 1 gets 1.5 - 1 = 0.5. The value isn't clamped
    // here: cup 0 would get 1.5, and cup 2 would get -0.5.
    const float inCup = liquidRatio * float(SubContainerCount()) - float(m_CurrentSubContainerIndex);
    if (BowlContent* content = CurrentBowlContent()) content->UpdateContentAverageTint(inCup, solidRatio, averageTint);
}

void BowlContentController::OnTransfer(bool isEnabled) {
    if (BowlContent* content = CurrentBowlContent()) content->EnableTransfer(isEnabled);
}

void BowlContentController::OnMixingAction(float mixedRatio) {
    // The pieces take the new ratio first, so that their MixedRatio is up to date when the bowl is
    // asked to refresh its tint.
    for (const auto& [id, pieces] : m_SpecialIngredients)
        for (const auto& piece : pieces)
            if (piece) piece->OnMixed(mixedRatio);
    if (m_Bowl) m_Bowl->UpdateAverageTint();
    if (BowlContent* content = CurrentBowlContent()) content->OnMixingAction(mixedRatio);
    StopSimmeringSFXLoop();
}

void BowlContentController::Reset() {
    // Every cup is reset, not just the current one. The pieces and the cup index stay as they are;
    // pieces have their own calls for that.
    for (const auto& content : m_BowlContents)
        if (content) content->Reset();
}

void BowlContentController::PlaySimmeringSFXLoop() {
    if (m_SimmeringSFXLoop && !AudioManager::Instance().IsLoopingSFXPlaying(SimmeringTag))
        AudioManager::Instance().PlayLoopingSFX(SimmeringTag, m_SimmeringSFXLoop, 1.0f, false);
}

void BowlContentController::StopSimmeringSFXLoop() {
    if (m_SimmeringSFXLoop && AudioManager::Instance().IsLoopingSFXPlaying(SimmeringTag))
        AudioManager::Instance().StopLoopingSFX(SimmeringTag, true);
}

// --- Its pieces

std::vector<SpecialIngredient*> BowlContentController::GetSpecialIngredients() const {
    std::vector<SpecialIngredient*> all;
    for (const auto& [id, pieces] : m_SpecialIngredients)
        for (const auto& piece : pieces)
            if (piece) all.push_back(piece.Get());
    return all;
}

SpecialIngredient* BowlContentController::GetLastAddedSpecialIngredient(std::string_view id) const {
    // An id that is found has at least one piece, because its entry goes together with its last
    // piece.
    const Pieces* pieces = m_SpecialIngredients.Find(id);
    return pieces ? pieces->back().Get() : nullptr;
}

bool BowlContentController::ContainsMeltingIngredientUnmelt() const {
    // The list leaves out null pieces, and the cast leaves out those that can't melt, so a bowl
    // with only eggs gives false.
    return std::ranges::any_of(GetSpecialIngredients(), [](const SpecialIngredient* piece) {
        const auto* melting = dynamic_cast<const MeltingSpecialIngredient*>(piece);
        return melting && !melting->HasMelt();
    });
}

void BowlContentController::AddSpecialIngredient(const Ingredient& ingredient) {
    SpecialIngredient* piece = LoadSpecialIngredient(ingredient.IngredientType());
    if (!piece) return;
    PositionSpecialIngredient(*piece);
    AddSpecialIngredientObject(ingredient.IngredientType(), *piece);
}

SpecialIngredient* BowlContentController::LoadSpecialIngredient(std::string_view id) {
    return RecipeAssetsLoader::LoadAssetItem<SpecialIngredient>(id);
}

void BowlContentController::PositionSpecialIngredient(SpecialIngredient& piece) {
    piece.GetObject().SetParent(&GetObject(), Keep::Nothing);
}

void BowlContentController::AddSpecialIngredientObject(std::string_view id, SpecialIngredient& piece) {
    Pieces& pieces = m_SpecialIngredients[id];
    // A piece that is handed over twice is listed once, since a second entry would have it
    // destroyed twice. From here on it is destroyed with the bowl unless
    // RemoveSpecialIngredientObject gives it back.
    if (std::ranges::find(pieces, &piece) == pieces.end()) pieces.emplace_back(&piece);
    OnSpecialIngredientAdded(piece);
}

void BowlContentController::RemoveSpecialIngredient(std::string_view id) {
    SpecialIngredient* piece = RemoveSpecialIngredientObject(id);
    if (!piece) return;
    // The cup and the piece itself are told while the piece still exists; destroying it has to
    // come last.
    OnSpecialIngredientRemoved(*piece);
    piece->OnRemove();
    Destroy(&piece->GetObject());
}

SpecialIngredient* BowlContentController::RemoveSpecialIngredientObject(std::string_view id) {
    Pieces* pieces = m_SpecialIngredients.Find(id);
    if (!pieces) return nullptr;
    SpecialIngredient* piece = pieces->back().Get();
    pieces->pop_back();
    // An entry left empty would break every back() on this map.
    if (pieces->empty()) m_SpecialIngredients.Remove(std::string(id));
    return piece;
}

void BowlContentController::ClearSpecialIngredients() {
    // This walks a copy, because each removal shortens the real list and the last one erases its
    // entry. The copy also keeps the id and the count steady, so an entry whose piece is already
    // null is dropped like the others.
    for (const auto& [id, pieces] : Engine::OrderedMap<Pieces>(m_SpecialIngredients))
        for (size_t i = 0; i < pieces.size(); ++i)
            RemoveSpecialIngredient(id);
}

void BowlContentController::OnSpecialIngredientAdded(SpecialIngredient& piece) {
    if (BowlContent* content = CurrentBowlContent()) content->OnSpecialIngredientAdded(piece);
}

void BowlContentController::OnSpecialIngredientRemoved(SpecialIngredient& piece) {
    if (BowlContent* content = CurrentBowlContent()) content->OnSpecialIngredientRemoved(piece);
}

void BowlContentController::ResetSpecialIngredient(std::string_view id) {
    if (const Pieces* pieces = m_SpecialIngredients.Find(id))
        for (const auto& piece : *pieces)
            if (piece) piece->Reset();
}

void BowlContentController::ResetSpecialIngredientsFromPreviousStep() {
    // Only what the previous step added is made whole; ids without pieces here, such as liquids,
    // are passed over.
    if (const RecipeStep* previous = RecipeManager::Instance().GetPreviousRecipeStep())
        for (const auto& [id, quantity] : previous->AddedItems())
            ResetSpecialIngredient(id);
}
