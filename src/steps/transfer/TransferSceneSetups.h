#pragma once
// Where the two things of a transfer stand. Part of the step's scene.

#include "recipes/screens/SceneSetup.h"

class BowlTransferSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<BowlTransferSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_BowlFromAnchor, m_BowlToAnchor;
};

class SpoonTransferSceneSetup : public SceneSetup {
public:
    static void Describe(Engine::Class<SpoonTransferSceneSetup>& type);

    Engine::Ref<Engine::Transform> m_ReceiverAnchor, m_GiverAnchor; // their scale comes on top of the item's own
};
