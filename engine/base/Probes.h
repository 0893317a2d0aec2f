#pragma once
// Named facts that scripted runs wait for and check: the current screen, the running voice, a score.
// Whoever knows the fact registers it; it goes with its owner.

#include "engine/base/Object.h"

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Probes {
public:
    // Of several owners of one name, the latest that is still there answers.
    static void Register(std::string_view name, Object* owner, std::function<std::string()> read);
    // The probe "phase": a mini-game's state, a member of its owner. The names of its values from 0 on, between blanks.
    template <class State>
    static void RegisterPhase(Object* owner, const State& state, const char* names) {
        Register("phase", owner, [&state, names] { return PickName(names, int(state)); });
    }
    // Empty if nobody knows it.
    static std::string Read(std::string_view name);
    // Whether that is its value, or one of several between commas.
    static bool Has(std::string_view name, std::string_view value);
    // Whether anybody has offered it in this run, even if he is gone.
    static bool IsKnown(std::string_view name);
    // All of them in one line, for messages.
    static std::string ReadAll();

private:
    static std::string PickName(std::string_view names, int index);
};

// A component that shows words, found by scripted runs.
class ShownText {
public:
    virtual ~ShownText() = default;
    virtual std::string GetShownText() const = 0;
};

// A component that shows the player what to do, found by scripted runs.
class ShownHint {
public:
    virtual ~ShownHint() = default;
    virtual bool IsHintShown() const = 0;
};

} // namespace Engine
