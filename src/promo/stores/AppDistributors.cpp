#include "promo/stores/AppDistributors.h"

#include "engine/base/Static.h"
#include "engine/base/Text.h"
#include "engine/phone/Links.h"
#include "engine/platform/WebRequest.h"
#include "promo/PromotionSettings.h"

#include <regex>
#include <stdexcept>

using namespace Engine;

namespace CrossPromo::Distribution {

namespace {

Static<std::vector<std::unique_ptr<WebRequest>>> s_Lookups; // on their way

const std::string& Require(const IAppDistributor::Identifier& appIdentifier) {
    if (!appIdentifier) throw std::invalid_argument("appIdentifier");
    return *appIdentifier;
}

void OnLookupCompleted(WebRequest& request, const std::string& query) {
    const std::string answer = request.HasConnectionError() ? "" : request.Body();
    std::erase_if(*s_Lookups, [&](const auto& one) { return one.get() == &request; });
    if (std::smatch found; std::regex_search(answer, found, std::regex(R"("trackId":([0-9]{1,20}))")))
        OpenLink(PromotionSettings::Get().m_AppleAppStore + "app/id" + found.str(1) + "?" + query);
}

} // namespace

std::vector<std::string>& QueryParameters::ValuesOf(std::string_view key) {
    for (auto& [name, values] : m_Entries)
        if (Text::EqualsIgnoringCase(name, key)) return values;
    return m_Entries.emplace_back(key, std::vector<std::string>()).second;
}

std::string AppDistributor::ToQueryString(const QueryParameters& parameters) {
    std::string query;
    for (const auto& [key, values] : parameters.Entries())
        for (const std::string& value : values)
            query += (query.empty() ? "" : "&") + EscapeForAddress(key) + "=" + EscapeForAddress(value);
    return query;
}

void GooglePlay::OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) {
    parameters.Set("id", Require(appIdentifier));
    OpenLink(PromotionSettings::Get().m_GooglePlay + "store/apps/details?" + ToQueryString(parameters));
}

void AmazonAppStore::OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) {
    parameters.Set("p", Require(appIdentifier));
    OpenLink(PromotionSettings::Get().m_AmazonAppStore + "gp/mas/dl/android?" + ToQueryString(parameters));
}

void AppleAppStore::OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) {
    parameters.Set("bundleId", Require(appIdentifier));
    const std::string query = ToQueryString(parameters);
    s_Lookups->push_back(std::make_unique<WebRequest>(PromotionSettings::Get().m_AppleLookup + "lookup?" + query));
    WebRequest* request = s_Lookups->back().get();
    request->Send({request, [query](WebRequest& done) { OnLookupCompleted(done, query); }});
}

void AppleAppStore::OpenReviewPage(const Identifier& appIdentifier) {
    const std::string &identifier = Require(appIdentifier), &olderLabel = PromotionSettings::Get().m_OlderLabel;
    QueryParameters parameters;
    parameters.Add("action", "write-review");
    OpenProductPage(olderLabel.empty() ? identifier : Text::Replaced(identifier, olderLabel, "zodizododeda"),
                    parameters);
}

} // namespace CrossPromo::Distribution
