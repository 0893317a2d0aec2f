#pragma once
// Drinking a slush. Without a break the screen frosts over and the drink slows down, until the player is frozen and
// must let go to thaw.

#include "steps/serving/DrinkStepView.h"

class Meter;

class CustomDrinkStepView : public DrinkStepView {
public:
    static void Describe(Engine::Class<CustomDrinkStepView>& type);

protected:
    void OnStarted() override;
    // Raises std::bad_cast if the glass holds no slush.
    void LoadStep() override;
    void OnStepViewLoaded(const Parameters& parameters) override;
    virtual void PlaySecondDrinkPrompt();
    void OnStepStarted() override;
    void OnUpdate() override;

    void OnDrinkingElementTouched() override;
    void Drink() override;
    void OnDrinkingFinished() override;
    void ResetDrink() override;
    void OnDestroyed() override;

private:
    void Chill();
    void Thaw();
    void UpdateFreeze(float ratio);

    Engine::Ref<Engine::Renderer> m_FreezeSprite; // the frost
    Engine::Ref<Meter> m_FreezeMeter;
    Sound m_FreezeSFXLoop;
    float m_FreezeStartTimeThreshold = 1.0f;                        // seconds of drinking before it begins; 1 at most
    float m_TouchTimeThreshold = 0.3f;                              // a touch that follows sooner doesn't drink
    float m_FreezeSpeed = 0.2f;                                     // a second, up and down
    float m_FreezeValue = 1.0f, m_ResumeDrinkingFreezeRatio = 0.5f; // frozen from the one until the other
    float m_FreezeRatioDrinkModifier = 1.0f;                        // how much it slows the drinking

    float m_DrinkTimer = 0.0f, m_FreezeRatio = 0.0f;
    bool m_IsFrozen = false;
    double m_LastTouch = 0.0;
    float m_OriginalDrinkSpeed = 0.0f;
};
