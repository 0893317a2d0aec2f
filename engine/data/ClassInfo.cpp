/*
 * Holds the process-wide table of classes and answers questions about one class by walking from it
 * to its bases. Insert fills three indexes that point into one owning list; Get looks up by C++
 * type and throws when it finds nothing, while Find goes by name and returns null. Lookups of a
 * single field or method start at the class itself, so a derived entry hides one of the same name
 * in a base.
 */
#include "engine/data/ClassInfo.h"

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

#include <algorithm>
#include <unordered_map>

namespace Engine {

namespace {

struct KnownClasses {
    std::vector<std::unique_ptr<ClassInfo>> all;
    std::unordered_map<std::type_index, const ClassInfo*> byType;
    std::unordered_map<std::string_view, const ClassInfo*> byName;      // full names
    std::unordered_map<std::string_view, const ClassInfo*> byShortName; // none where several share it
};

KnownClasses& Known() {
    static KnownClasses classes;
    return classes;
}

} // namespace

std::string_view ClassInfo::GetShortName() const {
    // For "Engine::Toggle" the last colon is at 7, so the short name starts at 8 and is "Toggle";
    // a name without a colon is returned whole. The view points into m_Name.
    size_t colon = m_Name.rfind(':');
    return std::string_view(m_Name).substr(colon == std::string::npos ? 0 : colon + 1);
}

const ClassInfo* ClassInfo::GetBase() const {
    // Describe records just the type of the base, so classes may be listed in any order; the
    // pointer is found on first use and kept. typeid(void) means no base and gives null.
    if (!m_Base && m_BaseType != typeid(void)) {
        auto found = Known().byType.find(m_BaseType);
        if (found == Known().byType.end())
            throw std::logic_error("The base class of '" + m_Name + "' isn't listed by any module.");
        m_Base = found->second;
    }
    return m_Base;
}

bool ClassInfo::DerivesFrom(const ClassInfo& other) const {
    for (const ClassInfo* info = this; info; info = info->GetBase())
        if (info == &other) return true;
    return false;
}

std::unique_ptr<Object> ClassInfo::Create() const {
    if (!m_Create) throw std::logic_error("'" + m_Name + "' is only a base for others and can't be made.");
    return m_Create();
}

int ClassInfo::GetStartOrder() const {
    // A number of 0 counts as unset, so a class can't use it to override a base's number.
    for (const ClassInfo* info = this; info; info = info->GetBase())
        if (info->m_StartOrder) return info->m_StartOrder;
    return 0;
}

const Field* ClassInfo::FindField(std::string_view name) const {
    for (const ClassInfo* info = this; info; info = info->GetBase())
        for (const Field& field : info->m_Fields)
            if (field.name == name) return &field;
    return nullptr;
}

const Method* ClassInfo::FindMethod(std::string_view name) const {
    for (const ClassInfo* info = this; info; info = info->GetBase())
        for (const Method& method : info->m_Methods)
            if (method.name == name) return &method;
    return nullptr;
}

std::vector<const Field*> ClassInfo::GetFields() const {
    std::vector<const Field*> fields;
    for (const ClassInfo* info = this; info; info = info->GetBase())
        for (const Field& field : info->m_Fields)
            fields.push_back(&field);
    return fields;
}

void ClassInfo::CopyFields(Component& to, const Component& from, const CopyMap& map) const {
    // Fields are found from the Object inside, whatever the order of the bases.
    CopyFields(static_cast<void*>(static_cast<Object*>(&to)),
               static_cast<const void*>(static_cast<const Object*>(&from)), map);
}

void ClassInfo::CopyFields(void* to, const void* from, const CopyMap& map) const {
    for (const ClassInfo* info = this; info; info = info->GetBase()) {
        for (const Field& field : info->m_Fields) {
            // A field with an address is copied straight across. A property goes through two
            // temporaries, the getter's value and then its copy with references turned by the map,
            // so the setter runs once and sees the final value.
            if (field.locate) {
                field.type->Copy(field.locate(to), field.locate(const_cast<void*>(from)), map);
            } else {
                auto value = field.type->MakeValue(), copied = field.type->MakeValue();
                field.get(from, value.get());
                field.type->Copy(copied.get(), value.get(), map);
                field.set(to, copied.get());
            }
        }
    }
}

void ClassRegistry::Insert(std::unique_ptr<ClassInfo> info) {
    KnownClasses& known = Known();
    if (known.byType.contains(info->m_Type)) return; // its module was registered before
    if (known.byName.contains(info->m_Name))
        throw std::logic_error("Two classes are listed as '" + info->m_Name + "'.");
    known.byType[info->m_Type] = info.get();
    // The string views used as keys point into the name inside the ClassInfo. They stay valid
    // because moving the unique_ptr into the list leaves the ClassInfo where it is.
    known.byName[info->m_Name] = info.get();
    auto [entry, isNew] = known.byShortName.try_emplace(info->GetShortName(), info.get());
    // The null entry stays as a mark: a third class with this short name doesn't get in either,
    // and Find returns null for it.
    if (!isNew) entry->second = nullptr;
    known.all.push_back(std::move(info));
}

const ClassInfo& ClassRegistry::Get(const std::type_info& type) {
    auto found = Known().byType.find(type);
    if (found == Known().byType.end())
        throw std::logic_error(std::string("A class isn't listed in its module's registration: ") + type.name());
    return *found->second;
}

const ClassInfo* ClassRegistry::Find(std::string_view name) {
    KnownClasses& known = Known();
    if (auto found = known.byName.find(name); found != known.byName.end()) return found->second;
    auto found = known.byShortName.find(name);
    return found == known.byShortName.end() ? nullptr : found->second;
}

std::vector<const ClassInfo*> ClassRegistry::GetAll() {
    std::vector<const ClassInfo*> all;
    for (const auto& info : Known().all)
        all.push_back(info.get());
    return all;
}

} // namespace Engine
