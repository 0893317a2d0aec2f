#include "engine/app/Stock.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Texture.h"
#include "engine/resources/Census.h"
#include "engine/scene/World.h"

#include <fstream>
#include <malloc.h>
#include <unistd.h>

namespace Engine {

namespace {

// By names and not by paths, since things move: a carousel hands its entries from cell to cell. Only the parts of a
// copy bear its name before theirs.
void CountWithChildren(const SceneObject& object, std::string_view copy, std::map<std::string, int>& counts) {
    const std::string& name = object.GetName();
    const bool isCopy = name.ends_with("(Clone)");
    ++counts[isCopy || copy.empty() ? "object " + name : Text::Format("object {0}/{1}", copy, name)];
    for (int i = 0; i < object.CountChildren(); ++i)
        CountWithChildren(*object.GetChild(i), isCopy ? name : copy, counts);
}

std::string Name(const Resource& resource) {
    if (const auto* sound = dynamic_cast<const AudioClip*>(&resource)) return "sound " + sound->GetName();
    const auto& texture = dynamic_cast<const Texture&>(resource);
    if (!texture.GetPath().empty()) return "texture " + texture.GetPath();
    return Text::Format("texture {0}x{1}", texture.GetWidth(), texture.GetHeight());
}

} // namespace

Stock Stock::Take() {
    Resources::ReleaseUnused();
    Stock stock;
    for (const Scene* scene : Scenes::GetAll())
        for (const auto& object : scene->GetObjects())
            CountWithChildren(*object, {}, stock.m_Counts);
    for (const Resource* resource : Census::GetAll())
        ++stock.m_Counts[Name(*resource)];
    return stock;
}

Stock Stock::Since(const Stock& earlier) const {
    Stock change = *this;
    for (const auto& [thing, count] : earlier.m_Counts)
        if ((change.m_Counts[thing] -= count) == 0) change.m_Counts.erase(thing);
    return change;
}

int Stock::TakeOut(std::string_view beginning) {
    int found = 0;
    std::erase_if(m_Counts, [&](const auto& entry) {
        const auto& [thing, count] = entry;
        if (!thing.starts_with(beginning)) return false;
        if (thing.find('/', beginning.size()) == std::string::npos) found += count;
        return true;
    });
    return found;
}

std::string Stock::Describe() const {
    std::string lines;
    for (const auto& [thing, count] : m_Counts)
        lines += Text::Format("\n    {0}{1} {2}", count > 0 ? "+" : "", count, thing);
    return lines;
}

std::string Stock::Summarize() const {
    const auto count = [this](std::string_view kind) {
        int sum = 0;
        for (const auto& [thing, number] : m_Counts)
            if (thing.starts_with(kind)) sum += number;
        return sum;
    };
    int64_t pages = 0, residentPages = 0;
    std::ifstream("/proc/self/statm") >> pages >> residentPages;
    const struct mallinfo2 heap = mallinfo2();
    return Text::Format("{0} objects, {1} sounds, {2} textures; {3} MB resident, {4} kB allocated", count("object"),
                        count("sound"), count("texture"), residentPages * sysconf(_SC_PAGESIZE) >> 20,
                        int64_t(heap.uordblks + heap.hblkhd) >> 10);
}

} // namespace Engine
