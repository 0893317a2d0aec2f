#pragma once
// Layers behind a carousel that move along with it, the far ones less. They repeat, so the carousel may turn for ever.

#include "engine/scene/Component.h"

#include <vector>

class ItemContainer;
class ScrollItemController;
namespace Engine {
template <class T>
class Class;
}

class EndlessBackground : public Engine::Component {
public:
    static void Describe(Engine::Class<EndlessBackground>& type);

    struct Layer {
        static void Describe(Engine::Class<Layer>& type);
        Engine::Ref<Engine::SceneObject> object;
        float share = 0.5f;    // of the carousel's way
        float width = 1024.0f; // after which it looks the same again
    };

protected:
    void OnLateUpdate() override;

private:
    Engine::Ref<ScrollItemController> m_ScrollItemController;
    std::vector<Layer> m_Layers;
    Engine::Ref<ItemContainer> m_Leader; // the cell whose way was followed in the last frame, and where it was
    float m_LeaderPlace = 0.0f;
    float m_Way = 0.0f; // of the carousel since it is there
};
