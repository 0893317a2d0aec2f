/*
 * Flattens the tree of credits into one text, depth first. Read is strict about kinds and raises
 * an exception, which LoadFromJsonFile catches and logs.
 */
#include "parents/preferences/CreditsConfiguration.h"

#include "engine/base/Log.h"

// Empty for none.
template <class T>
static T Read(const JsonValue* value) {
    // Missing and none are both allowed and give an empty value; only a wrong kind raises.
    if (value && !value->IsNone() && !value->Is<T>()) throw std::invalid_argument("a value is of the wrong kind");
    return value ? value->Or(T()) : T();
}

void CreditsConfiguration::LoadFromJsonFile(const JSONFile& json) {
    const JsonValue* nodes = json.Values().Find(Key());
    if (!nodes || !nodes->Is<Engine::List>()) return;
    try {
        // Parse appends as it goes, so a failure halfway leaves a partial text. It is built apart
        // and moved to m_Content only when whole.
        std::string text;
        Parse(text, *nodes->Get<Engine::List>());
        m_Content = std::move(text);
    } catch (const std::invalid_argument& error) {
        Engine::Log::Warning("The configuration \"Credits\" can't be read: {0}.", error.what());
    }
}

void CreditsConfiguration::Parse(std::string& text, const Engine::List& nodes) {
    for (const JsonValue& value : nodes) {
        const auto node = Read<Engine::Table>(&value);
        const auto name = Read<std::string>(node.Find("Name"));
        const auto children = Read<Engine::List>(node.Find("Children"));
        // A group "Studio" with a child "Art" of entries "A" and "B" gives
        // "Studio\n\nArt\nA\nB\n\n\n": each node closes with an empty line, the child's before its
        // parent's.
        if (!name.empty()) text += name + (children.empty() ? "\n" : "\n\n");
        for (const JsonValue& entry : Read<Engine::List>(node.Find("Entries")))
            text += Read<std::string>(&entry) + "\n";
        Parse(text, children);
        text += "\n";
    }
}
