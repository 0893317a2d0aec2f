#pragma once
// What a player notices though no still picture shows it: sounds that begin, clips, particles. The engine's parts tell
// it, and a run that is held against an earlier one listens (--kept). While nobody does, telling costs nothing.

#include "engine/base/Event.h"
#include "engine/base/Static.h"

#include <string_view>

namespace Engine {

enum class Happening { Sound, Loop, Clip, Particles, Shake };

class Happenings {
public:
    // What it is called, and the object on which it happens; sounds have none.
    static Event<Happening, std::string_view, std::string_view>& Told();
    static void Tell(Happening kind, std::string_view name, std::string_view owner = {}) {
        Told().Raise(kind, name, owner);
    }
};

} // namespace Engine
