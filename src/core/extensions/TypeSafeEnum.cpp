/*
 * Keeps one register of the members of all such enumerations, grouped by class. Each constructor
 * adds its own address, and the lookups only read. Nothing takes an address out again, so a member
 * has to live as long as lookups are made.
 */
#include "core/extensions/TypeSafeEnum.h"

using Members = std::vector<std::pair<std::type_index, std::vector<const TypeSafeEnum*>>>;

// By class, in the order in which each registered its first member.
static Members& GetMembers() {
    static Members members; // made by the first member, before main
    return members;
}

TypeSafeEnum::TypeSafeEnum(std::type_index type, std::string_view value) : m_Value(value) {
    Members& members = GetMembers();
    auto found = std::ranges::find(members, type, &Members::value_type::first);
    if (found == members.end()) found = members.emplace(members.end(), type, std::vector<const TypeSafeEnum*>());
    found->second.push_back(this);
}

std::vector<const TypeSafeEnum*> TypeSafeEnum::GetInstances(std::type_index type) {
    auto found = std::ranges::find(GetMembers(), type, &Members::value_type::first);
    return found == GetMembers().end() ? std::vector<const TypeSafeEnum*>() : found->second;
}

const TypeSafeEnum* TypeSafeEnum::TryGetValue(std::string_view text) {
    // The search runs on after a match, class by class: if A registered before B, a text in both
    // gives B's member, even when A's was constructed later.
    const TypeSafeEnum* last = nullptr;
    for (const auto& [type, instances] : GetMembers())
        for (const TypeSafeEnum* instance : instances)
            if (instance->Value() == text) last = instance;
    return last;
}
