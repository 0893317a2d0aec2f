#include "RegisterGame.h"
#include "engine/phone/Links.h"
#include "native/links/DeepLinkHandler.h"
#include "native/links/DeepLinkManager.h"
#include "tests/support/EngineTest.h"

using namespace Engine;

namespace {

std::string s_Handled;

void Open(int count, const std::string& colour) {
    s_Handled = Text::Format("{0} {1}", count, colour);
}
void OpenAnything(std::string path) {
    s_Handled = "all: " + path;
}
void Never(int, int) {
    s_Handled = "never";
}

using DeepLinkTest = EngineTest;

TEST_F(DeepLinkTest, ALinkFindsItsHandlerOrIsRefusedWithTheReason) {
    RegisterGame();
    DeepLinkHandler::Register(DeepLinkAttribute("app://open"), "Test:Open", &Open);
    DeepLinkHandler::Register(DeepLinkAttribute("app://open"), "Test:Never", &Never);
    DeepLinkHandler::Register(DeepLinkAttribute("app://all", true), "Test:OpenAnything", &OpenAnything);
    DeepLinkHandler::Register(DeepLinkAttribute("app://all"), "Test:Never", &Never);
    EXPECT_EQ(TakeProblems().size(), 2u);

    SetOpeningLink("app://open/1/first");
    DeepLinkManager::PrewarmInstance();
    Step(2);
    EXPECT_EQ(s_Handled, "1 first");

    const struct {
        const char *link, *handled, *reason;
    } cases[] = {{" APP://Open/12//dark%20red?x=1 ", "12 dark red", ""},
                 {R"({"url": "app://open/12/red"})", "12 red", ""},
                 {"app://all/12/red", "all: 12/red", ""},
                 {R"({"link": "app://open/12/red"})", "", "Invalid Uri Format"},
                 {"app://open/12", "", "takes 1 parameters"},
                 {"app://open/x/red", "", "do not match"},
                 {"app://open/12/dark red", "", "malformed"},
                 {"web://open/12/red", "", "unexpected scheme"},
                 {"app://close", "", "unexpected host"}};
    for (const auto& [link, handled, reason] : cases) {
        s_Handled.clear();
        SendLink(link);
        Step(2);
        const auto problems = TakeProblems();
        EXPECT_EQ(s_Handled, handled) << link;
        ASSERT_EQ(problems.empty(), *reason == 0) << link;
        if (*reason) EXPECT_NE(problems.back().find(reason), std::string::npos) << problems.back();
    }
}

} // namespace
