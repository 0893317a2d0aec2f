#pragma once
// The program's start options. They are a contract: scripts, tests and developers build on them.

#include "engine/base/Value.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {

struct Option {
    const char* name;     // "size"
    const char* argument; // "1024x768"; none for a switch
    const char* help;
};

class CommandLine {
public:
    // The engine's own options and those that the game adds.
    explicit CommandLine(std::vector<Option> more = {});

    // Empty when all is well, else what is wrong.
    std::string Parse(int count, char** arguments);
    // What an earlier call has given stays as it is.
    std::string Parse(const std::vector<std::string>& words);

    bool Has(std::string_view name) const { return m_Given.Has(name); }
    std::string Get(std::string_view name, std::string_view otherwise = {}) const;
    std::string GetHelp() const;

private:
    std::vector<Option> m_Options;
    OrderedMap<std::string> m_Given;
};

} // namespace Engine
