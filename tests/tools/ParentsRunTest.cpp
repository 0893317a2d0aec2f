/*
 * Plays the real game by scripts through the parents' settings, the age gate, the links and the
 * advertisements, and judges it by exit code, printed events and recorded sound. Play writes the
 * script, runs the game and returns its result; PlayWithoutSockets does the same under a kernel
 * filter that kills a program asking for an internet socket. The runs of one test share a data
 * folder, so a later run sees what an earlier one has saved. Most script commands are checks
 * themselves: a wait that isn't fulfilled makes the run fail.
 */
#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <cstddef>
#include <filesystem>
#include <future>
#include <gtest/gtest.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/prctl.h>
#include <sys/socket.h>
#include <sys/syscall.h>

using namespace Engine;

namespace {

// From now on the kernel ends whatever this thread starts as soon as that asks for an internet socket.
bool ForbidTheInternet() {
    // The last two numbers of a jump say how many rules to skip if the comparison holds or fails.
    // A call other than socket skips 4 and lands on ALLOW. For socket, the first argument is
    // loaded: AF_INET skips 1 to reach KILL, AF_INET6 goes straight on to it, and anything else,
    // such as a local socket, skips 1 to ALLOW. Adding or removing a rule means recounting these
    // jumps.
    sock_filter rules[] = {
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, nr)),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, SYS_socket, 0, 4),
        BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, args[0])),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, AF_INET, 1, 0),
        BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, AF_INET6, 0, 1),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_KILL_PROCESS),
        BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW),
    };
    const sock_fprog program = {std::size(rules), rules};
    // The order matters: without PR_SET_NO_NEW_PRIVS the kernel refuses the filter to an ordinary
    // user. Child processes inherit the filter, also across exec, which is how it reaches the
    // game.
    return prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0 && prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program) == 0;
}

// The real game, again and again on one player's data.
class ParentsRun : public testing::Test {
protected:
    // The scripts include "parts/...", which is looked up beside run.txt, so the parts are copied
    // there.
    ParentsRun() { std::filesystem::copy("tests/scripts/parts", m_Folder / "parts"); }
    // Each call overwrites run.txt but keeps the data folder. The limit ends a script that waits
    // in vain, and the fixed step and seed make runs repeatable.
    ProgramResult Play(const std::string& options, const std::string& script) const {
        Files::Write(m_Folder / "run.txt", "limit 200\n" + script);
        return RunProgram("tavrin", "--headless --undrawn --size 512x384 --step 1/30 --seed 1 --data " +
                                        m_Folder / "data" + " --script " + m_Folder / "run.txt " + options + " 2>&1");
    }
    ProgramResult PlayWithoutSockets(const std::string& options, const std::string& script) const {
        // A thread can't take off such a filter again. A thread of its own carries it and ends
        // with this call, so the test's own thread stays free to start other programs;
        // std::launch::async makes sure that there is a new thread.
        return std::async(std::launch::async,
                          [&] {
                              // The exit code -1 makes a run count as failed if the filter
                              // couldn't be set, instead of passing unfiltered.
                              return ForbidTheInternet() ? Play(options, script)
                                                         : ProgramResult{-1, "The kernel has no filters."};
                          })
            .get();
    }
    static bool Has(const ProgramResult& run, const char* words) { return run.output.find(words) != std::string::npos; }

    TemporaryFolder m_Folder;
};

} // namespace

TEST_F(ParentsRun, OnlineAsItShipsItSendsNoByteAndRemembersTheParentsChoices) {
    // The folder "run" is named after the script run.txt, and its files take the place of the
    // game's own content.
    Files::Write(m_Folder / "run/Configs/ValidatedTime.json", R"({"RefreshInterval": 2})"); // the clock asks often
    const ProgramResult first = PlayWithoutSockets("--internet yes", R"(wait for view = LEGAL_PROMPT
        tap text "Privacy policy"
        include parts/gate.txt
        wait for text "Your child’s privacy"
        key back
        tap Next
        include parts/settings.txt
        tap Rows/Music
        tap Rows/Effects
        tap Rows/Voice
        tap Language/Header
        wait 0.5
        scroll List by 4
        tap text "Deutsch"
        tap Home
        wait 3
        check no errors)");
    ASSERT_EQ(first.exitCode, 0) << first.output;

    // The second run starts with the data of the first. The German heading shows that the language
    // was kept, and the recording shows whether music, effects and voice are still off.
    const ProgramResult second = PlayWithoutSockets("--internet yes --scene MainMenu --sound " + m_Folder / "heard.wav",
                                                    "wait 3\ninclude parts/settings.txt\ncheck text \"Einstellungen\"");
    EXPECT_EQ(second.exitCode, 0) << second.output;
    const std::string heard = Files::Read(m_Folder / "heard.wav").value_or("");
    // The beginning is skipped because a sound file's header isn't made of zeros.
    constexpr size_t Header = 100;
    // An empty or very short recording would also contain no sound, so its length is checked
    // before the silence.
    EXPECT_GT(heard.size(), 100'000u);
    EXPECT_EQ(heard.find_first_not_of('\0', Header), std::string::npos);

    const std::string visit = "with --scene MainMenu\nwait for view = MAIN_MENU\nwait 1";
    // Given an address, the game does ask for an internet socket and is ended. So the runs above
    // succeeded because they asked for none, not because the filter lets everything pass.
    EXPECT_NE(PlayWithoutSockets("--internet http://127.0.0.1:9/", visit).exitCode, 0); // the filter does bite
}

TEST_F(ParentsRun, OnlyASignedAnswerTakesTheGateAway) {
    // This answer of the configuration service would switch the age gate off. Both runs below
    // receive it; they differ in the signature.
    Files::Write(m_Folder / "run/services/configurations/ZuvekUI.json",
                 R"({"ButtonEffects": {"Privacy": {"UseAgeGate": false}}})");
    const std::string toPrivacy = "include parts/settings.txt\nwait 2\nscroll List by 4\ntap Privacy\n";
    // With a spoilt signature the answer must be ignored, so tapping Privacy still leads to the
    // gate.
    const ProgramResult forged = Play("--services --scene MainMenu",
                                      "services configurations=signature\n" + toPrivacy + "wait for view = AGE_GATE");
    EXPECT_EQ(forged.exitCode, 0) << forged.output;
    // With the proper signature the same taps must lead to the text itself, without a gate in
    // between.
    const ProgramResult sound =
        Play("--services --scene MainMenu", toPrivacy + "wait for text \"Your child’s privacy\"");
    EXPECT_EQ(sound.exitCode, 0) << sound.output;
}

TEST_F(ParentsRun, AnAdsFilmIsSilentOnceTheMusicIsOff) {
    Files::Write(m_Folder / "own/services/ads/interstitial.json",
                 R"({"film": "ads/media/SampleAd.mp4", "sound": "ads/media/SampleAd.mp3"})");
    const ProgramResult run =
        Play("--services --scene IntroFilm --content " + m_Folder / "own" + " --sound " + m_Folder / "heard.wav",
             R"(wait for view = DIALOG_PROMPT
        tap Buttons/Yes
        wait for text "Advertisement"
        tap text "Close"
        include parts/settings.txt
        tap Rows/Music
        tap Home
        include parts/leave-a-recipe.txt
        include parts/ad-is-shown.txt)");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    const std::string heard = Files::Read(m_Folder / "heard.wav").value();
    // The script ends with the film, so the end of the recording belongs to it. Earlier parts may
    // contain music from before it was turned off and are left out.
    EXPECT_EQ(heard.find_first_not_of('\0', heard.size() - 80000), heard.npos) << "the film's first second";
}

TEST_F(ParentsRun, WithTheServicesEveryRowLeadsSomewhereAfterOneGate) {
    // The script passes the gate after each row or link that leads out of the game. With --events
    // the game prints its telemetry, which the checks below search.
    const ProgramResult run = Play("--services --events --scene MainMenu", R"(include parts/settings.txt
        wait for object Rows/Ads
        scroll List by 30
        tap Rows/Ads
        tap Rows/MoreGames
        include parts/gate.txt
        wait for text "About these games"
        key back
        tap Rows/Rate
        include parts/gate.txt
        tap Social/Header
        wait 1
        scroll List by 30
        tap Content/Website
        include parts/gate.txt
        tap Content/Facebook
        include parts/gate.txt
        tap Content/YouTube
        include parts/gate.txt
        tap Home
        wait for view = MAIN_MENU
        check no errors)");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    EXPECT_TRUE(Has(run, "ParentsCornerButton_Tapped")) << "the button's observers hear of its tap";
    // The pages are told apart by what follows the question mark, so each link must have opened
    // its own page, not merely some page.
    for (const char* page : {"?id=com.zuvek.tavrinfair", "?from=website", "?from=facebook", "?from=youtube"})
        EXPECT_TRUE(Has(run, (std::string("/store/index.html") + page).c_str())) << page << run.output;
}

TEST_F(ParentsRun, AToddlerShutInWithAllTheLinksOpensNone) {
    // This flow has two views and a single action, which leads to the settings, so the toddler
    // can't leave them and spends its whole time among the links.
    Files::Write(m_Folder / "run/XML/Flow/Parents.xml",
                 R"(<flow><view key="SETTINGS" name="Settings"/><view key="LEGAL" name="Legal"/>
        <action key="GO_TO_SETTINGS" view="SETTINGS" popup="true"/></flow>)");
    const ProgramResult run = Play("--services --scene MainMenu --events --toddler 30",
                                   "include parts/settings.txt\nwait for object Social\nscroll List by 30\nwait 1");
    // Not finding home is the wanted outcome here, so the exit code isn't checked.
    EXPECT_TRUE(Has(run, "found no way home")) << run.output;
    EXPECT_TRUE(Has(run, "location=SETTINGS")) << run.output; // it did meet the gate
    EXPECT_FALSE(Has(run, "index.html") || Has(run, "MainMenu_PrivacyPolicy")) << run.output;
}

TEST_F(ParentsRun, AToddlerOnTheFairWithTheServicesOpensNothingWithoutPassingTheGate) {
    // The script touches the gate and leaves it by the back key, so there is an AgeGate event even
    // if the toddler never finds it.
    const ProgramResult run =
        Play("--services --scene MainMenu --events --toddler 30",
             "tap Container/MoreApps\nwait for no gateKey = None\nkey back\nwait for touchable Container/MoreApps");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    EXPECT_TRUE(Has(run, "AgeGate  result=")) << run.output;
    // Only what comes before the first passed gate counts. If no gate is passed, find returns npos
    // and substr keeps the whole output.
    const std::string unpassed = run.output.substr(0, run.output.find("AgeGate  result=SUCCESS"));
    for (const char* opening : {"A browser would open", "MoreApps.PageView", "MainMenu_PrivacyPolicy"})
        EXPECT_EQ(unpassed.find(opening), std::string::npos) << run.output;
}
