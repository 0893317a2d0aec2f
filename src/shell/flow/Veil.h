#pragma once
// Lets what darkens the screen behind a popup come and go softly. Owned by its scene object, whose renderer it fades.

#include "engine/scene/Component.h"

class Veil : public Engine::Component {
public:
    static void Describe(Engine::Class<Veil>& type);

    // Active until nothing of it is seen. An object without a veil comes and goes at once.
    static void SetShown(Engine::SceneObject& object, bool isShown);

protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    void Fade(float seconds);

    float m_FadeTime = 0.2f;
    float m_FullAlpha = 1.0f; // its material's
    float m_Share = 0.0f;     // of that, now
    bool m_IsShown = true;
};
