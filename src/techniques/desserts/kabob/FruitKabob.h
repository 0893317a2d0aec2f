#pragma once
// Two sticks with whatever the player has threaded, from the bare wood to the last bite. The recipe manager owns it.
// The recipe's first UpdateState action collects the pieces for the grill; the second makes them ready to be glazed.

#include "cooking/bowls/Dessert.h"
#include "techniques/frying/IGrillingItem.h"

class KabobThreadableObject;
namespace Engine {
class Renderer;
}

class FruitKabob : public Dessert, public IGrillingItem {
public:
    static void Describe(Engine::Class<FruitKabob>& type);

    static constexpr const char* SPREAD_STEP_NICKNAME = "SpreadStep";
    static constexpr const char* SPREAD_SCROLLDATA_NAME = "GlazeScrollData";
    static constexpr float FLIPPED_MINIMUM_BURN_ASSET_ALPHA = 0.25f;
    static constexpr Engine::Vector3 ROTATION_BOX_COLLIDER_SIZE = {5000.0f, 5000.0f, 1.0f};

    // To its next stage, whatever the index.
    void UpdateState(int stateIndex) override;
    std::vector<Engine::Color> DessertColors() override;

    // --- On the grill

    Engine::BoxCollider* GetDraggingZone() const override { return m_DraggableZone.Get(); }
    TouchController* GetTouchController() const override { return m_TouchController.Get(); }
    int GetCurrentNumberOfFlipDone() const override { return m_CurrentNumberOfFlipDone; }
    int GetTotalNumberOfFlip() const override { return m_TotalNumberOfFlipToDo; }
    void OnGrilling(float ratio) override;
    void OnFlipping() override;
    void OnSideCooked() override {}
    void OnFailing() override {}
    void OnReset() override;
    // That of its pieces; the wood keeps its own.
    void SetCookThreshold(float threshold) override;
    void ResizeBoxCollider() override;
    void ResetBoxCollider() override;
    void ForceBackToPlate() override;

protected:
    virtual void SwitchScaling();
    virtual void AddGlazeColors();
    virtual void AddThreadableColors();

private:
    void PrepareForGlazing();
    void ScaleColliders(const Engine::Transform& stick);
    void GrillItems(float ratio);

    Engine::Ref<TouchController> m_TouchController; // what leaves the plate
    Engine::Ref<Engine::Transform> m_BottomStick, m_TopStick;
    Engine::Ref<Engine::Transform> m_StartAnchor; // its place on the plate
    Engine::Ref<Engine::BoxCollider> m_DraggableZone;
    std::vector<Engine::Ref<Engine::SceneObject>> m_NonEatableObjects; // the wood
    Engine::Ref<Engine::Transform> m_TransferAnchor;                   // where that stays while the rest is eaten
    std::vector<Engine::Ref<Engine::Renderer>> m_GrillableItems;       // its scorches
    float m_CookThreshold = 0.6f;                                      // above which they show
    int m_TotalNumberOfFlipToDo = 1;

    std::vector<Engine::Ref<KabobThreadableObject>> m_Threadables;
    int m_StateIndex = 0;
    int m_CurrentNumberOfFlipDone = 0;
    Engine::Vector3 m_OldPivotBoxColliderSize;
};
