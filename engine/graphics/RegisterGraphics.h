#pragma once

namespace Engine {

class ClassRegistry;

void RegisterGraphics(ClassRegistry& registry);

} // namespace Engine
