#pragma once
// A grill or a hot plate: the two places between which the food travels, and all that shows how far it is done.
// The recipe manager keeps it from its choice until the grilling step, whose screen then owns it.

#include "recipes/items/ApplianceTool.h"

class Flash;
class Meter;
class OvenSmokeRustic;
class ZuvekSprite;
namespace Engine {
class BoxCollider;
class ClipPlayer;
} // namespace Engine

class GrillAppliance : public ApplianceTool {
public:
    static void Describe(Engine::Class<GrillAppliance>& type);

    enum class eGrillApplianceEvent { FAILURE_ANIMATION_ENDED = 0 }; // told while the flash covers all
    static constexpr float COLOR_CHANGE_TIME = 1.0f;

    // Where the food waits and is flipped; it is dropped into this box.
    Engine::BoxCollider& FlipAnchor() const { return *m_FlipAnchor; }
    // Where it cooks; the tongs press within this box.
    Engine::BoxCollider& GrilledItemAnchor() const { return *m_GrilledItemAnchor; }
    Meter& GetMeter() const { return *m_Meter; }
    OvenSmokeRustic* Smoke() const { return m_OvenSmokeRustic.Get(); }
    // A side is done so many times sooner. It burns no sooner.
    float GrillSpeed() const { return m_GrillSpeed; }
    const std::vector<Engine::Ref<ZuvekSprite>>& SpriteAffectedByRatio() const { return m_SpriteAffectedByRatio; }

    // Gauge and smoke follow it both ways; the glow only grows.
    virtual void UpdateRatio(float ratio);
    virtual void SetSmokeAlpha(float currentTemperatureRatio);
    virtual void StopSmoke();
    virtual void PlayFailureAnimation();
    void Reset() override;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    virtual void OnFlashOver() { NotifyObservers(eGrillApplianceEvent::FAILURE_ANIMATION_ENDED); }

private:
    void SetHeat(float ratio);
    void PlayFlash();

    Engine::Ref<Engine::BoxCollider> m_FlipAnchor, m_GrilledItemAnchor;
    Engine::Ref<Meter> m_Meter;
    float m_GrillSpeed = 1.0f;
    std::vector<Engine::Ref<ZuvekSprite>> m_SpriteAffectedByRatio;
    Engine::Ref<OvenSmokeRustic> m_OvenSmokeRustic;
    float m_MinSmokeAlpha = 0.0f;
    Engine::Ref<Engine::ClipPlayer> m_FailureAnimation;
    std::string m_FailureAnimationName = "Poof";
    Engine::Color m_FailureSmokeColor;
    Engine::Ref<Flash> m_Flash;

    bool m_IsPlayingFailureAnimation = false;
    float m_CurrentRatio = 0.0f;
};
