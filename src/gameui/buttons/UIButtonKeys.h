#pragma once
// Lets keys and gamepad reach the sprite button beside it, on a screen that has no canvas: the first key shows a mark,
// return then fires the button, and a finger hides the mark again. Owned by its scene object.

#include "shell/flow/ViewComponent.h"

class UIButton;

class UIButtonKeys : public ViewComponent {
public:
    static void Describe(Engine::Class<UIButtonKeys>& type);

protected:
    void OnUpdate() override;

private:
    bool IsScreenInUse() const;

    Engine::Ref<UIButton> m_Button;
    Engine::Ref<Engine::SceneObject> m_FocusMark;
};
