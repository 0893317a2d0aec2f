#pragma once
// One authored file while it is being read: where it stands, what went wrong, and what waits until all objects exist.
// Owned by SceneFile for the length of one read.

#include "engine/base/Object.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class ClassInfo;
class SceneObject;

// The value of a field in the file: the text of an attribute, or an element with items or fields of its own.
struct Authored {
    std::string_view text;
    const void* element = nullptr; // none for an attribute
    std::ptrdiff_t offset = 0;     // where in the file it stands
};

class Reading {
public:
    // A checker only looks whether resources exist; the game loads them.
    Reading(std::string file, std::string source, bool isChecking)
        : m_File(std::move(file)), m_Source(std::move(source)), m_IsChecking(isChecking) {}

    bool IsChecking() const { return m_IsChecking; }
    const std::string& GetFile() const { return m_File; }
    // The file's top element.
    const void* GetDocument() const { return m_Document; }
    void SetDocument(const void* element) { m_Document = element; }

    // Notes an error with the file, the line, the element and the field; reading goes on.
    void Fail(const Authored& where, const std::string& problem);
    const std::vector<std::string>& GetErrors() const { return m_Errors; }

    // The items of a list: child elements, or the parts of an attribute between commas.
    std::vector<Authored> GetItems(const Authored& list) const;
    std::optional<std::string_view> GetAttribute(const Authored& element, const char* name) const;
    // Every attribute and small-letter child sets the field of its name.
    void ReadFields(void* object, const ClassInfo& type, const Authored& element,
                    std::initializer_list<std::string_view> except = {});

    // Runs when all objects of the file exist, references before properties.
    void WhenObjectsExist(std::function<void()> resolve) { m_References.push_back(std::move(resolve)); }
    void WhenReferencesAreSet(std::function<void()> set) { m_Properties.push_back(std::move(set)); }
    void Finish();

    // The object that a reference names: nearest to the component that is being read, searched outwards.
    SceneObject* FindObject(std::string_view nameOrPath, SceneObject* from) const;
    SceneObject* GetCurrentObject() const { return m_CurrentObject; }
    void SetCurrentObject(SceneObject* object) { m_CurrentObject = object; }

private:
    std::string m_File;
    std::string m_Source;
    bool m_IsChecking;
    const void* m_Document = nullptr;
    std::string m_CurrentElement;
    std::string m_CurrentField;
    SceneObject* m_CurrentObject = nullptr;
    std::vector<std::string> m_Errors;
    std::vector<std::function<void()>> m_References, m_Properties;
};

} // namespace Engine
