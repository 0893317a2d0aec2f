#pragma once
// What the screens of ovens with bellows and of freezers share: the step's item sits in the appliance that was chosen,
// a lost game begins anew behind a flash, and in the end the appliance slides off. The screen owns the appliance.

#include "recipes/screens/BaseRecipeStepView.h"

class Flash;
namespace Engine {
class AudioClip;
class Collider;
} // namespace Engine

class ChamberStepView : public BaseRecipeStepView {
public:
    static void Describe(Engine::Class<ChamberStepView>& type);

    static constexpr float WAIT_TIME_BEFORE_SHOWING_RESET_BUTTON = 1.0f;
    static constexpr float DESSERT_RESCALING_THRESHOLD = 0.9f; // of the appliance's space

protected:
    // One that was chosen before goes.
    void Install(ApplianceTool& appliance);
    void PutDessertOn(Engine::Transform& anchor);
    // Makes the item's "DraggingZone" fit, and stand on the floor of the space.
    void RescaleDessert(const Engine::Collider& space);
    // Of the two factors that would make its width and its height fit; 1 for what fits already.
    virtual float ChooseFactor(float forWidth, float forHeight) const = 0;
    void OnStepStarted() override;

    // The event is sent once until the game begins anew.
    void OnGameLost(std::string_view eventName);
    void OnUpdate() override;
    virtual void StartReset();
    void Reset() override;

    void StartClosingSequence() override;
    void OnHideCompleted() override;

    Engine::Ref<RecipeItem> m_Dessert;

private:
    void TakeDessertOut();

    Engine::Ref<Flash> m_FlashAnimation;
    std::shared_ptr<Engine::AudioClip> m_ArrivalSFX;

    Engine::Ref<ApplianceTool> m_Appliance;
    float m_ResetTimer = 0.0f; // seconds until the flash; 0 while none is due
    bool m_FailEventSent = false;
};
