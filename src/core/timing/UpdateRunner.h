#pragma once
// The tick of everything that isn't a component: it raises two events every frame, for the whole run.
// Made before the first scene, so that its update comes before all others.

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class UpdateRunner : public Engine::Component {
public:
    static constexpr const char* SCENEOBJECT_NAME = "Update Runner";

    // Listening never makes the runner.
    static Engine::Event<>& UpdateCallback();
    static Engine::Event<>& LateUpdateCallback();

    static void CreateInstance();
    // To run routines that belong to no screen.
    static UpdateRunner& Instance();

protected:
    void OnUpdate() override { UpdateCallback().Raise(); }
    void OnLateUpdate() override { LateUpdateCallback().Raise(); }

private:
    static Engine::Ref<UpdateRunner>& GetInstance();
};
