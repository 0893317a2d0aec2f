/*
 * Deals the cut fruits out over a pack of sprites and lets these fall one by one. The sprites are
 * gathered at the first FruitSprites call and keep their order from then on, so the stored
 * positions and the drop index can refer to them by place. A new fruit list or a randomizing Reset
 * deals again; DropNextFruit starts a fall, and its end hides the piece and reports its sprite.
 */
#include "techniques/desserts/pie/MixedFruits.h"

#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"

using namespace Engine;

namespace {

// Swaps a random element to the end and removes it there, which saves shifting the rest but
// changes the pool's order. The pool must not be empty.
template <class T>
T TakeAny(std::vector<T>& pool) {
    std::swap(pool[size_t(Random::Range(0, int(pool.size())))], pool.back());
    T taken = std::move(pool.back());
    pool.pop_back();
    return taken;
}

} // namespace

void MixedFruits::Describe(Class<MixedFruits>& type) {
    type.Field("fruitTransform", &MixedFruits::m_FruitTransform).Needed();
    type.Field("isShuffled", &MixedFruits::m_IsShuffled);
}

// An item is given its fruit while it still sleeps.
const std::vector<Ref<ZuvekSprite>>& MixedFruits::FruitSprites() {
    if (m_FruitSprites.empty()) {
        // Pieces switched off at this moment are left out for good once others have been found;
        // hiding pieces later doesn't remove them.
        for (ZuvekSprite* piece : m_FruitTransform->GetComponentsInChildren<ZuvekSprite>(Inactive::Included))
            if (piece->GetObject().IsActiveSelf()) m_FruitSprites.emplace_back(piece);
        AssignItemToTransforms();
    }
    return m_FruitSprites;
}

std::vector<std::string> MixedFruits::FruitList() {
    std::vector<std::string> fruits;
    for (const auto& piece : FruitSprites())
        fruits.push_back(piece->GetCurrentSprite());
    return fruits;
}

// --- The mix

void MixedFruits::SetAvailableItemList(std::vector<std::string> fruits) {
    // AssignItemToTransforms could never fill its pool from an empty list and would loop forever,
    // so the old fruits stay.
    if (fruits.empty()) return;
    // Gathers the pieces first, or the new fruits would have nothing to go to.
    FruitSprites();
    m_AvailableFruits = std::move(fruits);
    AssignItemToTransforms();
}

void MixedFruits::TakeCutFruits() {
    const Recipe* recipe = RecipeManager::Instance().CurrentRecipe();
    const RecipeStep* cutting = recipe ? recipe->GetRecipeStep(FRUIT_CUTTING_STEP_NICKNAME) : nullptr;
    if (!cutting) return;
    std::vector<std::string> fruits;
    for (const auto& [fruit, quantity] : cutting->AddedItems())
        fruits.push_back(fruit);
    SetAvailableItemList(std::move(fruits));
}

// Each fruit has its share of the pieces, rounded up, to give.
void MixedFruits::AssignItemToTransforms() {
    // Whole sets are added until there is enough: 7 pieces and 3 fruits give a pool of 9. In order
    // the fruits simply repeat; shuffled, 2 of the 9 are left over, so each fruit shows one to
    // three times.
    std::vector<std::string> pool;
    while (pool.size() < m_FruitSprites.size())
        pool.insert(pool.end(), m_AvailableFruits.begin(), m_AvailableFruits.end());
    for (size_t i = 0; i < m_FruitSprites.size(); ++i)
        m_FruitSprites[i]->SwitchSprite(m_IsShuffled ? TakeAny(pool) : pool[i]);
    // The check for no pieces also stops a circle: SetRandomAngleOnAllItems calls FruitSprites,
    // which would come back here for as long as the list is empty.
    if (!m_IsShuffled || m_FruitSprites.empty()) return;
    SetRandomAngleOnAllItems();
    SetItemsDepth();
}

void MixedFruits::SetRandomAngleOnAllItems() {
    for (const auto& piece : FruitSprites())
        piece->GetTransform().SetLocalAngles({0.0f, 0.0f, Random::Range(0.0f, 360.0f)});
}

void MixedFruits::SetItemsDepth() {
    float depth = 0.0f;
    // Draws from a copy, so the pieces keep their order in the member list. Each gets a depth of
    // its own, one offset further than the last, and overlapping pieces don't share one.
    for (auto pool = m_FruitSprites; !pool.empty();) {
        Transform& piece = TakeAny(pool)->GetTransform();
        piece.SetLocalPosition({piece.GetLocalPosition().XY(), depth += DEPTH_LAYER_OFFSET});
    }
}

void MixedFruits::Reset(bool randomize) {
    m_DropIndex = 0;
    for (const auto& piece : FruitSprites()) {
        piece->GetObject().SetActive(true);
        piece->ChangeAlpha(1.0f);
    }
    // Without randomize the pieces come back with the fruits they had.
    if (randomize) AssignItemToTransforms();
}

// --- Piece by piece

void MixedFruits::RegisterInitialPosition() {
    m_InitialPositions.clear();
    for (const auto& piece : FruitSprites())
        m_InitialPositions.push_back(piece->GetTransform().GetLocalPosition());
}

void MixedFruits::ResetToInitialPosition() {
    // Does nothing until RegisterInitialPosition has run.
    for (size_t i = 0; i < m_InitialPositions.size(); ++i)
        m_FruitSprites[i]->GetTransform().SetLocalPosition(m_InitialPositions[i]);
}

void MixedFruits::DropNextFruit(float distance) {
    if (m_DropIndex >= FruitSprites().size()) return;
    // The index moves on at the start of a fall, so the next piece can follow while this one is
    // still in the air.
    const Transform& piece = m_FruitSprites[m_DropIndex++]->GetTransform();
    auto& fall = InterpolationAnimation::InterpolateObject(
        piece.GetObject(), piece.GetPosition() - Vector3(0.0f, distance, 0.0f),
        piece.GetAngles() + Vector3(0.0f, 0.0f, Random::Range(0.0f, FRUIT_MAX_ANGLE_ROTATION)), piece.GetLocalScale(),
        FRUIT_DROP_TIME, InterpolationAnimation::EaseInOutType::Expo, {this, &MixedFruits::OnFruitDroppedCallback});
    // The target position and angles above are world values. The scale is the piece's present one,
    // so it doesn't change.
    fall.SetLocal(false);
    fall.StartAnimation();
}

void MixedFruits::OnFruitDroppedCallback(SceneObject& piece) {
    // Hidden before the report, because the listener asks IsDropFinished and this piece must no
    // longer count.
    piece.SetActive(false);
    if (m_OnFruitDropped) m_OnFruitDropped(piece.GetComponent<ZuvekSprite>()->GetSpriteId());
}

bool MixedFruits::IsDropFinished() {
    // True for a pack without pieces too.
    return std::ranges::none_of(FruitSprites(), [](const auto& piece) { return piece->GetObject().IsActive(); });
}
