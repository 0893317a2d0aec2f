#include "save/SignedSaveFile.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "tests/support/TemporaryFolder.h"

#include <cmath>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

class SignedSaveFileTest : public testing::Test {
protected:
    std::unique_ptr<SignedSaveFile> Open(const std::string& device = "device") {
        auto file = std::make_unique<SignedSaveFile>(m_Path, std::vector<std::string>{device});
        file->Load();
        return file;
    }
    std::string Content() { return Files::Read(m_Path).value_or(""); }
    void Replace(const std::string& what, const std::string& by) {
        const std::string changed = Text::Replaced(Content(), what, by);
        ASSERT_NE(changed, Content());
        Files::Write(m_Path, changed);
    }

    TemporaryFolder m_Folder;
    std::string m_Path = m_Folder / "save.ssf";
};

} // namespace

TEST_F(SignedSaveFileTest, KeepsEveryKindOfValue) {
    auto file = Open();
    EXPECT_FALSE(file->IsTrusted());
    file->Save("Stars", 5);
    file->Save("third", 1.0 / 3.0);
    file->Save("volume", 0.1f);
    file->Save("name", "Zoé\n\"x\" 🍰");
    file->Save("broken", "a\xFF"
                         "b");
    file->Save("endless", INFINITY);
    file->Save("gone", 1);
    file->Remove("gone");
    EXPECT_TRUE(file->Save());

    file = Open();
    EXPECT_TRUE(file->IsTrusted());
    EXPECT_EQ(file->Load("Stars", 0), 5);
    EXPECT_EQ(file->Load("volume", 0.0f), 0.1f);
    EXPECT_EQ(file->Load("name", ""), "Zoé\n\"x\" 🍰");
    EXPECT_EQ(file->Load("broken", ""), "a\xEF\xBF\xBD"
                                        "b");
    EXPECT_EQ(file->Load("endless", 0.0f), INFINITY);
    EXPECT_FALSE(file->ContainsKey("gone"));
    EXPECT_EQ(file->Load("missing", 3), 3);
}

// If this fails, every save that was ever written can no longer be read.
TEST_F(SignedSaveFileTest, ReadsAFileOfLongAgo) {
    const std::string old = "\xEF\xBB\xBF{\"Signed\":{\"Data\":{\"Zebra\":0.1, \"apple\":5, \"Apple\":\"caf\\u00e9\", "
                            "\"_x\":true, \"third\":0.33333333333333331}, \"Version\":2}, "
                            "\"Signature\":\"wx8jNWduYeSqrwwrRc0JnCbmHxv3qic8TdYcnCGwTXs=\"}";
    Files::Write(m_Path, old);
    const auto file = Open();
    EXPECT_TRUE(file->IsTrusted());
    EXPECT_EQ(file->Load("apple", 0), 5);
}

TEST_F(SignedSaveFileTest, RefusesWhatWasChangedOutsideTheGame) {
    auto file = Open();
    file->Save("Stars", 5);
    file->Save();
    const std::string good = Content();
    EXPECT_THROW(Open("another device"), InvalidSignatureException);
    const struct {
        const char* what;
        const char* by;
    } cases[] = {{"\"Stars\":5", "\"Stars\":9"},
                 {"\"Stars\":5", "\"Stars\":5, \"Gold\":1"},
                 {"\"Version\":2", "\"Version\":1"}, // the first version's files aren't checked
                 {"\"Signature\"", "\"Signatur\""}};
    for (const auto& row : cases) {
        Files::Write(m_Path, good);
        Replace(row.what, row.by);
        EXPECT_THROW(Open(), InvalidSignatureException) << row.by;
    }
}

TEST_F(SignedSaveFileTest, TakesAFileOfTheFirstVersionOnce) {
    const auto write = [&](const char* data) {
        Files::Write(m_Path, Text::Format("{\"Signed\":{\"Data\":{0}, \"Version\":1}, \"Signature\":\"AAAA\"}", data));
    };
    write("{\"name\":\"only texts\"}");
    EXPECT_THROW(Open(), InvalidSignatureException);
    write("{\"Stars\":5}");
    EXPECT_EQ(Open()->Load("Stars", 0), 5);
    EXPECT_EQ(Open()->Version(), 2) << "it was signed and written anew";
    write("{\"Stars\":99}");
    EXPECT_THROW(Open(), InvalidSignatureException) << "from now on it could only be a forgery";
}
