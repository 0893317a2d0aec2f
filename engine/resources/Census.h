#pragma once
// The sounds and textures that exist, loaded or made, whoever holds them. Scripted runs find leaks by it.

#include <vector>

namespace Engine {

class Resource;

class Census {
public:
    // It counts until it is destroyed. Resources are made on the main thread.
    static void Add(const Resource& resource);
    static std::vector<const Resource*> GetAll();
};

} // namespace Engine
