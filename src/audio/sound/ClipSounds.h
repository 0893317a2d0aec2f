#pragma once
// Lets movements sound: an event "PlaySound" of a clip plays the one of these sounds that bears its text as name.
// It stands beside the clip player and has its sounds ready.

#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class AudioClip;
template <class T>
class Class;
} // namespace Engine

class ClipSounds : public Engine::Component {
public:
    static void Describe(Engine::Class<ClipSounds>& type);
    void PlaySound(std::string name);

private:
    std::vector<std::shared_ptr<Engine::AudioClip>> m_Sounds;
};
