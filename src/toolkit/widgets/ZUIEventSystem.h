#pragma once
// The event system of a toolkit screen, which tells a tap from a drag by inches. Owned by its scene object.

#include "engine/canvas/EventSystem.h"

namespace Engine {
class Canvas;
}

class ZUIEventSystem : public Engine::EventSystem {
public:
    static void Describe(Engine::Class<ZUIEventSystem>& type);

    // In the current event system, if there is one. None clears the selection.
    static void SetSelectedObject(Engine::SceneObject* object);

protected:
    void OnStarted() override;

private:
    Engine::Ref<Engine::Canvas> m_Canvas;
    float m_ThresholdInches = 0.5f;
};

// Where there are fingers, a screen opens with nothing selected.
class InitializeFirstSelected : public Engine::Component {
protected:
    void OnCreated() override;
};
