/*
 * Holds a name and a list of entries, given directly or read from a table; the setters replace
 * either one whole.
 */
#pragma once
// A list with a name, as a configuration can hold it: {"Name": "…", "Entries": […]}.

#include "config/json/ZuvekJson.h"

#include <string>

class TitledList {
public:
    TitledList(std::string name, Engine::List entries) : m_Entries(std::move(entries)), m_Name(std::move(name)) {}
    explicit TitledList(const Engine::Table& table) {
        // A missing member leaves the list or the name empty and raises nothing, so a caller can't
        // tell it from one that is present but empty.
        if (const JsonValue* entries = table.Find("Entries")) m_Entries = entries->Or(Engine::List());
        if (const JsonValue* name = table.Find("Name")) m_Name = name->Or(std::string());
    }

    const std::string& Name() const { return m_Name; }
    void SetName(std::string name) { m_Name = std::move(name); }
    const Engine::List& Entries() const { return m_Entries; }
    void SetEntries(Engine::List entries) { m_Entries = std::move(entries); }

private:
    Engine::List m_Entries;
    std::string m_Name;
};
