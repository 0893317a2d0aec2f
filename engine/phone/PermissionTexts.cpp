/*
 * Loads the words of the phone's questions by the device's language; the field names below are the
 * keys of its text files.
 */
#include "engine/phone/PermissionTexts.h"

#include "engine/data/Describe.h"
#include "engine/phone/SystemInfo.h"

namespace Engine {

void PermissionTexts::Describe(Class<PermissionTexts>& type) {
    type.Base<Asset>()
        .Field("question", &PermissionTexts::m_Question)
        .Field("allow", &PermissionTexts::m_Allow)
        .Field("deny", &PermissionTexts::m_Deny)
        .Field("purposes", &PermissionTexts::m_Purposes);
    type.Field("downloadFailed", &PermissionTexts::m_DownloadFailed);
}

std::shared_ptr<PermissionTexts> PermissionTexts::ForDevice() {
    const std::string locale = SystemInfo::GetLocale();
    // Only the language counts: "pt_BR" loads "Phone/Texts/pt", and a locale without an underscore
    // is taken whole.
    return Asset::LoadOrMake<PermissionTexts>("Phone/Texts/" + locale.substr(0, locale.find('_')));
}

} // namespace Engine
