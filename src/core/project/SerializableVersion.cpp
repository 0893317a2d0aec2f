/*
 * Reads version texts into a stored value with a development flag, and orders two such texts. Both
 * jobs cut a text at two separators with the same helper, but Parse cuts at '_' and '-' to keep
 * one part, while CompareVersion cuts at '.' and '_' and weighs the parts from left to right.
 */
#include "core/project/SerializableVersion.h"

#include "core/log/Vevovov.h"
#include "engine/data/Describe.h"

using namespace Engine;

static std::vector<std::string_view> SplitAtBoth(std::string_view text, std::string_view separators) {
    std::vector<std::string_view> parts;
    for (std::string_view part : Text::Split(text, separators[0]))
        for (std::string_view inner : Text::Split(part, separators[1]))
            parts.push_back(inner);
    return parts;
}

void SerializableVersion::Describe(Class<SerializableVersion>& type) {
    type.Field("value", &SerializableVersion::m_Value).Field("isDev", &SerializableVersion::m_IsDev);
}

SerializableVersion SerializableVersion::Parse(std::string_view value) {
    const auto parts = SplitAtBoth(value, "_-");
    std::string candidate(parts.front());
    for (size_t i = 0; parts.size() > 1 && i < parts.size(); ++i) {
        std::string part(parts[i]);
        // A lone number is taken as a major version: "7" becomes "7.00".
        if (auto number = Text::ToInt(Text::Trimmed(part))) part = Text::From(*number) + ".00";
        if (part.find_first_not_of("0123456789.") == std::string::npos) candidate = part;
    }
    SerializableVersion parsed(Version::Parse(candidate).value_or(Version()));
    // Asked of the whole text, since the loop passes over "dev" for its letters.
    parsed.m_IsDev = value.ends_with(DEV_SUFFIX);
    return parsed;
}

int ModuleUtility::CompareVersion(std::string_view versionA, std::string_view versionB) {
    const auto a = SplitAtBoth(versionA, "._"), b = SplitAtBoth(versionB, "._");
    for (size_t i = 0; i < std::max(a.size(), b.size()); ++i) {
        // The shorter text is filled up with zeros, so "1.2" equals "1.2.0". Parts compare as
        // numbers: "1.10" is newer than "1.9".
        const std::string_view partA = i < a.size() ? a[i] : "0", partB = i < b.size() ? b[i] : "0";
        const auto numberA = Text::ToInt(Text::Trimmed(partA)), numberB = Text::ToInt(Text::Trimmed(partB));
        if (!numberA || !numberB)
            Vevovov::LogWarningFormat(Vevovov::DEFAULT_TAG,
                                      "Failure to parse subset of versionA: {0} with subset of versionB: {1}", partA,
                                      partB);
        else if (*numberA != *numberB)
            return *numberA > *numberB ? 1 : -1;
    }
    return 0;
}
