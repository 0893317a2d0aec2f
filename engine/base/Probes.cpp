#include "engine/base/Probes.h"

#include "engine/base/Static.h"

namespace Engine {

namespace {
struct Probe {
    std::string name;
    Ref<Object> owner;
    std::function<std::string()> read;
};
Static<std::vector<Probe>> s_Probes;
} // namespace

void Probes::Register(std::string_view name, Object* owner, std::function<std::string()> read) {
    std::erase_if(*s_Probes, [&](const Probe& probe) { return !probe.owner || probe.name == name; });
    s_Probes->push_back({std::string(name), owner, std::move(read)});
}

std::string Probes::Read(std::string_view name) {
    for (const Probe& probe : *s_Probes)
        if (probe.owner && probe.name == name) return probe.read();
    return {};
}

std::string Probes::ReadAll() {
    std::string all;
    for (const Probe& probe : *s_Probes)
        if (probe.owner) all += probe.name + "=" + probe.read() + "\n";
    return all;
}

} // namespace Engine
