#include "RegisterGame.h"
#include "config/DynamicConfiguration.h"
#include "engine/base/Text.h"
#include "localization/ContentProviders.h"
#include "localization/HindiProcessor.h"
#include "localization/LegacyLocales.h"
#include "localization/LocalizationConfiguration.h"
#include "tests/support/EngineTest.h"

class LocaleTest : public EngineTest {
protected:
    LocaleTest() { RegisterGame(); }
};

TEST_F(LocaleTest, TagsAreReadLeniently) {
    const std::pair<const char*, const char*> cases[] = {{"en", "en"},
                                                         {"EN", "en"},
                                                         {"zh-hans", "zh-Hans"},
                                                         {"ZH-HANT-tw", "zh-Hant-TW"},
                                                         {"es-419", "es-419"},
                                                         {"en-US-POSIX", "en-US"},
                                                         {"fr-CA-Latn", "fr-Latn-CA"},
                                                         {"sr-Latn-Cyrl-RS", "sr-Latn-RS"},
                                                         {"en-GB-US", "en-GB"},
                                                         {"en_US", "none"},
                                                         {"xx", "none"},
                                                         {"", "none"},
                                                         {"iw", "none"},
                                                         {"eng", "none"}};
    for (const auto& [tag, id] : cases) {
        const auto locale = Locale::Parse(tag);
        EXPECT_EQ(locale ? locale->ID() : "none", id) << tag;
    }
    EXPECT_EQ(Locale::Parse("fr")->GetLanguage().Alpha3T, "FRA") << "the parts are completed from the lists";
    EXPECT_EQ(Locale::Parse("es-419")->GetRegion().Name, "Latin America and the Caribbean");
}

// Without the lists a language still has its texts.
TEST_F(LocaleTest, MissingListsLeaveTheCodes) {
    for (const char* list : {"ISO-639", "ISO-3166", "ISO-15924", "UN-M49"})
        WriteContent(std::string("Configs/Localization/") + list + ".json", "{\"Items\": []}");
    EXPECT_EQ(Locale::Parse("zh-hant-tw")->ID(), "zh-Hant-TW");
}

TEST_F(LocaleTest, FallbacksFollowTheMapThenTheLocalesOwnParts) {
    const struct {
        const char* maps;
        const char* locale;
        const char* chain;
    } cases[] = {
        {R"("LocaleFallbacks": {"fr-CA": "fr"}, "CustomFallbacks": {"es-419": "es"})", "fr-CA", "fr-CA fr"},
        {R"("LocaleFallbacks": {"fr-CA": "fr"}, "CustomFallbacks": {"es-419": "es"})", "zh-Hant-TW",
         "zh-Hant-TW zh-Hant zh-TW zh"},
        {R"("LocaleFallbacks": {"fr-CA": "fr"}, "CustomFallbacks": {"es-419": "es"})", "es-419", "es-419 es"},
        {R"("LocaleFallbacks": {"fr-ca": "fr"})", "fr-CA", "fr-CA fr"},
        {R"("LocaleFallbacks": {"en": "en"})", "en", "en"},
        {R"("LocaleFallbacks": {"pt-BR": "pt-PT", "pt-PT": "pt-BR"})", "pt-BR", "pt-BR pt-PT pt"},
        {R"("LocaleFallbacks": {}, "CustomFallbacks": {"fr": "en", "en": "fr"})", "fr-CA", "fr-CA fr en"},
        {R"("Other": 1)", "fr-CA", "fr-CA"},
    };
    for (const auto& one : cases) {
        auto configuration = DynamicConfiguration::Create<LocalizationConfiguration>();
        configuration->LoadFromJsonString(std::string(R"({"DefaultLocale": "en", "SupportedLocales": ["en"], )") +
                                          one.maps + "}");
        std::string chain;
        for (const Locale& locale : configuration->GetFallbacks(*Locale::Parse(one.locale)))
            chain += (chain.empty() ? "" : " ") + locale.ID();
        EXPECT_EQ(chain, one.chain) << one.maps;
    }
}

TEST_F(LocaleTest, OldNamesAndFoldersOfLanguages) {
    const std::pair<const char*, const char*> names[] = {
        {"ES_LA", "es-419"}, {"FR_CA", "fr-CA"},   {"ZH_HANS", "zh-Hans"}, {"ZH_HANT", "zh-Hant"},
        {"EN", "en"},        {"pt_BR_x", "pt-BR"}, {" ", "none"}};
    for (const auto& [old, tag] : names)
        EXPECT_EQ(LegacyLocaleUtility::GetProperLanguageString(old).value_or("none"), tag);
    for (const char* old : {"EN", "ES_LA", "ZH_HANS"})
        EXPECT_TRUE(LegacyLocaleUtility::IsLegacyLanguageCode(old));
    for (const char* tag : {"en", "fr-CA", ""})
        EXPECT_FALSE(LegacyLocaleUtility::IsLegacyLanguageCode(tag));

    const std::pair<const char*, const char*> folders[] = {
        {"es-419", "ES_LA"}, {"zh-Hans-CN", "ZH"}, {"zh-Hant", "ZH_HANT"}, {"pt-BR", "PT_BR"}};
    for (const auto& [tag, folder] : folders)
        EXPECT_EQ(XmlContentProvider::GetZuvekLocaleID(*Locale::Parse(tag)), folder);
}

// In the order of the typewriter's keys, so that a reader of its layout can check them.
TEST(HindiProcessorTest, LettersGoWhereTheTypewriterPutsThem) {
    const std::pair<const char*, const char*> cases[] = {
        {"{0} कि", "{0} fd"}, // the short i comes first
        {"कर्म", "deZ"},       // the r goes to the end
        {"स्थिति", "fLFkfr"},  // before the whole cluster
        {"'क' 'क'", "^d* ^d*"}, {"\u0958", "d"},
    };
    for (const auto& [text, keys] : cases) {
        std::string typed;
        for (char32_t character : Engine::Text::ToCodePoints(HindiProcessor::Process(text)))
            Engine::Text::AppendCodePoint(typed, character >= 0xD000 ? character - 0xD000 : character);
        EXPECT_EQ(typed, keys) << text;
    }
}

TEST(HindiProcessorTest, PlainWordsComeBackWithTheirPlaceholders) {
    const std::string text = "दो {0} सेब।";
    ASSERT_NE(HindiProcessor::Process(text), text);
    EXPECT_EQ(HindiProcessor::Revert(HindiProcessor::Process(text)), text);
}
