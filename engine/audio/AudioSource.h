#pragma once
// A scene object's voice: what SoundPlayer offers, as a component. It falls silent when it is switched off.

#include "engine/audio/SoundPlayer.h"
#include "engine/scene/Component.h"

namespace Engine {

template <class T>
class Class;

class AudioSource : public Component, public SoundPlayer {
public:
    static void Describe(Class<AudioSource>& type);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool m_PlaysWhenEnabled = false;
};

} // namespace Engine
