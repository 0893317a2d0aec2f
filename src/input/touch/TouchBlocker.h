#pragma once
// Makes its collider's area opaque to fingers for everything of lower priority.

#include "engine/scene/Component.h"
#include "input/touch/BlockingComponent.h"

#include <memory>

class TouchBlocker : public Engine::Component {
public:
    static void Describe(Engine::Class<TouchBlocker>& type);

protected:
    void OnStarted() override;
    void OnDestroyed() override { m_BlockingComponent.reset(); }

private:
    std::unique_ptr<BlockingComponent> m_BlockingComponent;
    TouchHandler::Priority m_Priority = TouchHandler::Priority::Interface6;
};
