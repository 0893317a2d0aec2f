#include "shell/modules/ModuleInitializer.h"
#include "RegisterGame.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

class OvenSettings : public ModuleSettings {
public:
    static void Describe(Class<OvenSettings>& type) {
        type.Base<ModuleSettings>().Field("heat", &OvenSettings::m_Heat);
    }
    int m_Heat = 1;
};

class OvenInitializer : public ModuleInitializerOf<OvenSettings> {
public:
    int m_Starts = 0;
    int Heat() const { return m_Settings->m_Heat; }

protected:
    void InitializeModule() override {
        ++m_Starts;
        if (m_Settings->m_Heat > 5) Fail("Too hot.");
        OnSuccess();
    }
    bool IsModuleInitialized() const override { return true; }
};

class ModuleInitializerTest : public EngineTest {
protected:
    ModuleInitializerTest() {
        RegisterGame();
        ClassRegistry().Add<OvenSettings>("OvenSettings");
        ClassRegistry().Add<OvenInitializer>("OvenInitializer");
        WriteContent("Initialization/FrameworkSettings.asset",
                     "<FrameworkSettings><settings><Item ref=\"Oven\"/></settings></FrameworkSettings>");
        WriteContent("First.asset", "<OvenInitializer/>");
        WriteContent("Second.asset",
                     "<OvenInitializer><dependencies><Item ref=\"First\"/></dependencies></OvenInitializer>");
    }
    std::string StartSecond() {
        Resources::Load<OvenInitializer>("Second")->Initialize();
        const auto problems = TakeProblems();
        return problems.empty() ? "" : problems.back();
    }
};

} // namespace

TEST_F(ModuleInitializerTest, StartsOnceAfterWhatItNeeds) {
    WriteContent("Oven.asset", "<OvenSettings heat=\"4\"/>");
    EXPECT_NE(StartSecond().find("OvenInitializer: Uninitialized dependencies (OvenInitializer)."), std::string::npos);
    const auto first = Resources::Load<OvenInitializer>("First");
    first->Initialize();
    first->Initialize();
    EXPECT_EQ(first->m_Starts, 1);
    EXPECT_EQ(first->Heat(), 4) << "its settings stand in FrameworkSettings";
    EXPECT_EQ(StartSecond(), "");
    EXPECT_TRUE(Resources::Load<OvenInitializer>("Second")->IsInitialized());
}

TEST_F(ModuleInitializerTest, ReportsAFailureInsteadOfRaisingIt) {
    WriteContent("Oven.asset", "<OvenSettings heat='9'/>");
    for (const auto& [isEnabled, reason] : {std::pair(true, "Too hot."), {false, "Module is disabled."}}) {
        FrameworkSettings::Instance()->Get<OvenSettings>()->SetEnabled(isEnabled);
        static int s_Failures;
        s_Failures = 0;
        const auto module = Asset::Make<OvenInitializer>();
        module->Failed.Add(Callback<ScriptableInitializer*>(+[](ScriptableInitializer*) { ++s_Failures; }));
        module->Initialize();
        EXPECT_EQ(s_Failures, 1);
        EXPECT_FALSE(module->IsInitialized());
        EXPECT_NE(TakeProblems().at(0).find(reason), std::string::npos);
    }
}
