#include "engine/developer/TweenSample.h"

#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"

namespace Engine {

void TweenSample::Describe(Class<TweenSample>& type) {
    type.Field("position", &TweenSample::m_Position);
    type.Field("rotation", &TweenSample::m_Rotation);
    type.Field("scale", &TweenSample::m_Scale);
    type.Field("time", &TweenSample::m_Time);
}

void TweenSample::OnStarted() {
    TweenArguments arguments;
    arguments.position = m_Position;
    arguments.rotation = m_Rotation;
    arguments.scale = m_Scale;
    arguments.time = m_Time;
    arguments.easeType = Ease::QuadInOut;
    arguments.isLocal = true;
    arguments.runsBackAndForth = true;
    Tweens::Move(GetObject(), arguments);
    Tweens::Rotate(GetObject(), arguments);
    Tweens::Scale(GetObject(), arguments);
}

} // namespace Engine
