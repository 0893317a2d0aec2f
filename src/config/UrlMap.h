#pragma once
// A web address that differs by language or by store, as configurations hold it: {"en": "…", "DEFAULT": "…"}.
// The choice is made anew whenever the address is asked for.

#include "config/json/ZuvekJson.h"

#include <string>
#include <string_view>

class UrlMap {
public:
    static constexpr const char* DEFAULT_KEY = "DEFAULT";

    virtual ~UrlMap() = default;

    // Takes the place of all that was there. Only members that are texts, and not empty, count.
    void Load(const Engine::Table& table);
    // Empty when there is neither an address for now nor a default one.
    std::string Url() const;

protected:
    virtual std::string GetKey() const = 0;

private:
    Engine::OrderedMap<std::string> m_UrlMap;
};

// By the present language: "fr-CA" finds nothing under "fr".
class LocalizedUrl final : public UrlMap {
public:
    LocalizedUrl() = default;
    explicit LocalizedUrl(const Engine::Table& table) { Load(table); }

protected:
    std::string GetKey() const override;
};

// By the store that the game comes from.
class PlatformSpecificUrl final : public UrlMap {
public:
    struct Platforms {
        static constexpr const char* AMAZON = "AMAZON";
        static constexpr const char* GOOGLEPLAY = "GOOGLEPLAY";
        static constexpr const char* IOS = "IOS";
        static constexpr const char* TVOS = "TVOS";
        static constexpr const char* SAMSUNG = "SAMSUNG";
    };

    PlatformSpecificUrl() = default;
    explicit PlatformSpecificUrl(const Engine::Table& table) { Load(table); }

protected:
    std::string GetKey() const override { return Platforms::GOOGLEPLAY; }
};
