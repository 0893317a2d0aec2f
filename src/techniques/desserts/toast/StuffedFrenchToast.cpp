/*
 * Takes the toast through its stages and changes its looks as it is dipped, flipped and fried.
 * UpdateState moves one stage on and sets the scene for it, while the callbacks for dipping and
 * grilling work on the bottom slice and OnFlipping hands its look to the top one. m_SelectedBread
 * decides the textures of both slices, and the flip count decides when the garnish appears.
 * OnCreated must record the sandwich's first pose before OnReset or ForceBackToPlate can bring it
 * back.
 */
#include "techniques/desserts/toast/StuffedFrenchToast.h"

#include "audio/sound/AudioManager.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Texture.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/graphics/renderers/ParticleSystem.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/gestures/TouchController.h"
#include "recipes/ingredients/Ingredient.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/toast/StuffedFrenchToastBread.h"

using namespace Engine;
using Self = StuffedFrenchToast;

namespace {

// Only for use while a recipe is running: the manager's pointer is followed without a test.
Recipe& GetRecipe() {
    return *RecipeManager::Instance().CurrentRecipe();
}

// Position is matched through GetPosition, not the local one, so slice and marker may have
// different parents. The scale is copied as a local value.
void Place(SceneObject& slice, const Transform& marker) {
    slice.GetTransform().SetPosition(marker.GetPosition());
    slice.GetTransform().SetLocalScale(marker.GetLocalScale());
}

} // namespace

void StuffedFrenchToast::Describe(Class<Self>& type) {
    type.Base<Dessert>();
    // Among the Needed fields are those that the stages and callbacks follow without a null test.
    type.Field("touchController", &Self::m_TouchController).Needed();
    type.Field("breadSliceBottom", &Self::m_BreadSliceBottom).Needed();
    type.Field("breadSliceTop", &Self::m_BreadSliceTop).Needed();
    type.Field("bottomSpreadContainer", &Self::m_BottomSpreadContainer).Needed();
    type.Field("topSpreadContainer", &Self::m_TopSpreadContainer).Needed();
    type.Field("bottomGrilledBread", &Self::m_BottomGrilledBread).Needed();
    type.Field("topGrilledBread", &Self::m_TopGrilledBread).Needed();
    type.Field("fruitLayer", &Self::m_FruitLayer).Needed();
    type.Field("topBreadIcingMeshRenderer", &Self::m_TopBreadIcingMeshRenderer).Needed();
    type.Field("topBreadIcingClosedTexture", &Self::m_TopBreadIcingClosedTexture).Needed();
    type.Field("plate", &Self::m_Plate).Needed();
    type.Field("cuttingBoard", &Self::m_CuttingBoard).Needed();
    type.Field("draggableZone", &Self::m_DraggableZone).Needed();
    type.Field("initialBottomBreadPosition", &Self::m_InitialBottomBread_Position).Needed();
    type.Field("initialTopBreadPosition", &Self::m_InitialTopBread_Position).Needed();
    type.Field("cuttingBoardBottomBreadPosition", &Self::m_CuttingBoardBottomBreadPosition).Needed();
    type.Field("cuttingBoardTopBreadPosition", &Self::m_CuttingBoardTopBreadPosition).Needed();
    // The rest may stay empty: lists are just looped over, single references are tested before use
    // here, and the two numbers have defaults.
    type.Field("failSprites", &Self::m_FailSprites)
        .Field("drippingParticleSystem", &Self::m_DrippingParticleSystem)
        .Field("plateShadow", &Self::m_PlateShadow)
        .Field("garnish", &Self::m_Garnish)
        .Field("garnishFruits", &Self::m_GarnishFruits)
        .Field("garnishSFX", &Self::m_GarnishSFX)
        .Field("totalNumberOfFlipToDo", &Self::m_TotalNumberOfFlipToDo)
        .Field("applianceBasedRatioLimit", &Self::m_ApplianceBasedRatioLimit);
}

void StuffedFrenchToast::OnCreated() {
    Dessert::OnCreated();
    // Read before any stage or gesture moves the sandwich; a later reading could take in a flip or
    // a drag.
    const Transform& sandwich = m_TouchController->GetTransform();
    m_InitialTouchController_LocalPosition = sandwich.GetLocalPosition();
    m_InitialTouchController_LocalEularAngle = sandwich.GetLocalAngles();
    m_InitialTouchController_LocalScale = sandwich.GetLocalScale();
}

// --- Its stages

void StuffedFrenchToast::UpdateState(int stateIndex) {
    Dessert::UpdateState(stateIndex);
    if (m_CurrentState == eState::EAT) return;
    // Each call is one step, so the first goes from BREAD_SLICE to SPREAD and the fifth reaches
    // EAT. After that only the base class still reacts.
    m_CurrentState = eState(int(m_CurrentState) + 1);
    if (m_CurrentState == eState::SPREAD) LayOutForSpreading();
    if (m_CurrentState == eState::FRUITS) AddFruit();
    if (m_CurrentState == eState::SANDWICH) MakeSandwich();
    if (m_CurrentState == eState::GRILL) PrepareForGrill();
    if (m_CurrentState == eState::EAT) MakeEatable();
}

void StuffedFrenchToast::LayOutForSpreading() {
    const RecipeStep* slicing = GetRecipe().GetRecipeStep(BREAD_SLICING_STEP);
    // The first item added in the slicing step names the bread. Without that step or any item, the
    // name stays as it was, "WhiteBread" at first. It must be settled before the two ShowBread
    // calls, which look their textures up by it.
    if (slicing && !slicing->AddedItems().IsEmpty()) m_SelectedBread = slicing->AddedItems().begin()->first;
    ShowBread(*m_BreadSliceBottom, false);
    ShowBread(*m_BreadSliceTop, false);
    ShowPlate(false);
    m_FruitLayer->GetObject().SetActive(false);
}

void StuffedFrenchToast::AddFruit() {
    // The top slice is out of the way until MakeSandwich brings it back.
    m_BreadSliceTop->GetObject().SetActive(false);
    m_FruitLayer->GetObject().SetActive(true);
    m_FruitLayer->TakeCutFruits();
}

// The top slice now lies on its spread, of which only the edge is seen.
void StuffedFrenchToast::MakeSandwich() {
    m_BreadSliceTop->GetObject().SetActive(true);
    ShowPlate(true);
    m_TopBreadIcingMeshRenderer->GetMaterial()->SetTexture("_SrcTex", m_TopBreadIcingClosedTexture);
    Transform& spread = m_TopBreadIcingMeshRenderer->GetTransform();
    // The shift is added to the present position, so a second run would move the spread by 81
    // instead of 40.5. It runs once, because UpdateState never returns to SANDWICH.
    spread.SetLocalPosition(spread.GetLocalPosition() + Vector3(0.0f, ICING_DISPLACEMENT_POSITION, 0.0f));
}

void StuffedFrenchToast::PrepareForGrill() {
    // This is the parent's origin, not the recorded first position, which comes back with OnReset
    // or ForceBackToPlate.
    m_TouchController->GetTransform().SetLocalPosition({});
    const std::string* plate = GetRecipe().SelectedAppliances().Find(GRILLING_TOOL);
    // Any other tool, or none, keeps the limit that was set in the data or its default.
    if (plate && *plate == FRY_PLATE) m_ApplianceBasedRatioLimit = FRY_PLATE_RATIO;
    if (plate && *plate == FRY_PLATE_UPGRADE) m_ApplianceBasedRatioLimit = FRY_PLATE_UPGRADE_RATIO;
}

void StuffedFrenchToast::Garnish() {
    for (const auto& part : m_Garnish)
        part->SetActive(true);
    if (m_GarnishFruits) m_GarnishFruits->TakeCutFruits();
    if (m_GarnishSFX) AudioManager::Instance().PlaySFX(m_GarnishSFX);
}

void StuffedFrenchToast::MakeEatable() {
    // Without an anchor there is nothing to mark. Parts that are inactive at this moment are left
    // out and keep their layer.
    if (!DecorativeAnchor()) return;
    for (Transform* part : DecorativeAnchor()->GetComponentsInChildren<Transform>(Inactive::LeftOut))
        part->GetObject().SetLayer(Layers::Find("Eatable"));
}

void StuffedFrenchToast::ShowPlate(bool isShown) {
    m_Plate->SetActive(isShown);
    if (m_PlateShadow) m_PlateShadow->SetActive(isShown);
    // Plate and cutting board are never shown together, and both slices move to the markers of the
    // one that is shown.
    m_CuttingBoard->SetActive(!isShown);
    Place(*m_BottomSpreadContainer, isShown ? *m_InitialBottomBread_Position : *m_CuttingBoardBottomBreadPosition);
    Place(*m_TopSpreadContainer, isShown ? *m_InitialTopBread_Position : *m_CuttingBoardTopBreadPosition);
}

void StuffedFrenchToast::ShowBread(StuffedFrenchToastBread& slice, bool isDipped) const {
    // The texture depends on the bread as well as on the dipping, so a change of m_SelectedBread
    // shows only at the next call.
    slice.SetBreadTexture(StuffedFrenchToastBread::FindTexture(m_SelectedBread, isDipped));
}

void StuffedFrenchToast::ShowBurnt(bool isBurnt) {
    // Switches the renderers and leaves the objects themselves active.
    for (const auto& sprite : m_FailSprites)
        sprite->GetMeshRenderer().SetEnabled(isBurnt);
}

// --- Dipped, flipped and fried. It is always the bottom slice that touches the bowl or the plate.

void StuffedFrenchToast::OnDipped() {
    ShowBread(*m_BreadSliceBottom, true);
}

void StuffedFrenchToast::OnGrilling(float ratio) {
    // Up to and including the limit the side stays plain.
    if (ratio <= m_ApplianceBasedRatioLimit) return;
    m_BreadSliceBottom->SetGrilled(true);
    // Marks fade in from the limit and are full at twice its value. With a limit of 0.5, a ratio
    // of 0.6 gives alpha 0.2, 0.75 gives 0.5, and 1 gives 1; the clamp holds it there.
    m_BottomGrilledBread->ChangeAlpha(Clamp01((ratio - m_ApplianceBasedRatioLimit) / m_ApplianceBasedRatioLimit));
}

void StuffedFrenchToast::OnSideCooked() {
    // Sets the slice's grilled look, whatever ratio OnGrilling last saw, and leaves the alpha of
    // the marks alone.
    m_BreadSliceBottom->SetGrilled(true);
}

// Mirrored half way through its turn, the top slice stays on top: the two exchange their looks.
void StuffedFrenchToast::OnFlipping() {
    ++m_CurrentNumberOfFlipDone;
    Transform& sandwich = m_TouchController->GetTransform();
    const Vector3 scale = sandwich.GetLocalScale();
    // Only the sign of y changes: a scale of (1, 1, 1) becomes (1, -1, 1), and a second flip
    // restores it.
    sandwich.SetLocalScale({scale.x, -scale.y, scale.z});

    const RecipeStep* step = RecipeManager::Instance().GetCurrentRecipeStep();
    if (step && step->StepNickName() == BREAD_GRILLING_STEP) {
        // The top must take over the alpha before the bottom's is cleared, or the marks of the
        // fried side would be lost. The bottom then starts afresh for OnGrilling.
        m_TopGrilledBread->ChangeAlpha(m_BottomGrilledBread->GetAlpha());
        m_BreadSliceTop->SetGrilled(true);
        m_BottomGrilledBread->ChangeAlpha(0.0f);
        m_BreadSliceBottom->SetGrilled(false);
    } else if (step && step->StepNickName() == BREAD_DIPPING_STEP) {
        // The dipped side is now on top, and the dry one faces the bowl until OnDipped is called
        // again. In other steps a flip only mirrors and counts.
        ShowBread(*m_BreadSliceTop, true);
        ShowBread(*m_BreadSliceBottom, false);
    }
}

void StuffedFrenchToast::OnReset() {
    Transform& sandwich = m_TouchController->GetTransform();
    sandwich.SetLocalPosition(m_InitialTouchController_LocalPosition);
    sandwich.SetLocalAngles(m_InitialTouchController_LocalEularAngle);
    // Also undoes the mirroring of an odd number of flips. The stage and the chosen bread are not
    // touched.
    sandwich.SetLocalScale(m_InitialTouchController_LocalScale);
    m_TopGrilledBread->ChangeAlpha(0.0f);
    m_BottomGrilledBread->ChangeAlpha(0.0f);
    m_BreadSliceTop->SetGrilled(false);
    m_BreadSliceBottom->SetGrilled(false);
    // The garnish has to be earned again by new flips.
    m_CurrentNumberOfFlipDone = 0;
    ShowBurnt(false);
}

void StuffedFrenchToast::ForceBackToPlate() {
    // A tween still running would move the sandwich away from the position set next.
    Tweens::Stop(m_TouchController->GetObject());
    m_TouchController->GetTransform().SetLocalPosition(m_InitialTouchController_LocalPosition);
    // With the default total of 1, a single flip is enough; with fewer, the sandwich goes back
    // bare.
    if (m_CurrentNumberOfFlipDone >= m_TotalNumberOfFlipToDo) Garnish();
}

void StuffedFrenchToast::ResizeBoxCollider() {
    auto* box = m_TouchController->GetComponent<BoxCollider>();
    // When the box already has the large size, a second call must not store that size as the old
    // one.
    if (!box || box->GetSize() == ROTATION_BOX_COLLIDER_SIZE) return;
    m_OldPivotBoxColliderSize = box->GetSize();
    box->SetSize(ROTATION_BOX_COLLIDER_SIZE);
}

void StuffedFrenchToast::ResetBoxCollider() {
    auto* box = m_TouchController->GetComponent<BoxCollider>();
    // The old size is put back only over the large one, so a call without an earlier resize
    // changes nothing.
    if (box && box->GetSize() == ROTATION_BOX_COLLIDER_SIZE) box->SetSize(m_OldPivotBoxColliderSize);
}

// --- Its crumbs

std::vector<Color> StuffedFrenchToast::DessertColors() {
    // The list is built anew at each call; without this, repeated calls would pile up the same
    // colours.
    m_DessertColors.clear();
    AddSpreadColors();
    AddFruitColors();
    AddBreadColor();
    return m_DessertColors;
}

void StuffedFrenchToast::AddSpreadColors() {
    for (const Color color : GetRecipe().GetIcingColors(SPREAD_STEP_NICKNAME, SPREAD_SCROLLDATA_NAME))
        m_DessertColors.push_back(color);
}

void StuffedFrenchToast::AddFruitColors() {
    for (const Color color : GetRecipe().GetFruitsColors(FRUIT_CUTTING_STEP_NICKNAME))
        m_DessertColors.push_back(color);
}

void StuffedFrenchToast::AddBreadColor() {
    // A bread that is not found among the ingredients adds no colour.
    if (const Ingredient* bread = RecipeManager::FindIngredient(m_SelectedBread))
        m_DessertColors.push_back(bread->Tint());
}
