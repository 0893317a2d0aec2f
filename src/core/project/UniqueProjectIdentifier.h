#pragma once
// The short text that tells this game from others where they share something: names of settings, server requests.

#include "engine/data/Asset.h"

namespace Engine {
template <class T>
class Class;
}

class UniqueProjectIdentifier : public Engine::Asset {
public:
    static void Describe(Engine::Class<UniqueProjectIdentifier>& type);

    const std::string& Identifier() const { return m_UniqueIdentifier; }
    // Empty while the file is missing.
    static std::string GlobalIdentifier();

private:
    std::string m_UniqueIdentifier;
};
