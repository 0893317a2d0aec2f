/*
 * Loads JSON texts into a small configuration and checks the price it reads and how often it tells
 * of an update. The fixture registers the class and makes one object, which then takes the rows of
 * a table one after another, so in the update test a row depends on those before it. Further tests
 * check that cached server content stays in its folder, that the manager hands out a list member
 * as it is, and that registered configurations have a module version.
 */
#include "config/DynamicConfiguration.h"
#include "config/ConfigurationManager.h"
#include "config/FilterableConfiguration.h"
#include "config/server/DataServerClient.h"
#include "core/extensions/HashtableExtensions.h"
#include "engine/data/Describe.h"
#include "engine/platform/DateTime.h"
#include "save/SaveManager.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace Engine;

namespace {

class BoothConfiguration : public FilterableConfiguration {
public:
    std::string Key() const override { return "Booth"; }
    int Price = 0;
    int Updates = 0;

protected:
    void OnEnabled() override {
        FilterableConfiguration::OnEnabled();
        // The count comes from the event and not from LoadFromJsonFile, so a reading that raises
        // halfway leaves it as it was.
        Updated.Add(this, &BoothConfiguration::Count);
    }
    void LoadFromJsonFile(const JSONFile& json) override {
        // The fallback of 1 differs from the initial 0 and from the prices in the tables below, so
        // a lost Price can't pass unnoticed.
        Price = HashtableExtensions::GetValue<int>(json.Values(), "Price", 1);
    }

private:
    void Count(DynamicConfiguration*) { ++Updates; }
};

class DynamicConfigurationTest : public testing::Test {
protected:
    DynamicConfigurationTest() {
        ClassRegistry().Add<BoothConfiguration>("BoothConfiguration");
        m_Booth = DynamicConfiguration::Create<BoothConfiguration>();
    }
    // Members are destroyed in reverse order: first the hold on the configuration, then the run,
    // and the folder last.
    TemporaryFolder m_Folder;
    GameRun m_Run;
    std::shared_ptr<BoothConfiguration> m_Booth;
};

} // namespace

// Price alone can't show a change, so the updates are counted too. A ":hash" member is ignored at
// the top and inside a list, and so is the order of members, but 1 turning into "1" is a change. A
// text that is empty or holds no object leaves price and count alone.
TEST_F(DynamicConfigurationTest, OnlyAChangeIsTold) {
    const struct {
        const char* json;
        int price, updates;
    } steps[] = {
        {"{\"Price\":2, \":hash\":\"a\"}", 2, 1},
        {"{\":hash\":\"b\", \"Price\":2}", 2, 1},
        {"{\"Price\":2, \"List\":[{\"x\":1, \":hash\":\"c\"}]}", 2, 2},
        {"{\"Price\":2, \"List\":[{\"x\":1}]}", 2, 2},
        {"{\"Price\":2, \"List\":[{\"x\":\"1\"}]}", 2, 3},
        {"[1]", 2, 3},
        {"", 2, 3},
        {"{\"Price\":{\"wrong\":\"shape\"}}", 2, 3}, // its reader raises: the old content stays
        {"{\"Price\":3}", 3, 4},
    };
    for (const auto& step : steps) {
        m_Booth->LoadFromJsonString(step.json);
        EXPECT_EQ(m_Booth->Price, step.price) << step.json;
        EXPECT_EQ(m_Booth->Updates, step.updates) << step.json;
    }
}

TEST_F(DynamicConfigurationTest, FiltersReplaceValuesInTheOrderOfTheirPriorities) {
    // The SaveManagerFilter rows compare with this 4: expecting 4 applies the override, expecting
    // 3 doesn't.
    SaveManager::Instance().Save("Booths", 4);
    const std::string met = "{\"Countries\":[\"*\"], \"Overrides\":{\"Price\":10}}";
    const std::string now = "{\"Overrides\":{\"Price\":20}}";
    // The first of January of the running year has already begun, so as a StartTime it lets the
    // override through and as an EndTime it shuts it out.
    const std::string year = DateTime::Utc().Format("yyyy");
    const struct {
        std::string filters;
        int price;
    } cases[] = {
        {"{}", 2},
        {"{\"RegionFilter\":{\"Priority\":1, \"Content\":[" + met + "]}}", 10},
        {"{\"RegionFilter\":{\"Priority\":1, \"Content\":[" + met +
             "]}, \"DateTimeFilter\":{\"Priority\":2, \"Content\":[" + now + "]}}",
         20},
        {"{\"RegionFilter\":{\"Priority\":1, \"Content\":[" + met +
             "]}, \"DateTimeFilter\":{\"Priority\":1, \"Content\":[" + now + "]}}",
         10},
        {"{\"DateTimeFilter\":[" + now + "], \"RegionFilter\":{\"Priority\":1, \"Content\":[" + met + "]}}", 10},
        {"{\"RegionFilter\":[{\"Countries\":[\"CA\"], \"Overrides\":{\"Price\":10}}]}", 2},
        {"{\"DateTimeFilter\":[{\"StartTime\":\"01/01/" + year + " 00:00:00\", \"Overrides\":{\"Price\":5}}]}", 5},
        {"{\"DateTimeFilter\":[{\"EndTime\":\"01/01/" + year + " 00:00:00\", \"Overrides\":{\"Price\":5}}]}", 2},
        {"{\"OSVersionFilter\":[{\"GreaterThanOrEqual\":\"8\", \"Overrides\":{\"Price\":5}}]}", 5},
        {"{\"OSVersionFilter\":[{\"LessThan\":\"8\", \"Overrides\":{\"Price\":5}}]}", 2},
        {"{\"SaveManagerFilter\":[{\"AllKeyValuePairs\":[{\"Key\":\"Booths\", \"ExpectedValue\":4}], "
         "\"Overrides\":{\"Price\":5}}]}",
         5},
        {"{\"SaveManagerFilter\":[{\"AnyKeyValuePairs\":[{\"Key\":\"Booths\", \"ExpectedValue\":3}], "
         "\"Overrides\":{\"Price\":5}}]}",
         2},
        {"{\"SaveManagerFilter\":[{\"Overrides\":{\"Price\":5}}]}", 2},
        {"{\"NoSuchFilter\":[" + now + "], \"RegionFilter\":[" + met + "]}", 10},
    };
    for (const auto& row : cases) {
        // The price starts from 2 again in each row, so a 2 means that no override was applied. Of
        // two that match, the one with the higher priority wins: 10 at priority 1 and 20 at
        // priority 2 give 20. A bare list without a priority loses to priority 1.
        m_Booth->LoadFromJsonString("{\"Price\":2, \"Filters\":" + row.filters + "}");
        EXPECT_EQ(m_Booth->Price, row.price) << row.filters;
    }
}

TEST(DataServerClientCache, NothingThatTheServerNamesLeadsOutOfIt) {
    TemporaryFolder folder;
    GameRun run;
    DataServerClientLocale locale;
    DataServerClientCache cache(folder / "cache", locale);
    locale.SetCountryCode("..");
    locale.SetRegionCode("../../x/y");
    for (const char* key : {"../../../../escaped", "..", "/etc/x", "a.b"}) {
        cache.Write(key, "content");
        EXPECT_EQ(cache.Read(key), "content") << key;
        // The slash after "cache" matters: without it, a neighbouring folder whose name merely
        // begins with "cache" would pass.
        EXPECT_TRUE(cache.GetFilePath(key).starts_with(folder / "cache/")) << key;
        EXPECT_EQ(cache.GetFilePath(key).find("/../"), std::string::npos) << key;
    }
}

TEST_F(DynamicConfigurationTest, AMemberOfAnyKindCanBeReadAsItIs) {
    ConfigurationManager& manager = ConfigurationManager::Instance();
    manager.Initialize();
    manager.UpdateCustomFile(R"({"Toppings": [1, 2]})");
    // The list comes back as a List inside the Value, and the fallback is used for the missing
    // name alone.
    EXPECT_EQ(manager.GetObjectValue("Toppings", {}).Get<List>()->size(), 2u);
    EXPECT_EQ(manager.GetObjectValue("Missing", 7), Value(7));
}

TEST_F(DynamicConfigurationTest, EveryConfigurationOfTheGameHasItsModulesRecord) {
    for (const ClassInfo* type : ClassRegistry::GetAll())
        if (type->CanBeMade() && type->DerivesFrom(ClassOf<SwrveDynamicConfiguration>()))
            EXPECT_NE(Metadata::GetModuleVersion(*type), "") << type->GetName();
}
