#pragma once
// Whether the configurations name languages as the game does. A page or a text under any other name is never found.

#include "engine/base/Value.h"

#include <string>

class Faults;
class LocalizationConfiguration;

// For a file of "Configs/" that holds a table.
void CheckLanguages(const std::string& file, const Engine::Value& content,
                    const LocalizationConfiguration& localization, Faults& faults);
