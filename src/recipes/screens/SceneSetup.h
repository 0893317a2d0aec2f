#pragma once
// One way to arrange a step's scene: its background, and in subclasses its anchors. A step names the one that it wants;
// the objects of the others are switched off.

#include "engine/scene/SceneObject.h"

class SceneSetup : public Engine::Component {
public:
    static void Describe(Engine::Class<SceneSetup>& type);

    // Where the booth's friend is in sight. None: where he usually stands.
    const Engine::Transform* GetFriendPlace() const { return m_FriendPlace.Get(); }

protected:
    void OnEnabled() override { EnableBackground(true); }
    void OnDisabled() override { EnableBackground(false); }
    virtual void EnableBackground(bool enabled);

private:
    Engine::Ref<Engine::SceneObject> m_Background;
    Engine::Ref<Engine::Transform> m_FriendPlace;
};
