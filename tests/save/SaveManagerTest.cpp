#include "save/SaveManager.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Machine.h"
#include "engine/platform/Preferences.h"
#include "engine/scene/World.h"
#include "save/EncryptedPrefStore.h"
#include "save/SignedSaveFile.h"
#include "tests/support/GameRun.h"
#include "tests/support/TemporaryFolder.h"

#include <climits>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

SaveManager& Manager() {
    SaveManager& manager = SaveManager::Instance();
    manager.AddEncryptedKey("Stars");
    return manager;
}

std::string SaveFolder() {
    return Folders::Persistent() + "/SaveManager/";
}

} // namespace

TEST(SaveManager, KeepsPlainAndSecureValuesOverARestart) {
    TemporaryFolder folder;
    {
        GameRun run;
        EXPECT_TRUE(Manager().IsFirstLaunch());
        Manager().Save("Stars", 5);
        Manager().Save("name", "Zoé");
        Manager().Save("volume", 0.25f);
        Manager().Save("flag", true);
    }
    GameRun run;
    EXPECT_FALSE(Manager().IsFirstLaunch());
    EXPECT_EQ(Manager().Load("Stars", 0), 5);
    EXPECT_EQ(Manager().Load("name", ""), "Zoé");
    EXPECT_EQ(Manager().Load("volume", 0.0f), 0.25f);
    EXPECT_TRUE(Manager().Load("flag", false));
    EXPECT_FALSE(Preferences::Has("Stars"));
    EXPECT_EQ(Files::Read(SaveFolder() + "appSaveFile.ssf"), Files::Read(SaveFolder() + "appSaveFile.ssfbackup"));
}

TEST(SaveManager, LosesNoMoreThanASecondWhenItIsKilled) {
    TemporaryFolder folder;
    for (const int stars : {1, 2}) {
        {
            GameRun run;
            Manager().Save("Stars", stars);
            Manager().Save("plain", stars);
            run.StepSeconds(1.2);
            run.FinishJobs();
            Manager().Save("Stars", 99);
            run.Kill();
        }
        Files::FailChanges();
        GameRun run;
        EXPECT_EQ(Manager().Load("Stars", 0), stars);
        EXPECT_EQ(Manager().Load("plain", 0), stars);
    }
}

TEST(SaveManager, LeavingTheApplicationSavesAtOnce) {
    TemporaryFolder folder;
    {
        GameRun run;
        Manager().Save("Stars", 3);
        Manager().Save("plain", 3);
        World::TellPause(true);
        run.Kill();
    }
    Files::FailChanges();
    GameRun run;
    EXPECT_EQ(Manager().Load("Stars", 0), 3);
    EXPECT_EQ(Manager().Load("plain", 0), 3);
}

TEST(SaveManager, WhatAFullDiskRefusedIsWrittenOnceThereIsRoom) {
    TemporaryFolder folder;
    {
        GameRun run;
        run.StepSeconds(1.2);
        Files::FailChanges(0, INT_MAX);
        Manager().Save("Stars", 3);
        Manager().Save("plain", 3);
        run.StepSeconds(1.2);
        run.FinishJobs();
        Files::FailChanges();
        run.StepSeconds(32);
        run.FinishJobs();
        run.Kill();
    }
    Files::FailChanges();
    EXPECT_EQ(Files::Read(SaveFolder() + "appSaveFile.ssf"), Files::Read(SaveFolder() + "appSaveFile.ssfbackup"));
    GameRun run;
    EXPECT_EQ(Manager().Load("Stars", 0), 3);
    EXPECT_EQ(Manager().Load("plain", 0), 3);
}

TEST(SaveManager, AnyFailingChangeToTheDiskLeavesTheOldStateOrTheNew) {
    TemporaryFolder folder;
    int changes = 0;
    {
        GameRun run;
        Manager().Save("Stars", 1);
        Files::FailChanges();
        Manager().Save();
        changes = Files::FailChanges();
    }
    ASSERT_GE(changes, 8); // two files, each written, flushed and put in its place
    for (const int howMany : {1, INT_MAX}) {
        for (int first = 0; first < changes; ++first) {
            {
                GameRun run;
                Manager().Save("Stars", 1);
                Manager().Save();
                Manager().Save("Stars", 2);
                Files::FailChanges(first, howMany);
                Manager().Save();
                run.Kill();
            }
            Files::FailChanges();
            GameRun run;
            const int stars = Manager().Load("Stars", 0);
            EXPECT_TRUE(stars == 1 || stars == 2) << "change " << first << " of " << changes << " gave " << stars;
        }
    }
}

TEST(SaveManager, TheBackupIsNeverOlderThanTheFile) {
    TemporaryFolder folder;
    GameRun run;
    for (int stars = 1; stars < 20; stars += 2) {
        Manager().Save("Stars", stars);
        run.StepSeconds(1.1); // it is on its way to the disk
        Manager().Save("Stars", stars + 1);
        Manager().Save();
        run.FinishJobs();
        ASSERT_EQ(Files::Read(SaveFolder() + "appSaveFile.ssf"), Files::Read(SaveFolder() + "appSaveFile.ssfbackup"));
    }
}

// Every state in which the three files can be found, and what the player gets back.
TEST(SaveManager, FindsTheBestOfMainFileBackupAndOlderFile) {
    enum State { Missing, Damaged, Tampered, Good, FirstVersion };
    for (const State mainState : {Missing, Damaged, Tampered, Good}) {
        for (const State backupState : {Missing, Damaged, Tampered, Good, FirstVersion}) {
            for (const State legacyState : {Missing, Damaged, Good}) {
                SCOPED_TRACE(testing::Message()
                             << "main " << mainState << ", backup " << backupState << ", older file " << legacyState);
                TemporaryFolder folder;
                const auto write = [](State state, const std::string& path, int stars) {
                    if (state == Missing) return std::string();
                    SignedSaveFile file(path, {Machine::GetUniqueId()});
                    file.Save("Stars", stars);
                    std::string content = file.Sign();
                    if (state == Damaged) content.resize(content.size() / 2);
                    if (state == Tampered) content = Text::Replaced(content, "\"Stars\":", "\"Stars\":9");
                    if (state == FirstVersion) content = Text::Replaced(content, "\"Version\":2", "\"Version\":1");
                    Files::Write(path, content);
                    return content;
                };
                const std::string path = SaveFolder() + "appSaveFile.ssf";
                const std::string legacyPath = SaveFolder() + "appSaveFile.zsesf";
                const std::string mainContent = write(mainState, path, 3);
                write(backupState, SaveFolder() + "appSaveFile.ssfbackup", 2);
                if (legacyState != Missing)
                    Files::Write(legacyPath, legacyState == Good ? "{\"Stars\":1}" : "{\"Stars\":1");

                const bool isUsable = backupState != Missing || mainState != Tampered;
                const int signedStars = mainState == Good ? 3 : backupState >= Good ? 2 : 0;
                {
                    GameRun run;
                    const int expected = isUsable && legacyState == Good ? 1 : isUsable ? signedStars : 0;
                    EXPECT_EQ(Manager().Load("Stars", 0), expected);
                    EXPECT_EQ(Files::Exists(legacyPath), legacyState == Damaged || (legacyState == Good && !isUsable));
                    if (mainState == Damaged || mainState == Tampered)
                        EXPECT_TRUE(Files::Read(path) == mainContent || Files::Read(path + ".damaged") == mainContent)
                            << "what couldn't be read was written over";
                    if (mainState != Good && (backupState == Damaged || backupState == Tampered))
                        EXPECT_TRUE(Files::Exists(SaveFolder() + "appSaveFile.ssfbackup.damaged"));
                    Manager().Save("Stars", 7);
                }
                GameRun run;
                EXPECT_EQ(Manager().Load("Stars", 0), 7) << "what was played since is there in any case";
            }
        }
    }
}

TEST(SaveManager, OldValuesDontComeBackWhenAMigrationIsRepeated) {
    TemporaryFolder folder;
    const std::string legacy = "{\"Stars\":1, \"Gold\":4}";
    Files::Write(SaveFolder() + "appSaveFile.zsesf", legacy);
    {
        GameRun run;
        EXPECT_EQ(Manager().Load("Stars", 0), 1);
        Manager().Save("Stars", 8);
    }
    Files::Write(SaveFolder() + "appSaveFile.zsesf", legacy); // as if it had not arrived whole
    GameRun run;
    Manager().AddEncryptedKey("Gold");
    EXPECT_EQ(Manager().Load("Stars", 0), 8);
    EXPECT_EQ(Manager().Load("Gold", 0), 4);
}

TEST(SaveManager, MovesPlainValuesOfEveryTypeWhenTheirKeyBecomesSecure) {
    TemporaryFolder folder;
    GameRun run;
    SaveManager& manager = SaveManager::Instance();
    manager.Save("largest", INT_MAX);
    manager.Save("ratio", 1.5f);
    manager.Save("text", "x");
    for (const char* key : {"largest", "ratio", "text"}) {
        manager.AddEncryptedKey(key);
        EXPECT_FALSE(Preferences::Has(key)) << key;
    }
    EXPECT_EQ(manager.Load("largest", 0), INT_MAX);
    EXPECT_EQ(manager.Load("ratio", 0.0f), 1.5f);
    EXPECT_EQ(manager.Load("text", ""), "x");
    manager.Remove("ratio");
    manager.Save("ratio", 2.5f);
    EXPECT_TRUE(Preferences::Has("ratio")) << "a removed key is an ordinary one";
}

TEST(SaveManager, SavesQueuedValuesOneAFrame) {
    TemporaryFolder folder;
    GameRun run;
    SaveManager& manager = SaveManager::Instance();
    manager.SaveThreadSafe("a", 1);
    manager.SaveThreadSafe("b", 2.0); // a double isn't taken
    manager.SaveThreadSafe("c", std::string("3"));
    run.Step();
    EXPECT_EQ(manager.Load("a", 0), 1);
    EXPECT_FALSE(manager.ContainsKey("c"));
    run.Step(2);
    EXPECT_FALSE(manager.ContainsKey("b"));
    EXPECT_EQ(manager.Load("c", ""), "3");
}

TEST(EncryptedPrefStore, KeepsTextsAndIgnoresDamage) {
    TemporaryFolder folder;
    for (const char* value : {"42", "", "Zoé"}) {
        EncryptedPrefStore::SetValue("key", value);
        EXPECT_EQ(EncryptedPrefStore::GetValue("key"), value);
    }
    const std::string name = Preferences::Keys().at(0);
    EXPECT_EQ(name.size(), 40u);
    for (const char* broken : {"not Base64", "AAAA", "AAAAAAAAAAA="}) {
        Preferences::SetText(name, broken);
        EXPECT_EQ(EncryptedPrefStore::GetValue("key"), std::nullopt);
    }
    EncryptedPrefStore::RemoveKey("key");
    EXPECT_FALSE(Preferences::Has(name));
}

TEST(SaveManager, ADevicesFileFullOfZerosLosesNothing) {
    if (Files::Read("/etc/machine-id").value_or("").empty()) GTEST_SKIP() << "Only the system can tell the id again.";
    TemporaryFolder folder;
    {
        GameRun run;
        Manager().Save("Stars", 5);
    }
    const std::string good = *Files::Read(folder / "device");
    Files::Write(folder / "device", std::string(good.size(), '\0')); // as a power cut can leave it
    GameRun run;
    EXPECT_EQ(Manager().Load("Stars", 0), 5);
    EXPECT_EQ(*Files::Read(folder / "device"), good);
}

TEST(SaveManager, OneChangedBitInTheDevicesFileLosesNothing) {
    TemporaryFolder folder;
    Files::Write(folder / "device", std::string(32, 'a')); // an older file, from another machine
    {
        GameRun run;
        Manager().Save("Stars", 5);
    }
    for (const size_t place : {3, 32, 40, 70}) {
        std::string device = *Files::Read(folder / "device");
        device.at(place) ^= 2;
        Files::Write(folder / "device", device);
        GameRun run;
        EXPECT_EQ(Manager().Load("Stars", 0), 5) << "byte " << place;
    }
}
