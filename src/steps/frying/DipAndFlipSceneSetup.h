#pragma once
// Where plate and bowl stand in the dipping step, and its three hints. The step's scene owns it.

#include "recipes/screens/SceneSetup.h"

class HintAnimation;

class DipAndFlipSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<DipAndFlipSceneSetup>& type);

    Engine::Transform* BowlAnchor() const { return m_BowlAnchor.Get(); }
    Engine::Transform* DippedItemAnchor() const { return m_DippedItemAnchor.Get(); }
    HintAnimation* DragToAnchorHint() const { return m_DragToAnchorHint.Get(); }
    HintAnimation* DragToPlateHint() const { return m_DragToPlateHint.Get(); }
    HintAnimation* FlipHint() const { return m_FlipHint.Get(); }

private:
    Engine::Ref<Engine::Transform> m_BowlAnchor, m_DippedItemAnchor;
    Engine::Ref<HintAnimation> m_DragToAnchorHint, m_DragToPlateHint, m_FlipHint;
};
