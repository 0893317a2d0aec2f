#pragma once
// What is seen in one cup of a bowl. The base shows nothing; each kind of mixture takes what it needs of these calls.
// It stands below its bowl, whose content controller lists it.

#include "core/observers/SubjectObserver.h"
#include "engine/base/Math.h"

class SpecialIngredient;

class BowlContent : public SubjectObserver {
public:
    static void Describe(Engine::Class<BowlContent>& type);

    // Where another bowl hovers to pour into this cup.
    Engine::Transform* TransferAnchor() const { return m_TransferAnchor.Get(); }
    // Where things that fall in come to rest. All zero if it doesn't know.
    virtual Engine::Vector3 GetBottomPosition() const { return {}; }
    virtual float GetBowlMinWidth() const { return 0.0f; }

    // The colour of what lies in it dry. It shows with the next levels.
    void SetPowderTint(Engine::Color tint) { m_PowderTint = tint; }
    // The ratios may lie outside of 0 to 1.
    virtual void UpdateContentAverageTint(float liquidRatio, float solidRatio, Engine::Color averageTint) {}
    virtual void OnSpecialIngredientAdded(SpecialIngredient& piece) {}
    virtual void OnSpecialIngredientRemoved(SpecialIngredient& piece) {}
    virtual void OnMixingAction(float mixedRatio) {}
    virtual void EnableTransfer(bool isEnabled) {}
    virtual void Reset() {}

protected:
    float m_RatioMultiplier = 1.0f; // a mixture seen from the side looks so much fuller than it is
    Engine::Color m_PowderTint = Engine::Color::White;

private:
    Engine::Ref<Engine::Transform> m_TransferAnchor;
};
