#pragma once
// Leaves an oven's baking tray in it only for the recipes that need one. Without a list the tray stays as it is.

#include "engine/scene/Component.h"

class OvenTrayVisibilityComponent : public Engine::Component {
public:
    static void Describe(Engine::Class<OvenTrayVisibilityComponent>& type);

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Transform> m_OvenTray;
    std::vector<std::string> m_RecipesToShowTray;
};
