/*
 * Checks the engine's XML reader, digests, Base64, RC2 and date patterns against fixed inputs and
 * known results. Each test calls the code directly, with no fixture or shared state. Faulty input
 * should give an empty result rather than an exception, and the XML reader also logs the place of
 * the fault.
 */
#include "engine/base/Log.h"
#include "engine/platform/DateTime.h"
#include "engine/platform/Digests.h"
#include "engine/platform/Xml.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(Xml, GivesChildrenInOrderAndKeepsWhiteSpace) {
    // A byte order mark and a comment stand before the root element, and Parse has to pass over
    // both.
    const auto document =
        XmlDocument::Parse("\xEF\xBB\xBF<!-- first --><Recipe name='Pie'>\n  <Step/><Note> a\n b </Note>\n"
                           "  <Step type=\"Mix &amp; cut\"/>\n</Recipe>",
                           "Pie.xml");
    ASSERT_TRUE(document);
    const XmlElement recipe = document->Root();
    std::string order;
    for (const XmlElement& child : recipe.Children())
        order += std::string(child.Name()) + "," + child.Attribute("type", "none") + ";";
    EXPECT_EQ(order, "Step,none;Note,none;Step,Mix & cut;");
    EXPECT_EQ(recipe.Child("Note").Text(), " a\n b ");
    EXPECT_EQ(recipe.Attribute("missing"), std::nullopt);
    // A missing child comes back as an empty element that can itself be asked for children, so
    // chains need no check at each step.
    EXPECT_FALSE(recipe.Child("Missing").Child("Below"));
    for (const XmlElement& step : recipe.Children("Step"))
        EXPECT_TRUE(step.Place() == "Pie.xml:2" || step.Place() == "Pie.xml:4") << step.Place();
}

TEST(Xml, NamesFileAndLineOfAFault) {
    struct Listener : Object {
        std::string text;
        void Hear(LogLevel, const std::string& line) { text = line; }
    } listener;
    Log::Written().Add(&listener, &Listener::Hear);
    EXPECT_FALSE(XmlDocument::Parse("<A>\n<B>\n</A>", "Broken.xml"));
    EXPECT_EQ(listener.text.substr(0, 13), "Broken.xml:3:");
}

TEST(Digests, MatchPublishedValues) {
    using namespace Digests;
    EXPECT_EQ(ToHex(Md5("abc")), "900150983cd24fb0d6963f7d28e17f72");
    EXPECT_EQ(ToHex(Sha1("abc")), "a9993e364706816aba3e25717850c26c9cd0d89d");
    EXPECT_EQ(ToHex(Sha256("abc")), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
    EXPECT_EQ(ToHex(Sha512("abc")).substr(0, 32), "ddaf35a193617abacc417349ae204131");
}

TEST(Digests, ReadBase64Strictly) {
    // Lengths from 0 to 3 go through every kind of padding, and the last value has bytes outside
    // ASCII.
    for (const std::string bytes : {"", "a", "ab", "abc", "\xFF\xFE"})
        EXPECT_EQ(Digests::FromBase64(Digests::ToBase64(bytes)), bytes);
    EXPECT_EQ(Digests::ToBase64("ab"), "YWI=");
    for (const char* broken : {"YWI", "YW=I", "Y===", "====", "YW-=", "YWI=YWI=", "ä==="})
        EXPECT_EQ(Digests::FromBase64(broken), std::nullopt) << broken;
}

TEST(Digests, Rc2MatchesPublishedValuesAndRefusesDamage) {
    using namespace Digests;
    // Eight zero bytes as the only plain block, an 8-byte key with 64 effective bits (RFC 2268).
    const std::string key = *FromHex("ffffffffffffffff"), start(8, '\0');
    const std::string encrypted = EncryptRc2(key, start, *FromHex("ffffffffffffffff"));
    EXPECT_EQ(ToHex(encrypted.substr(0, 8)), "278b27e42e2f0d49");
    EXPECT_EQ(DecryptRc2(key, start, encrypted), *FromHex("ffffffffffffffff"));
    // With its end cut off, the text is refused instead of giving back the first block.
    EXPECT_EQ(DecryptRc2(key, start, encrypted.substr(0, 8)), std::nullopt);
    const std::string tenBytes = "ab12cd34ef";
    EXPECT_EQ(DecryptRc2(tenBytes, "12345678", EncryptRc2(tenBytes, "12345678", "3abcdevice")), "3abcdevice");
}

TEST(DateTime, ReadsAndWritesFixedPatterns) {
    constexpr const char* general = "MM/dd/yyyy HH:mm:ss";
    const DateTime leapDay(2024, 2, 29, 23, 59, 58);
    EXPECT_EQ(leapDay.Format(general), "02/29/2024 23:59:58");
    // The pattern hh counts twelve hours, so 23 becomes 11.
    EXPECT_EQ(leapDay.Format("ddd, dd MMM yyyy hh:mm:ss GMT"), "Thu, 29 Feb 2024 11:59:58 GMT");
    EXPECT_EQ(DateTime::Parse("02/29/2024 23:59:58", general), leapDay);
    // The year is a leap year, so the 29th is read and the 30th refused.
    for (const char* wrong :
         {"02/30/2024 00:00:00", "2/29/2024 00:00:00", "02/29/2024 24:00:00", "02/29/2024 00:00:00 ", ""})
        EXPECT_EQ(DateTime::Parse(wrong, general), std::nullopt) << wrong;
    EXPECT_EQ(DateTime(1970, 1, 1).Ticks(), 621'355'968'000'000'000);
    EXPECT_EQ(DateTime().Format(general), "01/01/0001 00:00:00");
    EXPECT_NEAR(DateTime::Utc().UnixSeconds(), double(time(nullptr)), 2.0);
}
