#pragma once
// Names for the 32 layers by which cameras and rays choose what they see.

#include <cstdint>
#include <string>
#include <string_view>

namespace Engine {

class Layers {
public:
    static constexpr int Default = 0;
    static constexpr uint32_t Everything = 0xFFFFFFFFu;

    // A name that is new gets the next free layer.
    static int Find(std::string_view name);
    static std::string NameOf(int layer);
    static uint32_t Mask(std::string_view name) { return 1u << Find(name); }
};

} // namespace Engine
