#include "tests/support/Program.h"

#include <cstdio>
#include <filesystem>
#include <sys/wait.h>

ProgramResult RunProgram(const std::string& name, const std::string& arguments) {
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").parent_path() / name;
    // What the graphics driver keeps until the end isn't a leak of ours.
    FILE* pipe = popen(("ASAN_OPTIONS=detect_leaks=0 '" + program + "' " + arguments).c_str(), "r");
    ProgramResult result;
    if (!pipe) return result;
    for (int c; (c = std::fgetc(pipe)) != EOF;)
        result.output += char(c);
    const int status = pclose(pipe);
    if (WIFEXITED(status)) result.exitCode = WEXITSTATUS(status);
    return result;
}
