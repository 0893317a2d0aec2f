#pragma once
// Shows the podium for an order of any booth: one button wins it, the other loses it. It stands in a developers' scene.

#include "core/observers/Observer.h"

class UIButton;
namespace Engine {
class Template;
}

class PodiumDemonstration : public Observer {
public:
    static void Describe(Engine::Class<PodiumDemonstration>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;

private:
    void Show(bool isWon);

    std::shared_ptr<Engine::Template> m_PodiumTemplate;
    Engine::Ref<UIButton> m_WinButton, m_LoseButton;
    Engine::Ref<Engine::SceneObject> m_Podium;
};
