#pragma once
// Runs one of the programs that lie beside the tests, to its end.

#include <string>

struct ProgramResult {
    int exitCode = -1;
    std::string output;
};

// The arguments are read by a shell.
ProgramResult RunProgram(const std::string& name, const std::string& arguments);
