#pragma once

#include <map>
#include <string>

// The texts of one language, by their keys.
using StringTable = std::map<std::string, std::string, std::less<>>;
