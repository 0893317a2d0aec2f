/*
 * Declares the call that makes the collider classes known to a registry.
 */
#pragma once

namespace Engine {

class ClassRegistry;

void RegisterPhysics(ClassRegistry& registry);

} // namespace Engine
