#pragma once
// One unit of something solid that lies in a bowl: an egg, pats of butter, berries. The bowl's content controller owns
// it; it owns what the props hand over to it, and lets that vanish as the bowl is mixed.

#include "cooking/mixtures/MixtureLayer.h"

namespace Engine {
class ClipPlayer;
}

struct SpecialIngredientInfo {
    Engine::Ref<Engine::SceneObject> Visual;
    Engine::Vector3 InitialLocalScale;
};

class SpecialIngredient : public MixtureLayer {
public:
    static void Describe(Engine::Class<SpecialIngredient>& type);

    virtual float MixedRatio() const { return m_MixedRatio; }
    virtual void SetMixedRatio(float ratio) { m_MixedRatio = ratio; } // nothing is shown of it
    bool IsLiquidAdded() const { return m_IsLiquidAdded; }

    // It becomes a child, where it is seen. Twice counts once.
    virtual void AddIngredientVisual(Engine::SceneObject* visual);

    virtual void OnDropped() {}
    virtual void OnLiquidAdded() { m_IsLiquidAdded = true; }
    // Only Reset takes progress back.
    virtual void OnMixed(float ratio);
    virtual void Reset();
    virtual void OnRemove() {}

protected:
    // The size from which mixing shrinks it.
    virtual Engine::Vector3 GetRestingScale(const Engine::SceneObject& visual) const;

    float m_MixedRatio = 0.0f;
    bool m_IsLiquidAdded = false;

private:
    std::vector<SpecialIngredientInfo> m_SpecialIngredientVisual;
};

// Its parts don't shrink: they play a clip in which they melt.
class MeltingSpecialIngredient : public SpecialIngredient {
public:
    static void Describe(Engine::Class<MeltingSpecialIngredient>& type);

    static constexpr float RATIO_NEEDED_TO_PLAY_MELTING_ANIMATION = 0.2f;

    bool HasMelt() const { return m_HasMelt; }
    void SetHasMelt(bool hasMelt) { m_HasMelt = hasMelt; }

    // Its object becomes a child, where it is seen. Twice counts once.
    virtual void AddMeltingAnimation(Engine::ClipPlayer* meltingAnimation);
    virtual void RemoveMeltingAnimation(Engine::ClipPlayer* meltingAnimation);
    virtual void PlayMeltingAnimation();
    virtual void PlayIdleAnimation();

    void OnMixed(float ratio) override;
    void Reset() override;

private:
    void PlayOnAll(const std::string& clip);

    std::string m_MeltingAnimation, m_IdleAnimation;
    bool m_HasMelt = false;
    std::vector<Engine::Ref<Engine::ClipPlayer>> m_MeltingAnimations;
};

// The yolk may still be sliding when it is handed over; it shrinks from the size at which it comes to rest.
class EggSpecialIngredient : public SpecialIngredient {
protected:
    Engine::Vector3 GetRestingScale(const Engine::SceneObject& visual) const override;
};
