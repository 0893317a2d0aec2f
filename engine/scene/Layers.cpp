/*
 * Gives out layer numbers by name from one growing list: a name's index is its layer, and no name
 * is removed, so a number stays valid for the whole run.
 */
#include "engine/scene/Layers.h"

#include "engine/base/Log.h"

#include <vector>

namespace Engine {

namespace {
std::vector<std::string>& Names() {
    static std::vector<std::string> names = {"Default", "GUI"};
    return names;
}
} // namespace

int Layers::Find(std::string_view name) {
    auto& names = Names();
    for (size_t i = 0; i < names.size(); ++i)
        if (names[i] == name) return int(i);
    // A 33rd name would make Mask shift a 32-bit one by 32 places, which is undefined.
    if (names.size() == 32) {
        Log::Error("There are 32 layers already; '{0}' counts as '{1}'.", name, names[0]);
        return Default;
    }
    names.emplace_back(name);
    return int(names.size()) - 1;
}

std::string Layers::NameOf(int layer) {
    return layer >= 0 && size_t(layer) < Names().size() ? Names()[layer] : std::string();
}

} // namespace Engine
