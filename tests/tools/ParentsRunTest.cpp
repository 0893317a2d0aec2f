#include "tests/support/Program.h"
#include "tests/support/TemporaryFolder.h"

#include <cstddef>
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
    return prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0 && prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program) == 0;
}

// The real game, again and again on one player's data.
class ParentsRun : public testing::Test {
protected:
    ParentsRun() { std::filesystem::copy(PARTS, m_Folder / "parts"); }
    ProgramResult Play(const std::string& options, const std::string& script) const {
        Files::Write(m_Folder / "run.txt", "limit 200\n" + script);
        return RunProgram("tavrin", "--headless --undrawn --size 512x384 --step 1/30 --seed 1 --data " +
                                        m_Folder / "data" + " --script " + m_Folder / "run.txt " + options + " 2>&1");
    }
    ProgramResult PlayWithoutSockets(const std::string& options, const std::string& script) const {
        return std::async(std::launch::async, [&] {
                   return ForbidTheInternet() ? Play(options, script) : ProgramResult{-1, "The kernel has no filters."};
               }).get();
    }
    static bool Has(const ProgramResult& run, const char* words) { return run.output.find(words) != std::string::npos; }

    TemporaryFolder m_Folder;
};

} // namespace

TEST_F(ParentsRun, OnlineAsItShipsItSendsNoByteAndRemembersTheParentsChoices) {
    const ProgramResult first = PlayWithoutSockets("--internet yes", R"(wait for view = LEGAL_PROMPT
        tap text "Privacy policy"
        include parts/gate.txt
        wait for text "Your child’s privacy"
        key back
        tap Next
        include parts/settings.txt
        tap Rows/Music
        tap Language/Header
        wait 0.5
        scroll List by 4
        tap text "Deutsch"
        tap Home
        limit 400
        wait 310 # the clock would ask its server now
        check no errors)");
    ASSERT_EQ(first.exitCode, 0) << first.output;

    const ProgramResult second = PlayWithoutSockets("--internet yes --events", R"(wait for view = TITLE
        include parts/settings.txt
        check text "Einstellungen")");
    EXPECT_EQ(second.exitCode, 0) << second.output;
    EXPECT_TRUE(Has(second, "MUSICPROBE")) << second.output;

    const std::string visit = "with --scene MainMenu\nwait for view = MAIN_MENU\nwait 1";
    EXPECT_EQ(PlayWithoutSockets("", visit).exitCode, 0);
    EXPECT_NE(PlayWithoutSockets("--internet http://127.0.0.1:9/", visit).exitCode, 0); // the filter does bite
}

TEST_F(ParentsRun, OnlyASignedAnswerTakesTheGateAway) {
    Files::Write(m_Folder / "run/services/configurations/ZuvekUI.json", R"({"ButtonEffects": {"Privacy": {"UseAgeGate": false}}})");
    const std::string toPrivacy = "include parts/settings.txt\nwait 2\nscroll List by 4\ntap Privacy\n";
    const ProgramResult forged = Play("--services --scene MainMenu", "services configurations=signature\n" + toPrivacy + "wait for view = AGE_GATE");
    EXPECT_EQ(forged.exitCode, 0) << forged.output;
    const ProgramResult sound = Play("--services --scene MainMenu", toPrivacy + "wait for text \"Your child’s privacy\"");
    EXPECT_EQ(sound.exitCode, 0) << sound.output;
}

TEST_F(ParentsRun, AToddlerAmongAllTheLinksOpensNone) {
    const ProgramResult run = Play("--services --scene MainMenu --events --toddler 40",
                                   "include parts/settings.txt\nwait for object Social\nscroll List by 30\nwait 1\nsay Alone now");
    ASSERT_EQ(run.exitCode, 0) << run.output;
    const ProgramResult alone{0, run.output.substr(run.output.find("Alone now"))};
    EXPECT_TRUE(Has(alone, "location=SETTINGS")) << alone.output; // it did try
    EXPECT_FALSE(Has(alone, "would open") || Has(alone, "MainMenu_PrivacyPolicy")) << alone.output;
}
