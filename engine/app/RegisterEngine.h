#pragma once

namespace Engine {

// Makes the engine's classes known by name. Twice is harmless.
void RegisterEngine();

} // namespace Engine
