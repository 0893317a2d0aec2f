#pragma once
// What was on the screen last, which fades away over what has taken its place. It stands by itself, takes no touches,
// and goes with all its memory when nothing of it is seen any more.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class Material;
class RenderTexture;
template <class T>
class Class;
} // namespace Engine

class Afterimage : public Engine::Component {
public:
    static constexpr float DURATION = 0.2f; // seconds

    // Left before much changes at once, or where one object is. Until the next drawing, everything is as it was.
    static void Leave();
    static void LeaveOf(const Engine::SceneObject& object);

protected:
    void OnUpdate() override;
    void OnCameraRendered() override;

private:
    static void Leave(Engine::Rect pixels);

    std::shared_ptr<Engine::RenderTexture> m_Picture;
    std::shared_ptr<Engine::Material> m_Material;
    Engine::Rect m_Place; // in shares of the screen, whose size may change meanwhile
    float m_Alpha = 1.0f;
};

// Beside a picture that comes and goes in the midst of a screen: however it is switched on and off, it fades. Not above
// a hint, whose room would fade with it.
class SoftSwitch : public Engine::Component {
public:
    static void Describe(Engine::Class<SoftSwitch>&) {}

protected:
    void OnEnabled() override { Afterimage::LeaveOf(GetObject()); }
    void OnDisabled() override {
        if (!IsGoing()) Afterimage::LeaveOf(GetObject());
    }
};
