#include "RegisterGame.h"
#include "shell/start/AppInitializer.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

std::string s_Started;

// Ends at once, fails, waits until it is told to end, or fails when the next one starts.
class Module : public ModuleInitializer {
public:
    static void Describe(Class<Module>& type) {
        type.Base<ModuleInitializer>().Field("name", &Module::m_Name).Field("ends", &Module::m_Ends);
    }
    std::string m_Name, m_Ends = "well";

protected:
    void InitializeModule() override {
        s_Started += m_Name + " ";
        if (s_Late) std::exchange(s_Late, nullptr)->OnFailure();
        if (m_Ends == "badly later") s_Late = this;
        if (m_Ends == "well") OnSuccess();
        if (m_Ends == "badly") Fail("no flour");
    }
    bool IsModuleInitialized() const override { return true; }

private:
    static inline Module* s_Late = nullptr;
};

class Starter : public AppInitializer {
protected:
    void Quit() override { s_Started += "quit"; }
};

class Game : public GameInitializer {
protected:
    void InitializeGame() override { s_Started += "game"; }
};

class StartTest : public EngineTest {
protected:
    StartTest() {
        RegisterGame();
        ClassRegistry registry;
        registry.Add<Module>("Module");
        registry.Add<Game>("Game");
        registry.Add<Starter>("Starter");
        WriteContent("Initialization/GameInitializer.asset", "<Game/>");
    }
    std::string Start(const std::vector<std::string>& modules, int frames) {
        s_Started.clear();
        ++m_Count;
        std::string list;
        for (size_t i = 0; i < modules.size(); ++i) {
            const std::string path = Text::Format("Modules/{0}{1}", m_Count, i);
            WriteContent(path + ".asset", Text::Replaced(modules[i], "#", Text::From(m_Count)));
            list += (i ? ", " : "") + path;
        }
        WriteContent("Scenes/Begin.scene",
                     "<Object name='Begin'><Starter moduleInitializers='" + list + "'/></Object>");
        Scenes::Load("Begin", LoadMode::Single);
        Step(frames);
        return s_Started;
    }
    int m_Count = 0;
};

TEST_F(StartTest, OneModuleInEachFrameThenTheGame) {
    const std::vector<std::string> three = {"<Module name='a'/>", "<Module name='b'/>", "<Module name='c'/>"};
    EXPECT_EQ(Start(three, 2), "a b ");
    EXPECT_EQ(Start(three, 3), "a b c ");
    EXPECT_EQ(Start(three, 4), "a b c game");
    EXPECT_EQ(Start({}, 5), "game");
}

TEST_F(StartTest, OnlyTheLastModuleCanHalt) {
    struct Case {
        std::vector<std::string> modules;
        const char* started;
        size_t problems;
    };
    const Case cases[] = {
        {{"<Module name='a' ends='badly' haltOnFailure='true'/>", "<Module name='b'/>"}, "a b game", 1},
        {{"<Module name='a'/>", "<Module name='b' ends='badly' haltOnFailure='true'/>"}, "a b quit", 1},
        {{"<Module name='a' ends='badly later' haltOnFailure='true'/>", "<Module name='b'/>"}, "a b game", 0},
        {{"<Module name='a' ends='badly'/>"}, "a game", 1},
        {{"<Module name='a' ends='later'/>", "<Module name='b'/>"}, "a b game", 0},
        {{"<Module name='a' ends='later'/>"}, "a ", 0},
        {{"<Module name='a' ends='badly'/>", "<Module name='b' dependencies='Modules/#0'/>"}, "a game", 2},
    };
    for (const Case& one : cases) {
        EXPECT_EQ(Start(one.modules, 8), one.started) << one.modules[0];
        EXPECT_EQ(TakeProblems().size(), one.problems) << one.modules[0];
    }
}

} // namespace
