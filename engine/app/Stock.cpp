#include "engine/app/Stock.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Text.h"
#include "engine/graphics/device/Texture.h"
#include "engine/resources/Census.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

void CountWithChildren(const SceneObject& object, std::map<std::string, int>& counts) {
    ++counts["object " + object.GetPath()];
    for (int i = 0; i < object.CountChildren(); ++i)
        CountWithChildren(*object.GetChild(i), counts);
}

std::string Name(const Resource& resource) {
    if (const auto* sound = dynamic_cast<const AudioClip*>(&resource)) return "sound " + sound->GetName();
    const auto& texture = dynamic_cast<const Texture&>(resource);
    if (!texture.GetPath().empty()) return "texture " + texture.GetPath();
    return Text::Format("texture of {0} x {1}", texture.GetWidth(), texture.GetHeight());
}

} // namespace

Stock Stock::Take() {
    Resources::ReleaseUnused();
    Stock stock;
    for (const Scene* scene : Scenes::GetAll())
        for (const auto& object : scene->GetObjects())
            CountWithChildren(*object, stock.m_Counts);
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

int Stock::TakeOutObjects(std::string_view name) {
    const std::string mark = '/' + std::string(name);
    int found = 0;
    std::erase_if(m_Counts, [&](const auto& entry) {
        const auto& [thing, count] = entry;
        const size_t place = thing.starts_with("object ") ? thing.find(mark) : std::string::npos;
        if (place == std::string::npos) return false;
        if (thing.find('/', place + mark.size()) == std::string::npos) found += count;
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

} // namespace Engine
