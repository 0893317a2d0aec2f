#pragma once
// An oven with a timer, seen whole: it glows and ticks while something bakes behind its window, then cools down.
// The baking step owns it, tells it the time, and observes it.

#include "recipes/items/ApplianceTool.h"

#include <memory>

class BakingConventionnalTimerVisual;
class ZuvekSprite;
namespace Engine {
class AudioClip;
}

class OvenConventionnal : public ApplianceTool {
public:
    static void Describe(Engine::Class<OvenConventionnal>& type);

    enum class eOvenConventionnalEvent { COOLDOWN_ENDED = 0 };

    // The timer has been set, to the recipe's own time.
    virtual void Init(float bakeDuration);
    // From 0 to 1. Ignored while it cools down.
    virtual void UpdateRatio(float ratio);
    // The time is over.
    virtual void End();

    Engine::Transform& BakeDessertAnchor() const { return *m_BakeDessertAnchor; }
    float OvenBakeDurationFactor() const { return m_OvenBakeDurationFactor; }

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

private:
    void ShowHeat(float heat);

    std::shared_ptr<Engine::AudioClip> m_TikTokSFX, m_DoneSFX, m_CookingSFXLoop, m_CookingSFX;
    std::vector<Engine::Ref<ZuvekSprite>> m_SpriteAffectedByRatio; // their opacity is the heat
    Engine::Ref<BakingConventionnalTimerVisual> m_BakingConventionnalTimerVisual;
    Engine::Ref<Engine::Transform> m_BakeDessertAnchor;
    float m_OvenBakeDurationFactor = 1.0f;
    float m_CoolingSpeed = 1.0f; // heat a second

    bool m_IsCoolingDown = false;
    float m_CurrentHeat = 0.0f;
};
