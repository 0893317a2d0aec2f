#pragma once
// Sounds when a finger takes the thing that it lies on, which has a TouchableObject or a TouchController.

#include "core/observers/Subject.h"
#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class AudioClip;
}

class PickUpSound : public Engine::Component, public IObserver {
public:
    static void Describe(Engine::Class<PickUpSound>& type);

    void OnNotify(ISubject& subject, const Engine::Value& args) override;

protected:
    void OnStarted() override;

private:
    std::shared_ptr<Engine::AudioClip> m_Sound;
};
