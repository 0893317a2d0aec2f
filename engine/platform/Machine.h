#pragma once
// What tells this machine from others.

#include <string>

namespace Engine::Machine {

// 32 letters and digits that stay the same for as long as the player's data folder, or the machine, does.
const std::string& GetUniqueId();

} // namespace Engine::Machine
