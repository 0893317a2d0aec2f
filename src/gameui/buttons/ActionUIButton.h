#pragma once
// A button that leads to another screen: it fires an action of the flow graph.

#include "gameui/buttons/UIButton.h"

class ActionUIButton : public UIButton {
public:
    static void Describe(Engine::Class<ActionUIButton>& type);
    void OnButtonFire() override;
};
