/*
 * Fills the record of one game from its parsed table, then loads the local pictures that it names
 * unless the game uses remote ones alone.
 */
#include "promo/crosspromo/CrossPromoAppData.h"

#include "core/extensions/HashtableExtensions.h"

using namespace Engine;

namespace {
// In the order of eImage.
constexpr const char* PathKeys[] = {"TrayIcon", "Mask", "Highlight"};
// Resources lie in a folder per path: a TrayIcon of "Foo" loads "CrossPromoDrawer/Foo/icon".
constexpr const char* FileNames[] = {"icon", "mask", "highlight"};
} // namespace

void CrossPromoAppData::Update(const Table* json) {
    // Null keeps the present values, which are the defaults when the constructor passes it.
    if (json) {
        m_IsFeatured = HashtableExtensions::GetValue(*json, "IsFeatured", false);
        m_StoreKey = HashtableExtensions::GetValue(*json, "StoreKey", "");
        for (size_t i = 0; i < m_Images.size(); ++i)
            m_Images[i].path = HashtableExtensions::GetValue(*json, PathKeys[i], "");
        m_Priority = HashtableExtensions::GetValue(*json, "Priority", 0);
        m_AssetLocation = HashtableExtensions::GetValue(*json, "AssetLocation", eAssetLocation::LOCAL);
        m_AssetDownloadFormat =
            HashtableExtensions::GetValue(*json, "AssetDownloadFormat", CachedDownloadRequest::eDownloadFormat::ONCE);
    }
    if (m_AssetLocation == eAssetLocation::REMOTE) return;
    for (size_t i = 0; i < m_Images.size(); ++i)
        if (auto& [path, texture] = m_Images[i]; !path.empty() && !texture)
            texture = Resources::Load<Texture>("CrossPromoDrawer/" + path + "/" + FileNames[i]);
}

std::shared_ptr<Texture> CrossPromoAppData::GetLocalTexture(eImage image) const {
    const LocalImage& local = m_Images[size_t(image)];
    // A texture loaded earlier stays in memory when an update turns the game to REMOTE or empties
    // the path, so both are checked at each request.
    return m_AssetLocation == eAssetLocation::REMOTE || local.path.empty() ? nullptr : local.texture;
}
