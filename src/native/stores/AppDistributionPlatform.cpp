/*
 * Builds the address of a game's store page and has it opened. Each store puts the identifier
 * under its own key and shares ToQueryString. For two of them the address is complete at once;
 * AppleAppStore first starts a routine that looks up the number which its address needs.
 */
#include "native/stores/AppDistributionPlatform.h"

#include "engine/platform/WebRequest.h"
#include "native/Utils.h"
#include "native/stores/StoreHosts.h"

namespace Zuvek::RateThisApp::Distribution {

// The digits behind the first "trackId": that has any.
static std::string FindTrackId(std::string_view json) {
    constexpr std::string_view Name = "\"trackId\":";
    for (size_t place = json.find(Name); place != json.npos; place = json.find(Name, place + 1)) {
        // The digits must follow the colon directly: "trackId":123, gives 123, while a quote or a
        // blank there sends the search on to the next place.
        const std::string_view rest = json.substr(place + Name.size());
        if (const auto digits = rest.substr(0, rest.find_first_not_of("0123456789")); !digits.empty())
            return std::string(digits);
    }
    return "";
}

std::unique_ptr<AppDistributionPlatform> AppDistributionPlatform::Create(std::string baseProductPageUri) {
    return std::make_unique<GooglePlay>(std::move(baseProductPageUri));
}

std::string AppDistributionPlatform::ToQueryString(const Parameters& parameters) {
    std::string query;
    for (const auto& [key, value] : parameters)
        query += (query.empty() ? "?" : "&") + key + "=" + value;
    // A last value that ends in "&" would leave an open separator: "?a=1&" becomes "?a=1".
    while (query.ends_with('&'))
        query.pop_back();
    return query;
}

void GooglePlay::OpenProductPage(const std::string& appIdentifier, Parameters parameters) const {
    // The parameters came by value, so the caller's own stay without the identifier.
    parameters.Set("id", appIdentifier);
    Utils::OpenUrl(BaseProductPageUri + ToQueryString(parameters));
}

void AmazonAppStore::OpenProductPage(const std::string& appIdentifier, Parameters parameters) const {
    parameters.Set("p", appIdentifier);
    Utils::OpenUrl(BaseProductPageUri + ToQueryString(parameters));
}

void AppleAppStore::OpenProductPage(const std::string& appIdentifier, Parameters parameters) const {
    parameters.Set("bundleId", appIdentifier);
    if (m_Runner) m_Runner->StartRoutine(LookUpAndOpen(BaseProductPageUri, ToQueryString(parameters)));
}

// Static, with texts of its own: the platform object may be gone before the answer arrives, so the
// routine must not touch its members.
Engine::Routine AppleAppStore::LookUpAndOpen(std::string baseUri, std::string query) {
    Engine::WebRequest request(StoreHosts::Load()->AppleLookup() + "/lookup" + query);
    request.Send();
    while (!request.IsDone())
        co_await Engine::NextFrame();
    const std::string trackId = request.HasConnectionError() ? "" : FindTrackId(request.Body());
    // The query is used a second time here: number 123 and identifier app1 give the base, then
    // "123?bundleId=app1". The base must therefore end where the number can follow.
    if (!trackId.empty()) Utils::OpenUrl(baseUri + trackId + query);
}

} // namespace Zuvek::RateThisApp::Distribution
