/*
 * Gives the grilling screen read access to objects that are filled in through Describe; the
 * getters hand out plain pointers and pass on no ownership.
 */
#pragma once
// Where the things of the grilling step stand, and its five hints. The step's scene owns it.

#include "recipes/screens/SceneSetup.h"

class HintAnimation;

class GrillAndFrySceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<GrillAndFrySceneSetup>& type);

    Engine::Transform* GrilledItemAnchor() const { return m_GrilledItemAnchor.Get(); }
    Engine::Transform* ToolAnchor() const { return m_ToolAnchor.Get(); }
    Engine::Transform* MeterAnchor() const { return m_MeterAnchor.Get(); }
    // May be null, as the data needn't name it.
    Engine::Transform* GreaseAnchor() const { return m_GreaseAnchor.Get(); }
    Engine::Transform* TongsAnchor() const { return m_TongsAnchor.Get(); }

    // Each of the hints may be null; pass them to EnableHintAnimation, which checks.
    HintAnimation* HintCrank() const { return m_HintCrank.Get(); }
    HintAnimation* HintDragToGrill() const { return m_HintDragToGrill.Get(); }
    HintAnimation* HintDragToPlate() const { return m_HintDragToPlate.Get(); }
    // Serves both moments of letting go: before a flip, and before the food goes to the plate.
    HintAnimation* HintReleaseToFlip() const { return m_HintReleaseToFlip.Get(); }
    HintAnimation* PressDownHint() const { return m_HintPressDown.Get(); }

private:
    Engine::Ref<Engine::Transform> m_GrilledItemAnchor, m_ToolAnchor, m_MeterAnchor, m_GreaseAnchor, m_TongsAnchor;
    Engine::Ref<HintAnimation> m_HintCrank, m_HintDragToGrill, m_HintDragToPlate, m_HintReleaseToFlip, m_HintPressDown;
};
