/*
 * Moves the attributes and child elements of one XML element into the fields of an object, and
 * collects errors instead of stopping at the first. Plain fields are written at once. Work that
 * needs other objects waits in two lists of functions until Finish runs them, references first and
 * properties second. Until then the objects that those functions write to must stay alive.
 * FindObject resolves the names by which authored data points at other objects.
 */
#include "engine/data/Reading.h"

#include "engine/base/Text.h"
#include "engine/data/ClassInfo.h"
#include "engine/data/FieldType.h"
#include "engine/data/XmlNodes.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>

namespace Engine {

void Reading::Fail(const Authored& where, const std::string& problem) {
    size_t end = std::min(size_t(std::max<std::ptrdiff_t>(where.offset, 0)), m_Source.size());
    auto line = 1 + std::count(m_Source.begin(), m_Source.begin() + std::ptrdiff_t(end), '\n');
    std::string message = m_File + ":" + Text::From(line) + ": ";
    if (where.element) message += "<" + std::string(NodeOf(where).name()) + "> ";
    if (!m_CurrentField.empty()) message += "field '" + m_CurrentField + "' ";
    if (!where.text.empty()) message += "\"" + std::string(where.text.substr(0, 60)) + "\" ";
    m_Errors.push_back(message + "- " + problem);
}

// Child elements take precedence: the text is split at commas only if there are none. Such parts
// carry the offset of the whole list, so an error in one of them names the list's line. Blank text
// gives no items.
std::vector<Authored> Reading::GetItems(const Authored& list) const {
    std::vector<Authored> items;
    if (list.element) {
        for (pugi::xml_node child : NodeOf(list).children())
            if (child.type() == pugi::node_element) items.push_back(AuthoredFrom(child));
    }
    if (items.empty() && !Text::Trimmed(list.text).empty())
        for (std::string_view part : Text::Split(list.text, ','))
            items.push_back({Text::Trimmed(part), nullptr, list.offset});
    return items;
}

std::optional<std::string_view> Reading::GetAttribute(const Authored& element, const char* name) const {
    pugi::xml_attribute attribute = NodeOf(element).attribute(name);
    // Tells a missing attribute from an empty one, as value() alone gives an empty text for both.
    return attribute ? std::optional<std::string_view>(attribute.value()) : std::nullopt;
}

void Reading::ReadFields(void* object, const ClassInfo& type, const Authored& element,
                         std::initializer_list<std::string_view> except) {
    // Reading a field can lead back into this method for a nested record, so the outer name is put
    // back at the end for later messages.
    const std::string outerField = m_CurrentField;
    auto read = [&](std::string_view name, const Authored& value) {
        if (std::find(except.begin(), except.end(), name) != except.end()) return;
        // Set before the lookup, so that the message about an unknown field names it too.
        m_CurrentField = name;
        const Field* field = type.FindField(name);
        if (!field) {
            std::string known;
            for (const Field* one : type.GetFields())
                known += (known.empty() ? "" : ", ") + one->name;
            Fail(value, (type.GetName().empty() ? "this record" : type.GetName()) +
                            " has no such field; it has: " + (known.empty() ? "none" : known));
        } else if (field->locate) {
            field->type->Read(field->locate(object), value, *this);
        } else { // set once its references are known
            std::shared_ptr<void> held = field->type->MakeValue();
            // Starts from the present value, so a Read that changes just a part, such as x and y
            // of a Vector3, keeps the rest. The function below shares ownership of held, which
            // therefore lives until the setter has run.
            field->get(object, held.get());
            field->type->Read(held.get(), value, *this);
            WhenReferencesAreSet([=] { field->set(object, held.get()); });
        }
    };
    // Attributes come before children, so if both name the same field, the child has the last
    // word.
    pugi::xml_node node = NodeOf(element);
    for (pugi::xml_attribute attribute : node.attributes())
        read(attribute.name(), {attribute.value(), nullptr, element.offset});
    for (pugi::xml_node child : node.children())
        if (child.type() == pugi::node_element) read(child.name(), AuthoredFrom(child));
    m_CurrentField = outerField;
}

// Setters run last because the values they pass on may hold references that the first loop fills
// in.
void Reading::Finish() {
    for (size_t i = 0; i < m_References.size(); ++i)
        m_References[i]();
    for (size_t i = 0; i < m_Properties.size(); ++i)
        m_Properties[i]();
    m_References.clear();
    m_Properties.clear();
}

SceneObject* Reading::FindObject(std::string_view nameOrPath, SceneObject* from) const {
    if (nameOrPath == ".") return from;
    const size_t slash = nameOrPath.find('/');
    for (SceneObject* scope = from; scope; scope = scope->GetParent()) {
        // For "Panel/Title" the first part is looked for below the scope and the rest from there.
        // If Panel is found but has no Title, the search goes on from the parent instead of giving
        // up. Without a slash, substr takes the whole name.
        SceneObject* found = scope->FindBelow(nameOrPath.substr(0, slash));
        if (found && slash != std::string_view::npos) found = found->FindChild(nameOrPath.substr(slash + 1));
        if (found) return found;
    }
    return nullptr;
}

} // namespace Engine
