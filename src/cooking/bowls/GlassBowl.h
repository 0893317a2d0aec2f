#pragma once
// A glass to drink from. It takes no finger until a step lets it, and what decorates it follows the drink when it is
// tipped.

#include "cooking/bowls/Bowl.h"

class TouchableObject;

class GlassBowl : public SmoothieBowl {
public:
    static void Describe(Engine::Class<GlassBowl>& type);

    TouchableObject* GetTouchableObject() const { return m_TouchableObject.Get(); }
    Engine::Transform* MixtureTop() const { return m_MixtureTop.Get(); } // the middle of the drink's surface
    Engine::SceneObject* Icing() const { return m_Icing.Get(); }
    void SetIcing(Engine::SceneObject* icing);

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<TouchableObject> m_TouchableObject;
    Engine::Ref<Engine::SceneObject> m_Icing;
    bool m_ForceCenterPositionWhileDrinking = false;
    Engine::Ref<Engine::Transform> m_MixtureTop;
};
