/*
 * Checks which address is picked from a table of addresses by platform or by language. A missing,
 * empty or unusable entry leads to DEFAULT.
 */
#include "config/UrlMap.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

TEST(UrlMap, ChoosesByTheExactLanguageOrTheDefault) {
    TemporaryFolder folder;
    GameRun run;
    const auto read = [](const char* json) { return ZuvekJsonExtensions::hashtableFromJson(json); };
    EXPECT_EQ(PlatformSpecificUrl(read("{\"GOOGLEPLAY\":\"g\", \"DEFAULT\":\"d\"}")).Url(), "g");
    EXPECT_EQ(PlatformSpecificUrl(read("{\"GOOGLEPLAY\":\"\", \"DEFAULT\":\"d\"}")).Url(), "d");
    // The number isn't taken as an address, and with no DEFAULT the result is empty rather than
    // the other store's address.
    EXPECT_EQ(PlatformSpecificUrl(read("{\"GOOGLEPLAY\":5, \"AMAZON\":\"a\"}")).Url(), "");
    EXPECT_EQ(LocalizedUrl(read("{\"fr\":\"f\", \"DEFAULT\":\"d\"}")).Url(), "d") << "without a language";
}
