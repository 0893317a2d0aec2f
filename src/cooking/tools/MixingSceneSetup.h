#pragma once
// Where bowl and tool stand in a mixing step. Part of the step's scene; the bowl's controller reads it as well.

#include "recipes/screens/SceneSetup.h"

class MixingSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<MixingSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_BowlAnchor;
    Engine::Ref<Engine::Transform> m_MixToolStartAnchor; // before it goes into the bowl
    // The controller keeps it at the height below which the tool is hidden. Without it the tool is drawn whole.
    Engine::Ref<Engine::Transform> m_MixToolFadeAnchor;
    bool m_MoveBowlIntoScene = true;
};
