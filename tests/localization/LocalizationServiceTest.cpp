#include "localization/LocalizationService.h"
#include "RegisterGame.h"
#include "core/singletons/CoreServices.h"
#include "engine/graphics/text/Font.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/phone/SystemInfo.h"
#include "localization/LegacyLocales.h"
#include "localization/LocalizationModule.h"
#include "save/SaveManager.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

class LocalizationServiceTest : TemporaryFolder, public EngineTest {
protected:
    LocalizationServiceTest() {
        RegisterGame();
        SaveManager::PrewarmInstance();
        Configure("fr", R"("fr-CA": "fr", "fr": "en")");
    }

    void Configure(const std::string& more, const std::string& fallbacks) {
        WriteContent("Configs/Localization.json",
                     R"({"DefaultLocale": "en", "SupportedLocales": ["en", "fr-CA", "ja", ")" + more +
                         R"("], "LocaleFallbacks": {)" + fallbacks + "}}");
    }
    void WriteXml(const std::string& path, const std::string& key, const std::string& text) {
        WriteContent("XML/LocalizedStrings/" + path + ".xml",
                     "<A><LocalizedString><Key>" + key + "</Key><Value>" + text + "</Value></LocalizedString></A>");
    }
    std::shared_ptr<LocalizationService> Start(const char* deviceLanguage) {
        Engine::SystemInfo::UseDevice("", deviceLanguage);
        auto service = std::make_shared<LocalizationService>(std::vector<LocalizedFont>());
        CoreServices::Set<ILocalizationService>(service);
        return service;
    }
    static std::string IdOf(const LocalizationService& service) {
        return service.GetLocale() ? service.GetLocale()->ID() : "none";
    }
};

// Files of the folders, then "strings", then what the server sent: each time the nearest language wins.
TEST_F(LocalizationServiceTest, LaterAndNearerTextsWin) {
    WriteXml("EN/Menu", "A", "en file");
    WriteXml("FR/Menu", "A", "fr file");
    WriteContent("Configs/Localization/fr/Menu.json", R"({"B": "fr json"})");
    WriteXml("FR/Other", "B", "fr xml");
    WriteXml("EN/strings", "C", "en strings");
    WriteXml("FR_CA/Menu", "C", "fr-CA file");
    WriteXml("FR_CA/strings", "D", "fr-CA strings");
    WriteContent("Configs/Localization/en/strings.json", R"({"D": "en json strings", "E": "en json strings"})");
    WriteXml("EN/Late", "G", "taken back");
    WriteContent("Configs/LocalizationOverrides.json",
                 R"({"fr": {"E": "fr override"}, "en": {"E": "en override", "G": null}})");
    const auto service = Start("fr-CA");
    ASSERT_EQ(IdOf(*service), "fr-CA");
    const std::pair<const char*, const char*> texts[] = {
        {"A", "fr file"},     {"B", "fr json"},   {"C", "en strings"}, {"D", "en json strings"},
        {"E", "fr override"}, {"F", "otherwise"}, {"G", "otherwise"}};
    for (const auto& [key, text] : texts)
        EXPECT_EQ(service->GetText(key, "otherwise"), text) << key;
}

TEST_F(LocalizationServiceTest, TheNearestLanguageThatTheGameSpeaks) {
    const std::pair<const char*, const char*> devices[] = {
        {"fr-BE", "fr"}, {"fr-CA", "fr-CA"}, {"it", "en"}, {"in-ID", "en"}};
    for (const auto& [device, chosen] : devices)
        EXPECT_EQ(IdOf(*Start(device)), chosen) << device;
    EXPECT_TRUE(TakeProblems().empty()) << "nobody asked for what isn't there";

    const auto service = Start("en");
    service->SetLocale(*Locale::Parse("fr-CH"));
    EXPECT_EQ(IdOf(*service), "fr");
    service->SetLocale(*Locale::Parse("de"));
    EXPECT_EQ(IdOf(*service), "fr") << "there is no way from German to any language of the game";
    EXPECT_EQ(TakeProblems().size(), 2u);
}

TEST_F(LocalizationServiceTest, TheChoiceStaysAfterARestart) {
    const auto service = Start("en");
    service->SetLocale(*Locale::Parse("fr"));
    service->SetPreferredLocale(*service->GetLocale());
    EXPECT_EQ(IdOf(*Start("en")), "fr");
    service->SetPreferredLocale(std::nullopt);
    EXPECT_EQ(IdOf(*Start("en")), "en");
}

TEST_F(LocalizationServiceTest, TheNextLanguageStandsInForABrokenFile) {
    WriteXml("EN/Menu", "PLAY", "Play");
    WriteXml("FR/Booths", "PIE", "Tarte");
    WriteContent("XML/LocalizedStrings/FR/Menu.xml", "<A><LocalizedString><Key>PLAY</Key>");
    const auto service = Start("fr");
    EXPECT_EQ(service->GetText("PLAY", ""), "Play");
    EXPECT_EQ(service->GetText("PIE", ""), "Tarte");
    const auto problems = TakeProblems();
    ASSERT_FALSE(problems.empty());
    EXPECT_NE(problems.back().find("FR/Menu"), std::string::npos);

    struct : Engine::Object {
        void Hear(const Locale&) { ++count; }
        int count = 0;
    } listener;
    service->LocaleUpdated().Add(&listener, &decltype(listener)::Hear);
    service->SetLocale(*service->GetLocale());
    EXPECT_EQ(listener.count, 1) << "listeners hear of the same language too";
    TakeProblems();
}

TEST_F(LocalizationServiceTest, MarksBecomeBreaksWhereWordsHaveNoBlanks) {
    WriteXml("JA/Menu", "PLAY", "あそ␠ぼう\\nね");
    WriteXml("EN/Menu", "PLAY", "A␠B");
    const auto service = Start("ja");
    EXPECT_EQ(service->GetText("PLAY", ""), "あそ\u200Bぼう\nね");
    EXPECT_EQ(service->GetText("NONE", "␠"), "␠");
    service->SetLocale(*Locale::Parse("en"));
    EXPECT_EQ(service->GetText("PLAY", ""), "A␠B");
}

TEST_F(LocalizationServiceTest, FontsAreReplacedAlongTheFallbacks) {
    for (const char* font : {"Round", "Title", "Hindi"})
        WriteContent(std::string("Test/") + font + ".asset", "<Font/>");
    WriteContent("Test/Settings.asset",
                 "<LocalizationSettings><fonts>"
                 "<Item font='Test/Hindi' offset='0 0 0' locales='hi'/>"
                 "<Item font='Test/Round' offset='0 0 0' scale='0' locales='FR' replacedFonts='Test/Title'/>"
                 "</fonts></LocalizationSettings>");
    const auto settings = Engine::Resources::Load<LocalizationSettings>("Test/Settings");
    ASSERT_TRUE(settings);
    const LocalizationService service(settings->Fonts());
    const auto title = Engine::Resources::Load<Engine::Font>("Test/Title");
    const auto find = [&](const char* locale, const Engine::Font* font) {
        const LocalizedFont* found = service.GetFont(*Locale::Parse(locale), font);
        return found ? found->Font()->GetPath() : "none";
    };
    EXPECT_EQ(find("fr-CA", title.get()), "Test/Round");
    EXPECT_EQ(find("fr-CA", nullptr), "none");
    EXPECT_EQ(find("hi", title.get()), "Test/Hindi");
    EXPECT_EQ(find("en", title.get()), "none");
    EXPECT_EQ(service.GetFont(*Locale::Parse("fr"), title.get())->Scale(), 1.0f);
}

TEST_F(LocalizationServiceTest, AnOpenScreenFollowsTheLanguage) {
    WriteXml("EN/Menu", "PLAY", "Play");
    WriteXml("FR/Menu", "PLAY", "Jouer");
    WriteContent("Scenes/Menu.scene", "<Object name='Menu'><Object name='Sign'><TextMesh/>"
                                      "<LocalizedText localizedKey='PLAY'/><LocalizedFontText/></Object></Object>");
    const auto service = Start("en");
    Engine::Scenes::Load("Menu", Engine::LoadMode::Additive);
    Step(2);
    const auto* sign = Engine::Scenes::FindObject("Sign")->GetComponent<Engine::TextMesh>();
    EXPECT_EQ(sign->GetText(), "Play");
    service->SetLocale(*Locale::Parse("fr"));
    EXPECT_EQ(sign->GetText(), "Jouer");
    service->SetLocale(*Locale::Parse("en"));
    EXPECT_EQ(sign->GetText(), "Play");
}

TEST_F(LocalizationServiceTest, AnOldSavedLanguageIsTakenOverOnce) {
    SaveManager& saves = SaveManager::Instance();
    const struct {
        int saved;
        bool isTakenOver;
        const char* language;
    } cases[] = {{14, true, "fr"}, {42, false, "en"}, {50, false, "en"}, {62, true, "en"}, {22, true, "ja"}};
    for (const auto& one : cases) {
        const auto service = Start("en");
        service->SetPreferredLocale(std::nullopt);
        service->SetLocale(*Locale::Parse("en"));
        saves.Save("LOCALIZATION_LANGUAGE", one.saved);
        EXPECT_EQ(LocaleUpdateInitializer::SetLocaleUponVersionUpdate(), one.isTakenOver) << one.saved;
        EXPECT_EQ(IdOf(*service), one.language) << one.saved;
        EXPECT_EQ(saves.ContainsKey("LOCALIZATION_LANGUAGE"), !one.isTakenOver) << one.saved;
        saves.Remove("LOCALIZATION_LANGUAGE");
    }
    EXPECT_FALSE(LocaleUpdateInitializer::SetLocaleUponVersionUpdate());
    TakeProblems();
}
