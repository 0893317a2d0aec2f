#pragma once

namespace Engine {

class ClassRegistry;

void RegisterAudio(ClassRegistry& registry);

} // namespace Engine
