/*
 * Reaches the running service in three ways: a configuration is a file in its folder, faults are
 * asked for by a web request, and the queries are picked from its printed output.
 */
#include "tests/support/LoopbackService.h"

#include "engine/base/Text.h"
#include "engine/platform/Files.h"

#include <httplib.h>
#include <stdexcept>

namespace Files = Engine::Files;

void LoopbackService::SetConfiguration(const std::string& key, const std::string& json) const {
    Files::Write(GetFolder() + "/configurations/" + key + ".json", json);
}

void LoopbackService::Control(const std::string& faults) const {
    // The client wants scheme, host and port only, so the address loses its last character.
    httplib::Client client(Address().substr(0, Address().size() - 1));
    const auto answer = client.Get("/control?" + faults);
    if (!answer || answer->status != 200) throw std::runtime_error("The loopback service refused: " + faults);
}

std::vector<std::string> LoopbackService::Queries() const {
    std::vector<std::string> queries;
    const std::string output = ReadOutput();
    // The lines are views into output, which must therefore outlive the loop.
    for (const std::string_view line : Engine::Text::Split(output, '\n'))
        if (line.starts_with("query ")) queries.emplace_back(line.substr(6));
    return queries;
}
