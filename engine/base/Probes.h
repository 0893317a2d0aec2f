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
    static void Register(std::string_view name, Object* owner, std::function<std::string()> read);
    // Empty if nobody knows it.
    static std::string Read(std::string_view name);
    // All of them in one text, to notice a standstill.
    static std::string ReadAll();
};

// A component that shows words, found by scripted runs.
class ShownText {
public:
    virtual ~ShownText() = default;
    virtual std::string GetShownText() const = 0;
};

} // namespace Engine
