/*
 * Declares the call that adds the phone's classes to a registry.
 */
#pragma once

namespace Engine {

class ClassRegistry;

void RegisterPhone(ClassRegistry& registry);

} // namespace Engine
