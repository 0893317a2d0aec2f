#pragma once
// What the table of classes tells about a class.

#include "engine/data/ClassInfo.h"

#include <vector>

class TypeExtensions {
public:
    // Every class that derives from this one; those that can't be made only if asked for.
    static std::vector<const Engine::ClassInfo*> GetSubclassTypes(const Engine::ClassInfo& type, bool includeAbstract) {
        std::vector<const Engine::ClassInfo*> subclasses;
        for (const Engine::ClassInfo* other : Engine::ClassRegistry::GetAll())
            if (other != &type && other->DerivesFrom(type) && (includeAbstract || other->CanBeMade()))
                subclasses.push_back(other);
        return subclasses;
    }
};
