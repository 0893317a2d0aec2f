#pragma once
// The country and region that the configuration server last saw the player in, remembered between runs.
// Owned by the configuration server's client.

#include <string>
#include <string_view>

struct CountryCodes {
    static constexpr const char* UNKNOWN = "XX";
    static constexpr const char* WILDCARD = "*";
};

class DataServerClientLocale {
public:
    std::string CountryCode() { return Get(m_CountryCode, LAST_KNOWN_COUNTRY_CODE); }
    void SetCountryCode(std::string_view code) { Set(m_CountryCode, LAST_KNOWN_COUNTRY_CODE, code); }
    std::string RegionCode() { return Get(m_RegionCode, LAST_KNOWN_REGION_CODE); }
    void SetRegionCode(std::string_view code) { Set(m_RegionCode, LAST_KNOWN_REGION_CODE, code); }

    static bool IsUnknownCountryCode(std::string_view code) { return code == CountryCodes::UNKNOWN; }

private:
    static constexpr const char* LAST_KNOWN_COUNTRY_CODE = "LastKnownCountryCode";
    static constexpr const char* LAST_KNOWN_REGION_CODE = "LastKnownRegionCode";

    static std::string Get(std::string& held, const char* key);
    static void Set(std::string& held, const char* key, std::string_view code);

    std::string m_CountryCode;
    std::string m_RegionCode;
};
