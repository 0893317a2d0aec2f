#include "engine/resources/Census.h"

#include "engine/resources/Resources.h"

namespace Engine {

namespace {
std::vector<Ref<const Resource>> s_Counted;
} // namespace

void Census::Add(const Resource& resource) {
    std::erase(s_Counted, nullptr);
    s_Counted.emplace_back(&resource);
}

std::vector<const Resource*> Census::GetAll() {
    std::vector<const Resource*> all;
    for (const auto& resource : s_Counted)
        if (resource) all.push_back(resource.Get());
    return all;
}

} // namespace Engine
