#pragma once
// Makes flat food look lifted and tossed. The nearer its object is to the viewer, the larger its picture and the
// further off its shadow; a spin with a mirroring half way looks like a turn through the air, and ends with the light
// on the same side. It stands on the part of a dish that moves, and only changes what is seen.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class LiftedLook : public Engine::Component {
public:
    static void Describe(Engine::Class<LiftedLook>& type);

protected:
    void OnLateUpdate() override;

private:
    Engine::Ref<Engine::Transform> m_Picture; // below this object
    Engine::Ref<Engine::Transform> m_Shadow;  // beside it
    float m_FullLift = 20.0f;                 // of depth
    float m_Growth = 0.1f;
    Engine::Vector2 m_ShadowDrop{24.0f, -70.0f};
    float m_EdgeWidth = 0.25f; // the share of its height that is left when it stands on edge
};
