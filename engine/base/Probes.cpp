/*
 * Keeps a list of named readers, each tied to an owner it doesn't keep alive, and calls the reader
 * anew at each question. Owners that are gone are skipped when reading and swept out at the next
 * Register. Names stay known in a set of their own until the statics are forgotten at the end of
 * the run.
 */
#include "engine/base/Probes.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include <algorithm>
#include <set>

namespace Engine {

namespace {
struct Probe {
    std::string name;
    Ref<Object> owner;
    std::function<std::string()> read;
};
Static<std::vector<Probe>> s_Probes;
Static<std::set<std::string, std::less<>>> s_KnownNames;
} // namespace

void Probes::Register(std::string_view name, Object* owner, std::function<std::string()> read) {
    std::erase_if(*s_Probes,
                  [&](const Probe& probe) { return !probe.owner || (probe.owner == owner && probe.name == name); });
    // In front, so that Read meets the latest owner first.
    s_Probes->insert(s_Probes->begin(), {std::string(name), owner, std::move(read)});
    s_KnownNames->emplace(name);
}

std::string Probes::Read(std::string_view name) {
    for (const Probe& probe : *s_Probes)
        if (probe.owner && probe.name == name) return probe.read();
    return {};
}

bool Probes::Has(std::string_view name, std::string_view value) {
    const std::string values = Read(name);
    return values == value || std::ranges::count(Text::Split(values, ','), value) > 0;
}

bool Probes::IsKnown(std::string_view name) {
    return s_KnownNames->contains(name);
}

std::string Probes::ReadAll() {
    std::string all;
    for (const Probe& probe : *s_Probes)
        if (probe.owner) all += (all.empty() ? "" : "; ") + probe.name + " = " + probe.read();
    return all;
}

// A negative index turns huge as size_t, so it too comes out as a number.
std::string Probes::PickName(std::string_view names, int index) {
    const auto words = Text::Split(names, ' ');
    return size_t(index) < words.size() ? std::string(words[size_t(index)]) : Text::From(index);
}

} // namespace Engine
