/*
 * Ties four field names to the members of StoreHosts, in addition to what Engine::Asset describes.
 */
#include "native/stores/StoreHosts.h"

#include "engine/data/Describe.h"

void StoreHosts::Describe(Engine::Class<StoreHosts>& type) {
    type.Base<Engine::Asset>().Field("googlePlay", &StoreHosts::m_GooglePlay).Field("amazon", &StoreHosts::m_Amazon);
    type.Field("apple", &StoreHosts::m_Apple).Field("appleLookup", &StoreHosts::m_AppleLookup);
}
