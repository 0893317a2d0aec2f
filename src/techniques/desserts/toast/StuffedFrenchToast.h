/*
 * Declares a dessert that can also be dipped, flipped and grilled. One object serves the recipe,
 * through UpdateState and DessertColors, and the gesture and cooking code, through the two item
 * interfaces. The sandwich under m_TouchController is the part that moves, while plate, board and
 * markers are what it is placed against. The stage, the chosen bread and the flip count are its
 * running state, and the first pose is kept so that a failed try can be undone.
 */
#pragma once
// The French toast, from two dry slices to the golden sandwich. The recipe manager owns it, and the recipe's
// UpdateState actions lead it from stage to stage; what the player chose it asks of the steps, by their nicknames.

#include "cooking/bowls/Dessert.h"
#include "techniques/dough/assembling/AssembleController.h"
#include "techniques/frying/IGrillingItem.h"

#include <memory>

class MixedFruits;
class StuffedFrenchToastBread;
namespace Engine {
class AudioClip;
class Renderer;
class Texture;
} // namespace Engine

class StuffedFrenchToast : public Dessert, public IDipAndFlipItem, public IGrillingItem {
public:
    static void Describe(Engine::Class<StuffedFrenchToast>& type);

    // The order is the sequence of play: UpdateState adds 1 to the value, so a new stage must be
    // put where it is to happen.
    enum class eState { BREAD_SLICE = 0, SPREAD, FRUITS, SANDWICH, GRILL, EAT };

    static constexpr const char* BREAD_SLICING_STEP = "BreadSlicingStep";
    static constexpr const char* SPREAD_STEP_NICKNAME = "SpreadStep";
    static constexpr const char* SPREAD_SCROLLDATA_NAME = "SpreadScrollData";
    // Has the same text as the constant in MixedFruits; the two must agree for colours and pieces
    // to come from the same step.
    static constexpr const char* FRUIT_CUTTING_STEP_NICKNAME = "FruitCutting";
    static constexpr const char* BREAD_DIPPING_STEP = "BreadDippingStep";
    static constexpr const char* BREAD_GRILLING_STEP = "BreadGrillingStep";
    static constexpr const char* GRILLING_TOOL = "GrillingTool";
    static constexpr const char* FRY_PLATE = "FryPlate";
    static constexpr const char* FRY_PLATE_UPGRADE = "FryPlateUpgrade";
    static constexpr float FRY_PLATE_RATIO = 0.7f, FRY_PLATE_UPGRADE_RATIO = 0.5f; // above which a side gets marks
    // Added to the spread's local y when the sandwich is closed.
    static constexpr float ICING_DISPLACEMENT_POSITION = -40.5f;
    // Doubles as a sign that the box is enlarged: both collider methods compare the present size
    // with it.
    static constexpr Engine::Vector3 ROTATION_BOX_COLLIDER_SIZE = {5000.0f, 5000.0f, 1.0f};

    // To its next stage, whatever the index.
    void UpdateState(int stateIndex) override;
    std::vector<Engine::Color> DessertColors() override;

    // --- Off its plate

    Engine::BoxCollider* GetDraggingZone() const override { return m_DraggableZone.Get(); }
    TouchController* GetTouchController() const override { return m_TouchController.Get(); }
    void OnFlipping() override;
    void OnReset() override;
    void ResizeBoxCollider() override;
    void ResetBoxCollider() override;

    Engine::ParticleSystem* GetDrippingParticleSystem() const override { return m_DrippingParticleSystem.Get(); }
    void OnDipped() override;

    int GetCurrentNumberOfFlipDone() const override { return m_CurrentNumberOfFlipDone; }
    int GetTotalNumberOfFlip() const override { return m_TotalNumberOfFlipToDo; }
    void OnGrilling(float ratio) override;
    void OnSideCooked() override;
    void OnFailing() override { ShowBurnt(true); }
    // The threshold is ignored: the limit for the marks comes from the data or from the chosen fry
    // plate.
    void SetCookThreshold(float threshold) override {}
    void ForceBackToPlate() override;

protected:
    void OnCreated() override;

    // DessertColors calls these three in this order on a cleared list; an override should only
    // append to m_DessertColors.
    virtual void AddSpreadColors();
    virtual void AddFruitColors();
    virtual void AddBreadColor();

private:
    void LayOutForSpreading();
    void AddFruit();
    void MakeSandwich();
    void PrepareForGrill();
    void Garnish();
    void MakeEatable();

    void ShowPlate(bool isShown);
    // Does not change the toast itself, only the slice it is given.
    void ShowBread(StuffedFrenchToastBread& slice, bool isDipped) const;
    void ShowBurnt(bool isBurnt);

    // What leaves the plate, and its parts
    Engine::Ref<TouchController> m_TouchController;
    // Bottom and top are roles, not sides of the bread: at a flip the objects keep their places
    // and swap looks.
    Engine::Ref<StuffedFrenchToastBread> m_BreadSliceBottom, m_BreadSliceTop;
    Engine::Ref<Engine::SceneObject> m_BottomSpreadContainer, m_TopSpreadContainer; // a slice with its spread
    Engine::Ref<ZuvekSprite> m_BottomGrilledBread, m_TopGrilledBread;               // the plate's marks
    // Seen only after OnFailing, until the next OnReset.
    std::vector<Engine::Ref<ZuvekSprite>> m_FailSprites;
    Engine::Ref<MixedFruits> m_FruitLayer;
    Engine::Ref<Engine::Renderer> m_TopBreadIcingMeshRenderer;
    std::shared_ptr<Engine::Texture> m_TopBreadIcingClosedTexture;
    Engine::Ref<Engine::ParticleSystem> m_DrippingParticleSystem;
    // What it lies on
    Engine::Ref<Engine::SceneObject> m_Plate, m_PlateShadow, m_CuttingBoard;
    Engine::Ref<Engine::BoxCollider> m_DraggableZone;
    Engine::Ref<Engine::Transform> m_InitialBottomBread_Position, m_InitialTopBread_Position;
    Engine::Ref<Engine::Transform> m_CuttingBoardBottomBreadPosition, m_CuttingBoardTopBreadPosition;
    // What it gets once it is fried
    std::vector<Engine::Ref<Engine::SceneObject>> m_Garnish;
    Engine::Ref<MixedFruits> m_GarnishFruits;
    std::shared_ptr<Engine::AudioClip> m_GarnishSFX;
    // Compared with the flips done since the last OnReset.
    int m_TotalNumberOfFlipToDo = 1;
    // Must stay above 0, since OnGrilling divides by it.
    float m_ApplianceBasedRatioLimit = 0.5f;

    eState m_CurrentState = eState::BREAD_SLICE;
    // The bread used when the slicing step has no added item.
    std::string m_SelectedBread = "WhiteBread";
    int m_CurrentNumberOfFlipDone = 0;
    // The sandwich's pose as OnCreated found it.
    Engine::Vector3 m_InitialTouchController_LocalPosition, m_InitialTouchController_LocalEularAngle;
    Engine::Vector3 m_InitialTouchController_LocalScale{1, 1, 1};
    // Holds a meaningful size only once ResizeBoxCollider has enlarged the box.
    Engine::Vector3 m_OldPivotBoxColliderSize;
};

// Closes the sandwich.
class StuffedFrenchToastAssembleController : public AssembleController {};
