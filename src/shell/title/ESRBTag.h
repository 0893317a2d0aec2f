#pragma once
// Shows the tag with the game's age rating, unless the settings say otherwise; it follows their changes.

#include "engine/scene/Component.h"

class ESRBTag : public Engine::Component {
public:
    static void Describe(Engine::Class<ESRBTag>& type);

protected:
    void OnCreated() override;

private:
    void UpdateTag();

    Engine::Ref<Engine::SceneObject> m_Tag;
};
