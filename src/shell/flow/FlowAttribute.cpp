/*
 * Turns a parameter element's text into a value of the type that it names. Empty string text and
 * unknown types give an empty value.
 */
#include "shell/flow/FlowAttribute.h"

#include <cmath>

Engine::Value FlowAttribute::ReadParameter(const Engine::XmlElement& element) {
    const std::string type = element.Attribute("type", "");
    const std::string text = element.Text();
    if (type == "string") return text.empty() ? Engine::Value() : Engine::Value(text);
    if (type == "bool") return Convert<bool>(element, "the text", text);
    if (type == "float") return Convert<float>(element, "the text", text);
    if (type != "int") return {};
    const auto number = Convert<double>(element, "the text", text);
    // 2.0 goes on as a number, while 2.5 stays text and is left to the int conversion.
    const bool isWhole = number == std::trunc(number); // also "1,000" and "2.0"
    return Convert<int>(element, "the text", isWhole ? Engine::Value(number) : Engine::Value(text));
}
