#pragma once
// Reads the flow graph's attributes. Text that can't be read raises an error that names the file, the line and the
// attribute: a graph is loaded as a whole or not at all.

#include "core/extensions/ValueConversion.h"
#include "engine/base/Text.h"
#include "engine/platform/Xml.h"

namespace FlowAttribute {

template <class T>
T Convert(const Engine::XmlElement& element, std::string_view what, const Engine::Value& value) {
    try {
        return ValueConversion::To<T>(value);
    } catch (const std::exception& error) {
        throw std::runtime_error(
            Engine::Text::Format("{0}: {1} of <{2}>: {3}", element.Place(), what, element.Name(), error.what()));
    }
}

// The fallback for one that is missing or empty.
template <class T>
T Read(const Engine::XmlElement& element, const char* name, T fallback) {
    const std::string text = element.Attribute(name, "");
    return text.empty() ? fallback : Convert<T>(element, name, text);
}

// The value of a <parameter key="…" type="…">.
Engine::Value ReadParameter(const Engine::XmlElement& element);

} // namespace FlowAttribute
