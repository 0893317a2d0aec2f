#pragma once
// Another colour, a picture and a plainer word for the dialog's button beside it, for children. A dialog's parameter
// "LOOK" names which look is worn. Owned by its scene object.

#include "engine/canvas/Selectable.h"
#include "shell/flow/ViewComponent.h"

class DialogButtonLook : public ViewComponent {
public:
    static void Describe(Engine::Class<DialogButtonLook>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OpenView(const Parameters& parameters) override;

private:
    std::string m_Name;
    std::shared_ptr<Engine::Sprite> m_Sprite;
    Engine::StateSprites m_Sprites;
    Engine::Ref<Engine::SceneObject> m_Picture; // switched on
    std::string m_TextKey;
    bool m_IsWorn = false;
};
