/*
 * Names the fields of the settings asset for loading and builds the addresses of pictures from
 * them.
 */
#include "promo/PromotionSettings.h"

#include "engine/base/Text.h"
#include "engine/data/Describe.h"

#include <stdexcept>

using namespace Engine;

void PromotionSettings::Describe(Class<PromotionSettings>& type) {
    using Self = PromotionSettings;
    type.Base<Asset>().Field("contentServer", &Self::m_ContentServer).Field("googlePlay", &Self::m_GooglePlay);
    type.Field("amazonAppStore", &Self::m_AmazonAppStore).Field("appleLookup", &Self::m_AppleLookup);
    type.Field("appleAppStore", &Self::m_AppleAppStore).Field("olderLabel", &Self::m_OlderLabel);
}

const PromotionSettings& PromotionSettings::Get() {
    // The result is a reference, which can't stand for a missing asset, hence the exception.
    if (!Instance()) throw std::runtime_error(Text::Format("The settings {0} are missing.", ResourcePath));
    return *Instance();
}

std::string PromotionSettings::GetPictureAddress(std::string_view folder, std::string_view key,
                                                 std::string_view file) const {
    // The path names the cached file, so a key must not end it early: "../Save?" would name the player's own.
    const std::string path = Text::Replaced(Text::Replaced(Text::Replaced(key, " ", "%20"), "?", "%3F"), "#", "%23");
    // Folder "Tray", key "My Game" and file "icon.png" give the server followed by
    // "Tray/My%20Game/icon.png". An empty key, or one that ends with a slash, adds no further
    // slash, so the address never gets a double one there.
    return Text::Format("{0}{1}/{2}{3}{4}", m_ContentServer, folder, path, key.empty() || key.ends_with('/') ? "" : "/",
                        file);
}
