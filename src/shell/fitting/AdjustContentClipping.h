#pragma once
// Cuts off what fills a bowl or glass at the height of the mixture, which may rise.

#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class MeshRenderer;
}

class AdjustContentClipping : public Engine::Component {
public:
    static void Describe(Engine::Class<AdjustContentClipping>& type);

protected:
    void OnUpdate() override;

private:
    std::vector<Engine::Ref<Engine::MeshRenderer>>
        m_UpdatableRenderers; // those whose shader knows no height stay whole
    Engine::Ref<Engine::Transform> m_MixtureTop;
};
