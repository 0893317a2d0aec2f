#pragma once
// A pile of ice cubes in a jar, which appear one by one while the ice is poured in. The jar's content controller owns
// it, and lets it sink into the blades.

#include "cooking/tools/blenders/BlenderLayer.h"
#include "core/timing/Timer.h"

class IceCubeLayerIngredient : public BlenderLayer {
public:
    static void Describe(Engine::Class<IceCubeLayerIngredient>& type);

    static constexpr float DEFAULT_REVEAL_TIME = 2.5f;

    void OnDropped() override { m_RevealDelayTimer.Start(m_RevealDelayTime); }
    void Reset() override;
    void Show() override;
    void Hide(float ratio) override;
    void RemoveContent() override;

    // Nothing is seen of the cubes below this point of the world.
    virtual void SetBottom(Engine::Vector3 point);
    // Heights in the world: the top of the highest cube, and the bottom of the lowest.
    virtual float GetHighestIceCubePosition() const;
    virtual float GetLowestIceCubeHeight() const;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void RevealLayer(int index) override;
    virtual void OnRevealTimerDone();

private:
    Sprites m_IceCubes;
    float m_IceCubesBottomOffset = 0.0f;
    float m_RevealTime = DEFAULT_REVEAL_TIME; // for all of them
    float m_RevealDelayTime = 0.0f;           // before the first
    Timer m_IceCubeTimer{0.0f}, m_RevealDelayTimer{0.0f};
};
