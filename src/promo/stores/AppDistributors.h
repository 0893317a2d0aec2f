#pragma once
// Open the page of one of the maker's games in a store. They keep nothing between calls.

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace CrossPromo::Distribution {

// Keys in the order in which they first came, in any letter case, each with one or more values.
class QueryParameters {
public:
    using Entry = std::pair<std::string, std::vector<std::string>>;

    void Set(std::string_view key, std::string value) { ValuesOf(key) = {std::move(value)}; }
    void Add(std::string_view key, std::string value) { ValuesOf(key).push_back(std::move(value)); }
    const std::vector<Entry>& Entries() const { return m_Entries; }

private:
    std::vector<std::string>& ValuesOf(std::string_view key);

    std::vector<Entry> m_Entries;
};

class IAppDistributor {
public:
    using Identifier = std::optional<std::string>;

    virtual ~IAppDistributor() = default;
    // Throws std::invalid_argument without an identifier.
    virtual void OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) = 0;
};

class AppDistributor : public IAppDistributor {
public:
    // Escaped, and without the "?".
    static std::string ToQueryString(const QueryParameters& parameters);
};

class GooglePlay final : public AppDistributor {
public:
    void OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) override;
};

class AmazonAppStore final : public AppDistributor {
public:
    void OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) override;
};

class AppleAppStore final : public AppDistributor {
public:
    // Once the store has told the game's number; nothing happens if it doesn't.
    void OpenProductPage(const Identifier& appIdentifier, QueryParameters parameters) override;
    void OpenReviewPage(const Identifier& appIdentifier);
};

} // namespace CrossPromo::Distribution
