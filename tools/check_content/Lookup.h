#pragma once
// Tells whoever writes content what a class takes.

#include <string>

// Its fields with their kinds and first values, of a step its attributes too, and the files that use it.
// False if there is no such class.
bool PrintClass(const std::string& name);
