#pragma once
// The sounds of touches and buttons. Without a clip nothing is played.

#include <memory>

namespace Engine {
class AudioClip;
}

class TouchSounds {
public:
    static void PlaySFX(const std::shared_ptr<Engine::AudioClip>& clip);
    // Over the interface's own source: beside what it plays, or in its place.
    static void PlayUISFX(const std::shared_ptr<Engine::AudioClip>& clip, bool isOneShot);
};
