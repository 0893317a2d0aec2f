#pragma once
// One of the maker's other games in the tray: its key in the store, its place, and where its three pictures come from.
// Owned by the configuration, which updates it in place, so that pictures of the content are loaded only once.

#include "engine/graphics/device/Texture.h"
#include "promo/download/CachedDownloadRequest.h"

#include <array>

class CrossPromoAppData {
public:
    enum class eAssetLocation { LOCAL = 0, LOCAL_REMOTE = 1, REMOTE_LOCAL = 2, REMOTE = 3 }; // which is tried first
    enum class eImage { Icon, Mask, Highlight };
    static constexpr std::array AllImages = {eImage::Icon, eImage::Mask, eImage::Highlight};

    explicit CrossPromoAppData(const Engine::Table* json) { Update(json); }
    void Update(const Engine::Table* json);

    bool IsFeatured() const { return m_IsFeatured; }
    const std::string& StoreKey() const { return m_StoreKey; }
    int Priority() const { return m_Priority; } // the lowest comes first
    eAssetLocation AssetLocation() const { return m_AssetLocation; }
    CachedDownloadRequest::eDownloadFormat AssetDownloadFormat() const { return m_AssetDownloadFormat; }

    const std::string& GetImagePath(eImage image) const { return m_Images[size_t(image)].path; }
    // None if the content lacks it, or it isn't to be used.
    std::shared_ptr<Engine::Texture> GetLocalTexture(eImage image) const;

private:
    struct LocalImage {
        std::string path;
        std::shared_ptr<Engine::Texture> texture;
    };

    bool m_IsFeatured = false;
    std::string m_StoreKey;
    std::array<LocalImage, 3> m_Images;
    int m_Priority = 0;
    eAssetLocation m_AssetLocation = eAssetLocation::LOCAL;
    CachedDownloadRequest::eDownloadFormat m_AssetDownloadFormat = CachedDownloadRequest::eDownloadFormat::ONCE;
};

inline Engine::EnumMembers MembersOf(CrossPromoAppData::eAssetLocation) {
    return {{"LOCAL", 0}, {"LOCAL_REMOTE", 1}, {"REMOTE_LOCAL", 2}, {"REMOTE", 3}};
}
