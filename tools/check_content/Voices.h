#pragma once
// Whether every spoken line is recorded as it is written, in every language that has a voice, and every clip is whole
// and wanted.

#include <string>
#include <vector>

class Faults;
class LocalizationConfiguration;

// Looks at the tables and clips of these folders.
void CheckVoices(const std::vector<std::string>& folders, const LocalizationConfiguration& languages, Faults& faults);
