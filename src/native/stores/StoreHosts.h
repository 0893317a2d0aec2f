/*
 * Holds the store addresses as an asset whose fields are filled by name and read through getters.
 */
#pragma once
// Where the stores are, each as scheme://host. Settings.

#include "engine/data/Asset.h"

namespace Engine {
template <class T>
class Class;
}

class StoreHosts : public Engine::Asset {
public:
    static void Describe(Engine::Class<StoreHosts>& type);
    // The getters return references into the asset, so keep the pointer while using them.
    static std::shared_ptr<StoreHosts> Load() { return LoadOrMake<StoreHosts>("Initialization/Settings/StoreHosts"); }

    const std::string& GooglePlay() const { return m_GooglePlay; }
    const std::string& Amazon() const { return m_Amazon; }
    const std::string& Apple() const { return m_Apple; }
    // Needs no slash at its end: the lookup appends "/lookup".
    const std::string& AppleLookup() const { return m_AppleLookup; }

private:
    std::string m_GooglePlay, m_Amazon, m_Apple, m_AppleLookup;
};
