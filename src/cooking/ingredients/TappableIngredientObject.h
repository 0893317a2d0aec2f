#pragma once
// A prop that waits above the bowl to be tapped a number of times, and calls for the next tap when none comes.
// The last tap adds it.

#include "cooking/ingredients/IngredientObject.h"

class PulseHint;
namespace Engine {
class AudioClip;
class ClipPlayer;
} // namespace Engine

class TappableIngredientObject : public IngredientObject {
public:
    static void Describe(Engine::Class<TappableIngredientObject>& type);

    // What its observers are told besides: each tap that counts, and after it the last one.
    enum class eTappableIngredientAction { Tapped = 0, AllIngredientTapped = 1 };

    static constexpr float TIME_BEFORE_PULSE = 1.5f;

    virtual bool IsAllTapDone() const { return m_TapCount >= m_NumberOfTap; }
    virtual void ResetNumberOfTap() { m_TapCount = 0; }

    void OnStepChange() override;

protected:
    using Sounds = std::vector<std::shared_ptr<Engine::AudioClip>>;

    void OnStarted() override;
    void OnUpdate() override;
    bool NeedsAddAnimation() const override { return false; }
    void OnValidTouchBegan() override;
    void OnTouchEnd() override;
    void OnMovedToContainerAnchor() override;

    virtual void StartPulsing();
    virtual void StopPulsing();
    virtual void OnIngredientTapped();
    virtual void OnTap();
    virtual void OnAllIngredientTapped();
    // The one of this tap; the last one for all taps that follow.
    void PlayInTurn(const Sounds& sounds, float delay) const;

    int m_TapCount = 0;

private:
    int m_NumberOfTap = 1;
    // Three ways to call for a tap. The object of each is shown only meanwhile.
    Engine::Ref<Engine::ClipPlayer> m_PulseAnimation;
    Engine::Ref<PulseHint> m_PulseHint;
    Engine::Ref<HintAnimation> m_PulsingAnimation;
    Sounds m_TapSFX;
    float m_TapSFXDelay = 0.0f;

    float m_PulseTimer = 0.0f; // 0 while none is due
};
