#pragma once
// Between authored values and the XML reader's nodes, for the few sources that walk the file itself.

#include "engine/base/Text.h"
#include "engine/data/Reading.h"

#include <pugixml.hpp>

namespace Engine {

inline pugi::xml_node NodeOf(const Authored& value) {
    return pugi::xml_node(static_cast<pugi::xml_node_struct*>(const_cast<void*>(value.element)));
}

// An element's own text is its "ref" or "value", else what stands between its tags.
inline Authored AuthoredFrom(pugi::xml_node node) {
    std::string_view text;
    if (pugi::xml_attribute reference = node.attribute("ref"))
        text = reference.value();
    else if (pugi::xml_attribute value = node.attribute("value"))
        text = value.value();
    else
        text = Text::Trimmed(node.child_value());
    return {text, node.internal_object(), node.offset_debug()};
}

} // namespace Engine
