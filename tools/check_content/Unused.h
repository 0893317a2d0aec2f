#pragma once
// Sprites, pictures, movements, sounds and texts whose names stand nowhere: not in the content, the films, the scripts'
// own content or a string of the code. It errs on the side of silence: a namesake counts as a use, and so do the halves
// of a name that can be put together, such as "AGEGATE_" or "_MiniIcons".

#include "engine/base/Value.h"

#include <filesystem>
#include <set>
#include <string>

class Faults;

class Unused {
public:
    // Reads all that can name something in this project.
    explicit Unused(const std::filesystem::path& project);

    // A file that is loaded by this path, such as "Clips/Title/Enter".
    void CheckFile(const std::filesystem::path& file, const std::string& path, Faults& faults) const;
    bool IsNamed(const std::string& name) const;
    // Members of a configuration that the code never asks for by name, mostly misspelt ones.
    void CheckMembers(const std::string& file, const Engine::Value& content, Faults& faults) const;

private:
    void Read(const std::filesystem::path& file);
    void Note(std::string_view text);
    void CheckAtlas(const std::string& file, const std::string& path, Faults& faults) const;

    std::set<std::string> m_Names; // words, and paths
    std::set<std::string, std::less<>> m_CodeTexts;
};
