#pragma once
// Makes a box collider as wide and high as the screen has pixels.

#include "engine/scene/Component.h"

namespace Engine {
class BoxCollider;
}

class ResizeColliderToScreen : public Engine::Component {
public:
    static void Describe(Engine::Class<ResizeColliderToScreen>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::BoxCollider> m_ColliderToResize;
};
