#include "recipes/run/RecipeXml.h"

#include "engine/base/Text.h"

#include <cmath>
#include <stdexcept>

using Engine::XmlElement;
namespace Text = Engine::Text;

void RecipeXml::Fail(const XmlElement& element, const std::string& problem) {
    throw std::invalid_argument(element.Place() + ": <" + std::string(element.Name()) + "> " + problem);
}

bool RecipeXml::ReadBool(const XmlElement& element, const char* attribute, bool fallback) {
    const auto text = element.Attribute(attribute);
    if (!text) return fallback;
    const std::string_view word = Text::Trimmed(*text);
    const bool isTrue = Text::EqualsIgnoringCase(word, "true");
    if (!isTrue && !Text::EqualsIgnoringCase(word, "false"))
        Fail(element, std::string(attribute) + "=\"" + *text + "\" is neither true nor false");
    return isTrue;
}

int RecipeXml::ReadInt(const XmlElement& element, const char* attribute, int fallback) {
    const auto text = element.Attribute(attribute);
    return text ? Text::ToInt(Text::Trimmed(*text)).value_or(0) : fallback;
}

float RecipeXml::ReadFloat(const XmlElement& element, const char* attribute, float fallback) {
    const auto text = element.Attribute(attribute);
    return text ? Text::ToFloat(Text::Trimmed(*text)).value_or(0.0f) : fallback;
}

int RecipeXml::ReadStrictInt(const XmlElement& element, const char* attribute, int fallback) {
    const auto text = element.Attribute(attribute);
    if (!text) return fallback;
    if (const auto whole = Text::ToInt(Text::Trimmed(*text))) return *whole;
    constexpr float LargestExact = 1 << 24;
    const auto number = Text::ToFloat(Text::Trimmed(*text));
    if (!number || *number != std::trunc(*number) || std::abs(*number) > LargestExact)
        Fail(element, std::string(attribute) + "=\"" + *text + "\" is no whole number");
    return int(*number);
}
