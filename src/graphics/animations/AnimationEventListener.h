#pragma once
// Stands beside a clip player: an event "OnEvent" of its clips reaches the observers of this one.

#include "core/observers/Subject.h"

class AnimationEventListener : public Subject {
public:
    static void Describe(Engine::Class<AnimationEventListener>& type);
    void OnEvent();
};
