#pragma once
// A version's text that compares by its numbers, with another or with a plain text: 1.10 is newer than 1.9. A value.

#include "core/project/SerializableVersion.h"

#include <compare>

class ModuleVersion {
public:
    explicit ModuleVersion(std::string version) : m_Version(std::move(version)) {}
    const std::string& ToString() const { return m_Version; }

    std::weak_ordering operator<=>(std::string_view other) const {
        return ModuleUtility::CompareVersion(m_Version, other) <=> 0;
    }
    std::weak_ordering operator<=>(const ModuleVersion& other) const { return *this <=> other.m_Version; }
    bool operator==(std::string_view other) const { return (*this <=> other) == 0; }
    bool operator==(const ModuleVersion& other) const { return *this == other.m_Version; }

private:
    std::string m_Version;
};
