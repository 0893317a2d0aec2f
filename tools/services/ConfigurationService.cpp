/*
 * Builds the answer to a query as one table: where the player is, a member for each answered key,
 * and under "query" the list of those keys. The files are read again for each query, and a
 * revision made from their text tells whether the client already has the current one.
 * SetOwnAddress belongs before the first answer, since the address is part of the text that the
 * revision is made from.
 */
#include "tools/services/ConfigurationService.h"

#include "config/json/ZuvekJson.h"
#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Files.h"

using Engine::List;
using Engine::Table;
namespace Digests = Engine::Digests;
namespace Files = Engine::Files;

std::string ConfigurationService::Answer(std::string_view keys) const {
    const auto asked = ZuvekJsonExtensions::arrayListFromJson(keys);
    Table answer;
    const std::string location = Files::Read(m_Folder + "/location.json").value_or("");
    answer.Set("IPLocationInfo", ZuvekJsonExtensions::hashtableFromJson(location));
    List answered;
    for (const Engine::Value& item : asked.value_or(List())) {
        const std::string text = item.Or<std::string>("");
        // "shop:12ab" splits into "shop" and "12ab". Without a colon, find gives npos, so the
        // whole text is the key and the revision stays empty.
        const std::string key = text.substr(0, text.find(':'));
        if (key.empty() || m_Faults.configurations == Faults::Configurations::Unanswered) continue;
        answered.push_back(key);
        answer.Set(key, AnswerFor(key, key.size() < text.size() ? text.substr(key.size() + 1) : ""));
    }
    answer.Set("query", Table{{"s", std::move(answered)}});
    return ZuvekJsonExtensions::toJson(answer).value_or("");
}

Engine::Value ConfigurationService::AnswerFor(const std::string& key, const std::string& revision) const {
    auto text = Files::Read(m_Folder + "/" + Files::AsFileName(key) + ".json");
    if (!text) return Table{{"error", "There is no configuration \"" + key + "\"."}};
    text = Engine::Text::Replaced(*text, "{services}", m_OwnAddress);
    // The first 16 hex digits, which is 8 bytes of the SHA-1. The address is already filled in, so
    // a service on another port gives another revision.
    const std::string current = Digests::ToHex(Digests::Sha1(*text)).substr(0, 16);
    if (revision == current) return ":hash:same";
    Table content = ZuvekJsonExtensions::hashtableFromJson(*text);
    content.Set(":hash", current);
    std::string payload = ZuvekJsonExtensions::toJson(content).value_or("{}"); // all of it is ASCII
    // Goes in right behind the "{" and before the signing, so the signature fits and only the
    // parsing fails. ":hash" is there in any case, so a member follows the comma.
    if (m_Faults.configurations == Faults::Configurations::Typo) payload.insert(1, "\"Version\":1.2.3, ");
    const bool isForged = m_Faults.configurations == Faults::Configurations::Signature;
    // The signature follows a zero byte and covers what stands before it, ":hash" included.
    return payload + '\0' + Digests::ToBase64(m_Key.Sign(isForged ? payload + "!" : payload));
}
