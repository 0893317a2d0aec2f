#pragma once
// A button that shows one of two objects, and the other one after each press.

#include "gameui/buttons/UIButton.h"

class UISwitchButton : public UIButton {
public:
    static void Describe(Engine::Class<UISwitchButton>& type);
    void OnButtonFire() override;

private:
    Engine::Ref<Engine::SceneObject> m_ButtonOffObject, m_ButtonOnObject;
    bool m_ButtonOn = true;
};
