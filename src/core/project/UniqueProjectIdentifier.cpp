/*
 * Ties the identifier to its field in the asset, and loads that asset by its fixed path whenever
 * the global one is asked for.
 */
#include "core/project/UniqueProjectIdentifier.h"

#include "engine/data/Describe.h"

void UniqueProjectIdentifier::Describe(Engine::Class<UniqueProjectIdentifier>& type) {
    type.Base<Engine::Asset>().Field("uniqueIdentifier", &UniqueProjectIdentifier::m_UniqueIdentifier);
}

std::string UniqueProjectIdentifier::GlobalIdentifier() {
    auto asset = Engine::Resources::Load<UniqueProjectIdentifier>("ProjectNaming/UniqueProjectIdentifier");
    return asset ? asset->Identifier() : "";
}
