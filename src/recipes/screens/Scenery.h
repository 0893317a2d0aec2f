#pragma once
// What lies on the counter only to be looked at: a cloth, the jars. Each step's scene owns its own, and when the steps
// change, they glide, come and go, so that the counter seems to stay the same one.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {
template <class T>
class Class;
}

class Scenery : public Engine::Component {
public:
    static void Describe(Engine::Class<Scenery>& type);

    // For a step that has just been set up. What the run's step before had as well glides over from where it lay
    // there; the rest fades in, or is made once more to fade out.
    static void ChangeTo(Engine::SceneObject& stage, Engine::Object& run);

private:
    struct Pose {
        Engine::Vector3 position, scale;
        float angle = 0.0f, alpha = 1.0f;

        Pose Hidden() const { return {position, scale, angle, 0.0f}; }
    };
    struct Stage;

    Pose GetPose() const;
    Engine::Routine Move(Pose from, Pose to);

    std::string m_TemplatePath; // its own, which also tells what is the same thing
    float m_Duration = 0.4f;
};
