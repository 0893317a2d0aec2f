// Starts the system's own tools (fluidsynth, sox, ffmpeg …) with a list of arguments, never through a shell.
#pragma once

#include <string>
#include <vector>

namespace Workshop {

/** A tool and its arguments. Words are cut at blanks; a value, such as a file's name, stays whole whatever it holds. */
class Command {
public:
    explicit Command(const std::string& words) { Words(words); }

    Command& Words(const std::string& words);
    Command& Value(const std::string& value);

    /** Answers what the tool wrote to its standard output. Throws with its error text when it fails. */
    std::string Run() const;

private:
    std::vector<std::string> m_Arguments;
};

} // namespace Workshop
