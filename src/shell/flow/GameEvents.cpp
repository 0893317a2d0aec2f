/*
 * Each event's text doubles as the name of the method that is looked up on registering and called
 * on firing. Lists are keyed by the event's address, so a copy of an event has its own.
 */
#include "shell/flow/GameEvents.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/data/ClassInfo.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <map>

const GameEvent GameEvent::OnGameEventExample1("OnGameEventExample1");

static Engine::Static<std::map<const GameEvent*, std::vector<Engine::Ref<Engine::Component>>>> s_Delegates;

void GameEvents::Register(const GameEvent& gameEvent, Engine::Component& handler) {
    if (handler.GetClass().FindMethod(gameEvent.Value()))
        (*s_Delegates)[&gameEvent].emplace_back(&handler);
    else
        Engine::Log::Warning("Object {0} doesn't handle the game event {1}", handler.GetClass().GetShortName(),
                             gameEvent.Value());
}

void GameEvents::Unregister(const GameEvent& gameEvent, Engine::Component& handler) {
    auto& handlers = (*s_Delegates)[&gameEvent];
    const auto found = std::ranges::find(handlers, Engine::Ref<Engine::Component>(&handler));
    // Takes out one entry only: a handler registered twice is still called once.
    if (found != handlers.end()) handlers.erase(found);
}

void GameEvents::Fire(const GameEvent& gameEvent, Engine::Object* sender, Engine::List args) {
    const Engine::Value arguments = GameEventArguments{sender, std::move(args)};
    // Runs over a copy, so handlers may register or unregister meanwhile; one removed then is
    // still called this round.
    for (const auto& handler : std::vector((*s_Delegates)[&gameEvent]))
        if (handler) handler->CallByName(gameEvent.Value(), arguments);
}
