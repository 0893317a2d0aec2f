#pragma once
// Moves, turns and scales its object back and forth for ever, so that the gallery shows the tweens too.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

class TweenSample : public Component {
public:
    static void Describe(Class<TweenSample>& type);

protected:
    void OnStarted() override;

private:
    Vector3 m_Position; // inside the parent
    Vector3 m_Rotation;
    Vector3 m_Scale{1, 1, 1};
    float m_Time = 1.0f;
};

} // namespace Engine
