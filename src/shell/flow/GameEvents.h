#pragma once
// Events between objects that don't know each other: whoever registers has a method with the event's name.

#include "core/extensions/TypeSafeEnum.h"
#include "engine/base/Value.h"

class GameEvent : public TypeSafeEnumOf<GameEvent> {
public:
    using TypeSafeEnumOf::TypeSafeEnumOf;
    static const GameEvent OnGameEventExample1;
};

// What such a method gets.
struct GameEventArguments {
    Engine::Ref<Engine::Object> sender;
    Engine::List args;
};

namespace Engine {
class Component;
}

class GameEvents {
public:
    // Registered twice is called twice. Without such a method there is a warning and nothing else.
    static void Register(const GameEvent& gameEvent, Engine::Component& handler);
    static void Unregister(const GameEvent& gameEvent, Engine::Component& handler);
    static void Fire(const GameEvent& gameEvent, Engine::Object* sender, Engine::List args);
};
