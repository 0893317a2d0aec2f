#pragma once
// Opens a game's page in its store; one class for each store. Owned by whoever made it, for as long as the call takes.

#include "engine/base/Value.h"
#include "engine/scene/Component.h"

namespace Zuvek::RateThisApp::Distribution {

class AppDistributionPlatform {
public:
    // Go into the address as they are: they must need no escaping.
    using Parameters = Engine::OrderedMap<std::string>;

    // That of this build's store.
    static std::unique_ptr<AppDistributionPlatform> Create(std::string baseProductPageUri);
    // "?a=1&b=2"; empty for none.
    static std::string ToQueryString(const Parameters& parameters);

    explicit AppDistributionPlatform(std::string baseProductPageUri)
        : BaseProductPageUri(std::move(baseProductPageUri)) {}
    virtual ~AppDistributionPlatform() = default;
    virtual void OpenProductPage(const std::string& appIdentifier, Parameters parameters) const = 0;

    std::string BaseProductPageUri;
};

class GooglePlay final : public AppDistributionPlatform {
public:
    using AppDistributionPlatform::AppDistributionPlatform;
    void OpenProductPage(const std::string& appIdentifier, Parameters parameters) const override;
};

class AmazonAppStore final : public AppDistributionPlatform {
public:
    using AppDistributionPlatform::AppDistributionPlatform;
    void OpenProductPage(const std::string& appIdentifier, Parameters parameters) const override;
};

// Asks the store for the game's number first. If that fails, nothing opens.
class AppleAppStore final : public AppDistributionPlatform {
public:
    // The runner waits for the answer; without one nothing happens.
    AppleAppStore(std::string baseProductPageUri, Engine::Component* runner)
        : AppDistributionPlatform(std::move(baseProductPageUri)), m_Runner(runner) {}
    void OpenProductPage(const std::string& appIdentifier, Parameters parameters) const override;

private:
    static Engine::Routine LookUpAndOpen(std::string baseUri, std::string query);

    Engine::Ref<Engine::Component> m_Runner;
};

} // namespace Zuvek::RateThisApp::Distribution
