/*
 * Reads a list of ids with its expected hash from JSON, and compares that hash with one computed
 * from the ids. Load must run before SecuritySignMatch, which fails while nothing has been
 * computed.
 */
#include "ads/network/MasterKey.h"

#include "ads/AdvertisementConsole.h"
#include "config/json/ZuvekJson.h"
#include "core/extensions/HashtableExtensions.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"
#include "engine/resources/Resources.h"

#include <numeric>

std::string AdKeyEncryption::SHA1HashStringForUTF8String(std::string_view salt, std::string_view data) {
    return Engine::Digests::ToHex(Engine::Digests::Sha512(std::string(data).append(salt)));
}

MasterKey::KeyInfo::KeyInfo(const Engine::Table& table)
    : Ids(HashtableExtensions::GetTexts(table, "ids")), Hash(HashtableExtensions::GetValue(table, "hash", "")) {}

MasterKey::MasterKey(const std::string& path) {
    // Without the file m_LiveKeysInfo stays empty: IsSupported is false and Load does nothing.
    if (const auto text = Engine::Files::Read(Engine::Resources::Locate(path + ".json")))
        m_LiveKeysInfo.emplace(ZuvekJsonExtensions::hashtableFromJson(*text));
}

void MasterKey::Load(std::string_view salt) {
    if (!m_LiveKeysInfo) return;
    // The ids are joined in list order without a separator, "12" and "3" to "123", so another
    // order gives another hash.
    const std::string ids = std::accumulate(m_LiveKeysInfo->Ids.begin(), m_LiveKeysInfo->Ids.end(), std::string());
    m_ComputedHash = AdKeyEncryption::SHA1HashStringForUTF8String(salt, ids);
}

bool MasterKey::SecuritySignMatch() const {
    if (m_LiveKeysInfo && !m_ComputedHash.empty() && m_LiveKeysInfo->Hash == m_ComputedHash) return true;
    AdvertisementConsole::LogError("Security Sign did not Match");
    return false;
}
