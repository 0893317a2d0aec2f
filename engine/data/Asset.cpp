/*
 * Makes assets with default values, runs the hooks of their life and hands them out as shared
 * pointers. The pointer's deleter calls End before it frees the object. Exceptions from the hooks
 * are logged and not passed on.
 */
#include "engine/data/Asset.h"

#include "engine/base/Log.h"
#include "engine/data/ClassInfo.h"
#include "engine/data/SceneFile.h"

namespace Engine {

const ResourceKind Asset::Kind = {"asset", {".asset"}, [](const std::string& file) -> std::shared_ptr<Resource> {
                                      auto asset = SceneFile::ReadAsset(file);
                                      return asset ? Share(std::move(asset)) : nullptr;
                                  }};

Asset::~Asset() = default;

std::shared_ptr<Asset> Asset::Share(std::unique_ptr<Asset> asset) {
    return std::shared_ptr<Asset>(asset.release(), [](Asset* last) {
        std::unique_ptr<Asset> owned(last);
        owned->End();
    });
}

std::shared_ptr<Asset> Asset::MakeOf(const std::type_info& type) {
    const ClassInfo& info = ClassRegistry::Get(type);
    std::unique_ptr<Asset> asset(static_cast<Asset*>(info.Create().release()));
    // Begin and TellLoaded name the class when a hook throws, so it must be set before them.
    asset->m_Class = &info;
    asset->Begin();
    asset->TellLoaded();
    return Share(std::move(asset));
}

void Asset::Begin() {
    m_IsAlive = true;
    try {
        OnCreated();
        OnEnabled();
    } catch (...) {
        Log::CurrentException("The asset " + m_Class->GetName());
    }
}

void Asset::TellLoaded() {
    try {
        OnLoaded();
    } catch (...) {
        Log::CurrentException("The asset " + m_Class->GetName());
    }
}

void Asset::End() {
    // End may be called early and again by the deleter; the flag keeps the hooks to one run.
    if (!m_IsAlive) return;
    m_IsAlive = false;
    try {
        OnDisabled();
        OnDestroyed();
    } catch (...) {
        Log::CurrentException("The asset " + m_Class->GetName());
    }
    ForgetReferences();
}

} // namespace Engine
