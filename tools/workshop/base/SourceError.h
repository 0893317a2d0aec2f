// A fault in what a person wrote below content/source/: names the place and says what to do about it.
// Thrown where it is found, collected by the build, which goes on with everything else.
#pragma once

#include <stdexcept>
#include <string>

namespace Workshop {

class SourceError : public std::runtime_error {
public:
    explicit SourceError(const std::string& message) : std::runtime_error(message) {}
    SourceError(const std::string& file, int line, const std::string& message)
        : std::runtime_error(file + ":" + std::to_string(line) + ": " + message) {}
};

} // namespace Workshop
