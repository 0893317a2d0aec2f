#pragma once
// Lists the classes of the canvas. Called once, by the engine's own list.

namespace Engine {

class ClassRegistry;
void RegisterCanvas(ClassRegistry& registry);

} // namespace Engine
