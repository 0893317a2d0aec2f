#pragma once
// Lets the canvas button beside it lead somewhere: a click triggers an action of the flow graph.

#include "engine/scene/Component.h"

#include <string>

class FlowButton : public Engine::Component {
public:
    static void Describe(Engine::Class<FlowButton>& type);

protected:
    void OnCreated() override;

private:
    void OnClicked();

    std::string m_Action;
};
