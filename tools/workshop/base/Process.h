// Starts the system's own tools (fluidsynth, sox, ffmpeg …) with a list of arguments, never through a shell.
#pragma once

#include <string>
#include <vector>

namespace Workshop {

/** Answers what the program wrote to its standard output. Throws with its error text when it fails. */
std::string Run(const std::vector<std::string>& arguments);

} // namespace Workshop
