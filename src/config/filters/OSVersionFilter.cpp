/*
 * Tests the device's OS version against an entry's conditions, all of which must hold.
 * "AnyOSVersion" is matched as text, the four bounds as parsed versions; an entry with none of
 * these keys is met.
 */
#include "config/filters/OSVersionFilter.h"

#include "core/log/Vevovov.h"
#include "engine/base/Text.h"
#include "engine/base/Version.h"
#include "native/HardwareManager.h"

#include <algorithm>

namespace Text = Engine::Text;

namespace {

std::optional<Engine::Version> ParseVersion(const std::string& text, const char* problem) {
    // A lone major number gets a minor one: "14" is parsed as "14.0".
    const auto version = Engine::Version::Parse(text.find('.') == std::string::npos ? text + ".0" : text);
    if (!version) Vevovov::LogErrorFormat("OSVersionFilter", problem, text);
    return version;
}

std::string TextOf(const JsonValue& value) {
    // As numbers 8.10 and 8.1 are the same, so a version with such an ending has to be given as a
    // text.
    if (const auto* number = value.Get<double>()) return Text::From(*number);
    return value.Or<std::string>("");
}

} // namespace

bool OSVersionFilter::AreRequirementsMet(const Engine::Table& entry) {
    const std::string osVersion = HardwareManager::Instance().GetOSVersion();
    if (const JsonValue* any = entry.Find("AnyOSVersion")) {
        const auto* list = any->Get<Engine::List>();
        // An empty list, or a member that isn't a list, fails the entry. "14" doesn't match "14.0"
        // here.
        if (!list || std::none_of(list->begin(), list->end(),
                                  [&](const JsonValue& value) { return TextOf(value) == osVersion; }))
            return false;
    }
    using Version = Engine::Version;
    const struct {
        const char* key;
        bool (*isMet)(const Version& os, const Version& bound);
    } bounds[] = {
        {"GreaterThan", [](const Version& os, const Version& bound) { return os > bound; }},
        {"GreaterThanOrEqual", [](const Version& os, const Version& bound) { return os >= bound; }},
        {"LessThan", [](const Version& os, const Version& bound) { return os < bound; }},
        {"LessThanOrEqual", [](const Version& os, const Version& bound) { return os <= bound; }},
    };
    // Several bounds make a range: GreaterThanOrEqual "10" with LessThan "13" admits 12.5 but not
    // 13.0.
    for (const auto& [key, isMet] : bounds) {
        const JsonValue* member = entry.Find(key);
        if (!member) continue;
        const std::string text = TextOf(*member);
        // A bound that is present but gives no text fails the entry instead of being skipped.
        if (text.empty()) return false;
        const auto os = ParseVersion(osVersion, "Unable to parse Hardware Manager OS version: {0}");
        const auto bound = os ? ParseVersion(text, "Unable to parse target OS version: {0}") : std::nullopt;
        if (!bound || !isMet(*os, *bound)) return false;
    }
    return true;
}
