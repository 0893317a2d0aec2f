/*
 * Declares the call that enters the animation classes into a registry.
 */
#pragma once

namespace Engine {

class ClassRegistry;

void RegisterAnimation(ClassRegistry& registry);

} // namespace Engine
