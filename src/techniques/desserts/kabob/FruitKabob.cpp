/*
 * Takes the kabob through grilling, glazing and the colours of its crumbs. The first UpdateState
 * gathers the active threaded pieces, and the grill calls, the glazing and the crumb colours then
 * all work on that list. Grilling fades in the scorch marks, a flip exchanges the two sticks, and
 * OnReset brings both back to the start. The flip count links these steps: it sets the least
 * visible scorch and tells whether the sticks are exchanged.
 */
#include "techniques/desserts/kabob/FruitKabob.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/graphics/renderers/Renderer.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/drawing/TouchableCanvas.h"
#include "input/gestures/TouchController.h"
#include "input/touch/GameCameras.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "techniques/threading/KabobThreadableObject.h"

using namespace Engine;

static void Mirror(Transform& transform, Vector3 signs) {
    transform.SetLocalScale(Vector3::Scale(transform.GetLocalScale(), signs));
}

void FruitKabob::Describe(Class<FruitKabob>& type) {
    type.Base<Dessert>();
    type.Field("touchController", &FruitKabob::m_TouchController).Needed();
    type.Field("bottomStick", &FruitKabob::m_BottomStick).Needed();
    type.Field("topStick", &FruitKabob::m_TopStick).Needed();
    type.Field("startAnchor", &FruitKabob::m_StartAnchor).Needed();
    type.Field("draggableZone", &FruitKabob::m_DraggableZone).Needed();
    type.Field("transferAnchor", &FruitKabob::m_TransferAnchor).Needed();
    type.Field("nonEatableObjects", &FruitKabob::m_NonEatableObjects)
        .Field("grillableItems", &FruitKabob::m_GrillableItems)
        .Field("cookThreshold", &FruitKabob::m_CookThreshold)
        .Field("totalNumberOfFlipToDo", &FruitKabob::m_TotalNumberOfFlipToDo);
}

// --- Its stages

void FruitKabob::UpdateState(int stateIndex) {
    Dessert::UpdateState(stateIndex);
    // The first call finds 0 and goes on to gather the pieces; each later one finds 1 and prepares
    // for glazing. The index passed in matters only to the base class.
    if (std::exchange(m_StateIndex, 1) == 1) return PrepareForGlazing();
    const auto pieces = GetComponentsInChildren<KabobThreadableObject>(Inactive::LeftOut);
    m_Threadables.assign(pieces.begin(), pieces.end());
}

void FruitKabob::PrepareForGlazing() {
    // The wood changes parent but keeps its place in the world, so it doesn't jump.
    for (const auto& wood : m_NonEatableObjects)
        wood->SetParent(&m_TransferAnchor->GetObject(), Keep::World);
    for (const auto& piece : m_Threadables)
        piece->OnGrillFinished();
    ScaleColliders(*m_BottomStick);
    ScaleColliders(*m_TopStick);
}

// One stroke paints all pieces, wherever it began. The dish is still on its way, and may be small: each collider
// reaches a whole screen to every side.
void FruitKabob::ScaleColliders(const Transform& stick) {
    const Camera& camera = *GameCameras::GetMain();
    // With an orthographic size of 5 and an aspect of 0.5, the reach is 10 by 20 world units.
    const Vector2 reach = Vector2(camera.GetAspect(), 1.0f) * (4.0f * camera.GetOrthographicSize());
    for (const TouchableCanvas* canvas : stick.GetComponentsInChildren<TouchableCanvas>(Inactive::LeftOut)) {
        // The box is sized in local units, so the world scale is divided out: at a scale of 0.5, a
        // reach of 20 needs a size of 40. A mirrored stick has a negative scale, hence the
        // absolute values.
        const Vector3 scale = canvas->GetTransform().GetScale();
        if (auto* box = canvas->GetComponent<BoxCollider>())
            box->SetSize({reach.x / std::abs(scale.x), reach.y / std::abs(scale.y), 0.0f});
    }
}

// --- On the grill

void FruitKabob::OnGrilling(float ratio) {
    for (const auto& piece : m_Threadables)
        piece->OnGrilling(ratio);
    GrillItems(ratio);
}

void FruitKabob::GrillItems(float ratio) {
    // The part above the threshold is stretched to 0 to 1: with a threshold of 0.6, a ratio of 0.8
    // gives 0.5. The first case also keeps a threshold of 1 from dividing by zero while the ratio
    // is at most 1.
    const float fresh = ratio <= m_CookThreshold ? 0.0f : (ratio - m_CookThreshold) / (1.0f - m_CookThreshold);
    // After a flip the marks start at 0.25, so that same 0.8 gives 0.75, and they are full from a
    // ratio of 0.9.
    const float alpha = Clamp01(fresh + (m_CurrentNumberOfFlipDone > 0 ? FLIPPED_MINIMUM_BURN_ASSET_ALPHA : 0.0f));
    for (const auto& marks : m_GrillableItems) {
        marks->GetObject().SetActive(true);
        if (Material* material = marks->GetMaterial()) material->SetAlpha(alpha);
    }
}

void FruitKabob::OnFlipping() {
    // Counted before GrillItems runs below, so that the marks of the new side already begin at the
    // flipped minimum.
    ++m_CurrentNumberOfFlipDone;
    for (const auto& piece : m_Threadables)
        piece->OnFlipping();
    GrillItems(0.0f);
    SwitchScaling();
}

// Doing this twice restores every scale and position, which is what OnReset relies on.
void FruitKabob::SwitchScaling() {
    const Vector3 bottomScale = m_BottomStick->GetLocalScale();
    m_BottomStick->SetLocalScale(m_TopStick->GetLocalScale());
    m_TopStick->SetLocalScale(bottomScale);
    const Vector3 bottom = m_BottomStick->GetLocalPosition(), top = m_TopStick->GetLocalPosition();
    // A half turn takes x and y to their negatives, so each stick gets the other's place negated:
    // a bottom stick at (1, 2, 3) sends the top one to (-1, -2, 3). Depth is passed on unchanged.
    m_TopStick->SetLocalPosition({-bottom.x, -bottom.y, bottom.z});
    m_BottomStick->SetLocalPosition({-top.x, -top.y, top.z});
    // With the half turn and the pieces' own mirroring, the sticks have then only changed places: the light still
    // comes from the upper left.
    Mirror(*m_TopStick, {-1, 1, 1});
    Mirror(*m_BottomStick, {-1, 1, 1});
    for (const auto& wood : m_NonEatableObjects)
        Mirror(wood->GetTransform(), {1, -1, 1});
}

void FruitKabob::OnReset() {
    for (const auto& piece : m_Threadables)
        piece->OnReset();
    ForceBackToPlate();
    Transform& handle = m_TouchController->GetTransform();
    // Only the turn about z is undone; the tilt about x and y stays.
    handle.SetLocalAngles({handle.GetLocalAngles().XY(), 0.0f});
    handle.SetLocalScale({1, 1, 1});
    // After an even number of flips the sticks are already where they began. The count must be
    // zero before GrillItems, or the marks would stay at 0.25 instead of vanishing.
    if (std::exchange(m_CurrentNumberOfFlipDone, 0) % 2 == 1) SwitchScaling();
    GrillItems(0.0f);
}

// Reaches only pieces already gathered by the first UpdateState; before that the list is empty and
// the value is lost.
void FruitKabob::SetCookThreshold(float threshold) {
    for (const auto& piece : m_Threadables)
        piece->SetCookThreshold(threshold);
}

void FruitKabob::ForceBackToPlate() {
    // A tween still running would carry the handle away from the plate again.
    Tweens::Stop(m_TouchController->GetObject());
    m_TouchController->GetTransform().SetPosition(m_StartAnchor->GetPosition() - Vector3(0, 0, 1));
}

void FruitKabob::ResizeBoxCollider() {
    auto* box = m_TouchController->GetComponent<BoxCollider>();
    // A second call in a row must not store the enlarged size as the old one, or ResetBoxCollider
    // could never bring the real size back.
    if (!box || box->GetSize() == ROTATION_BOX_COLLIDER_SIZE) return;
    m_OldPivotBoxColliderSize = box->GetSize();
    box->SetSize(ROTATION_BOX_COLLIDER_SIZE);
}

void FruitKabob::ResetBoxCollider() {
    auto* box = m_TouchController->GetComponent<BoxCollider>();
    // Without an enlarged box there is nothing to restore, and the stored size may never have been
    // set.
    if (box && box->GetSize() == ROTATION_BOX_COLLIDER_SIZE) box->SetSize(m_OldPivotBoxColliderSize);
}

// --- Its crumbs

std::vector<Color> FruitKabob::DessertColors() {
    // The list is kept between calls, so without this each request would add the same colours
    // again.
    m_DessertColors.clear();
    AddGlazeColors();
    AddThreadableColors();
    return m_DessertColors;
}

void FruitKabob::AddGlazeColors() {
    Recipe& recipe = *RecipeManager::Instance().CurrentRecipe();
    for (const Color color : recipe.GetIcingColors(SPREAD_STEP_NICKNAME, SPREAD_SCROLLDATA_NAME))
        m_DessertColors.push_back(color);
}

void FruitKabob::AddThreadableColors() {
    // One entry for each piece: three strawberries weigh three times in the list. Pieces whose id
    // has no ingredient add nothing.
    for (const auto& piece : m_Threadables)
        if (const Ingredient* ingredient = RecipeManager::FindIngredient(piece->ItemId()))
            m_DessertColors.push_back(ingredient->Tint());
}
