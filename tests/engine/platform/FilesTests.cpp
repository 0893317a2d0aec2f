#include "engine/base/Log.h"
#include "engine/base/Threads.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "tests/support/TemporaryFolder.h"

#include <cstdlib>
#include <gtest/gtest.h>
#include <pwd.h>
#include <unistd.h>

using namespace Engine;

TEST(Files, PathsNeverLeaveTheirFolder) {
    const struct {
        const char* path;
        const char* joined;
    } cases[] = {
        {"Slush//Cup", "/a/Slush/Cup"}, {"./x/", "/a/x"},          {"", "/a"}, {"..", nullptr}, {"x/../../y", nullptr},
        {"/etc/passwd", nullptr},       {"..x/y..", "/a/..x/y.."},
    };
    for (const auto& row : cases) {
        const auto joined = Files::Join("/a/", row.path);
        EXPECT_EQ(joined.value_or("refused"), row.joined ? row.joined : "refused") << row.path;
    }
    EXPECT_EQ(Files::AsFileName("../x y"), "..%2Fx%20y");
    EXPECT_EQ(Files::AsFileName(".."), "%2E%2E");
    EXPECT_EQ(Files::AsFileName("en_CA.1"), "en_CA.1");
}

TEST(Folders, APlayerWithoutVariablesStillHasAHome) {
    const char* names[] = {"HOME", "XDG_DATA_HOME"};
    std::optional<std::string> values[2];
    for (int i = 0; i < 2; ++i) {
        if (const char* value = std::getenv(names[i])) values[i] = value;
        unsetenv(names[i]);
    }
    EXPECT_EQ(Folders::Data(), std::string(getpwuid(getuid())->pw_dir) + "/.local/share/" + Folders::GetGame());
    for (int i = 0; i < 2; ++i)
        if (values[i]) setenv(names[i], values[i]->c_str(), 1);
}

TEST(Files, AnyFailureWhileWritingLeavesTheOldContentOrTheNew) {
    TemporaryFolder folder;
    const std::string path = folder / "deep/save";
    ASSERT_TRUE(Files::Write(path, "old"));
    Files::FailChanges();
    ASSERT_TRUE(Files::Write(path, "old"));
    const int changes = Files::FailChanges();
    ASSERT_GE(changes, 4);
    for (const int howMany : {1, 100}) { // a fault that passes, and the end of the process
        for (int first = 0; first < changes; ++first) {
            ASSERT_TRUE(Files::Write(path, "old"));
            Files::FailChanges(first, howMany);
            const bool wasWritten = Files::Write(path, "the new content");
            Files::FailChanges();
            const std::string content = Files::Read(path).value_or("nothing");
            EXPECT_TRUE(content == "old" || content == "the new content") << content;
            EXPECT_FALSE(wasWritten) << "a failure was reported as success";
        }
    }
}

TEST(Preferences, KeepValuesAndTypesOverARestart) {
    TemporaryFolder folder;
    const std::string oddText("a\"b\\\n\0c = /é", 13);
    Preferences::SetInt("https://x/y.png?a=b.LastRequestTime", -7);
    Preferences::SetFloat("volume", 0.1f);
    Preferences::SetText("odd \"key\"\n", oddText);
    Preferences::SetInt("gone", 1);
    Preferences::Delete("gone");
    ASSERT_TRUE(Preferences::Save());
    Preferences::SetInt("written at the end", 5);
    ForgetStatics();

    EXPECT_EQ(Preferences::GetInt("https://x/y.png?a=b.LastRequestTime"), -7);
    EXPECT_EQ(Preferences::GetFloat("volume"), 0.1f);
    EXPECT_EQ(Preferences::GetText("odd \"key\"\n"), oddText);
    EXPECT_EQ(Preferences::GetInt("written at the end"), 5);
    EXPECT_FALSE(Preferences::Has("gone"));
    EXPECT_EQ(Preferences::GetInt("volume", 3), 3) << "another type reads as the fallback";
    EXPECT_EQ(Preferences::GetText("volume", "none"), "none");
    EXPECT_EQ(Preferences::TypeOf("volume"), Preferences::Type::Float);
}

TEST(Preferences, ADamagedLineLosesNothingElse) {
    TemporaryFolder folder;
    const std::string path = folder / "preferences";
    ASSERT_TRUE(Files::Write(path, "int \"a\" 1\ntext \"b\" \"no end\nint \"c\" 3\n"));
    EXPECT_EQ(Preferences::GetInt("a") + Preferences::GetInt("c"), 4);
    Preferences::SetInt("a", 2);
    ASSERT_TRUE(Preferences::Save());
    EXPECT_NE(Files::Read(path + ".damaged").value_or("").find("no end"), std::string::npos);
}

TEST(Preferences, WhatTheFileHasLostComesFromTheBackup) {
    for (const char* left :
         {"int \"Ribbons\" 3\ntext \"Boo", "int \"Ribbons\" 3\n", "", static_cast<const char*>(nullptr)}) {
        TemporaryFolder folder;
        Preferences::SetInt("Ribbons", 3);
        Preferences::SetText("Booth", "Lights");
        ForgetStatics();
        left ? Files::Write(folder / "preferences", left) : Files::Delete(folder / "preferences");
        EXPECT_EQ(Preferences::GetInt("Ribbons"), 3);
        EXPECT_EQ(Preferences::GetText("Booth"), "Lights");
    }
}

TEST(Preferences, AnOlderSavesAnswerDoesntHideOneThatStillWaits) {
    TemporaryFolder folder;
    Jobs::SetPatient(true);
    Jobs::OnMainThread([] { // stands before that answer
        Preferences::SetInt("Ribbons", 2);
        Files::FailChanges(0, 1000); // the game ends before this save has its turn
        Preferences::SaveInBackground();
    });
    Preferences::SetInt("Ribbons", 1);
    Preferences::SaveInBackground();
    Jobs::DeliverAnswers();
    Jobs::Finish();
    Files::FailChanges();
    ForgetStatics();
    EXPECT_EQ(Preferences::GetInt("Ribbons"), 2);
}

TEST(Files, ADiskThatRefusesEverythingIsToldOfOnce) {
    TemporaryFolder folder;
    const int before = Log::CountErrors();
    Files::FailChanges(0, 1000);
    for (int tries = 0; tries < 5; ++tries)
        EXPECT_FALSE(Files::Write(folder / "save", "x"));
    EXPECT_EQ(Log::CountErrors() - before, 1);
}

TEST(Files, AFullDiskLeavesNoHalfFileBehind) {
    TemporaryFolder folder;
    for (const int first : {0, 1, 2, 3}) {
        Files::FailChanges(first, 1000);
        EXPECT_FALSE(Files::Write(folder / "save", "x"));
        EXPECT_EQ(Files::List(folder.Path()), std::vector<std::string>()) << "from change " << first;
    }
}

TEST(Files, AFolderBelongsToWhoeverLocksItFirst) {
    TemporaryFolder folder;
    {
        const Files::FolderLock first(folder / "player");
        EXPECT_FALSE(first.IsTakenByAnother());
        EXPECT_TRUE(Files::FolderLock(folder / "player").IsTakenByAnother());
    }
    EXPECT_FALSE(Files::FolderLock(folder / "player").IsTakenByAnother());
}
