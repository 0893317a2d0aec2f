/*
 * Builds real zip archives on disk and lets the unzipper work on them over several frames. The
 * listener collects the ids of finished archives, so a failure shows as an id that is missing.
 * Success is judged by the files unpacked and by the archive being gone, failure by the archive
 * being kept and a problem being reported.
 */
#include "core/loading/ZuvekUnzipper.h"
#include "RegisterGame.h"
#include "engine/platform/Files.h"
#include "tests/support/EngineTest.h"

#include <filesystem>
#include <zip.h>

using namespace Engine;
namespace fs = std::filesystem;

namespace {

class ZuvekUnzipperTest : public EngineTest {
protected:
    ZuvekUnzipperTest() {
        RegisterGame();
        WriteContent("packs/place", "");
        ZuvekUnzipper::onUnzipComplete().Add(&m_Listener, &Listener::Hear);
    }
    // Each entry holds its own name.
    std::string MakeArchive(const std::string& folder, const std::vector<std::string>& entries) {
        fs::create_directories(m_Folder + folder);
        const std::string path = m_Folder + folder + "/Pack.zip";
        // A failed archive stays at this path, so the next one has to truncate it, or it would
        // hold the old entries too.
        zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
        // With the last argument of 0 libzip does not take over the buffer. It reads it in
        // zip_close, so the entries must live until then.
        for (const std::string& entry : entries)
            zip_file_add(zip, entry.c_str(), zip_source_buffer(zip, entry.data(), entry.size(), 0), ZIP_FL_ENC_UTF_8);
        EXPECT_EQ(zip_close(zip), 0);
        return path;
    }
    struct Listener : Object {
        void Hear(const std::string& path, const std::string& id) { heard += id; }
        std::string heard;
    } m_Listener;
};

TEST_F(ZuvekUnzipperTest, UnpacksWhatBelongsToTheArchive) {
    // The second folder has a hidden part in its own path. That must not count against the
    // entries, whose paths are judged inside the archive.
    for (const std::string folder : {"/plain", "/.local/share"}) {
        const std::string path =
            MakeArchive(folder, {"Pack/a.txt", "Pack/b/c.txt", ".hidden/d", "a/.git/e", ".config", "__MACOSX/f"});
        EXPECT_TRUE(ZuvekUnzipper::IsZipFile(path));
        ZuvekUnzipper::Instance().Unzip(path, folder);
        Step(20);
        const std::string target = m_Folder + folder + "/Pack";
        EXPECT_EQ(Files::Read(target + "/a.txt"), "Pack/a.txt");
        EXPECT_EQ(Files::Read(target + "/b/c.txt"), "Pack/b/c.txt");
        // Pack/ matches the archive's name and is not nested a second time. Whatever lies in a
        // hidden folder or in __MACOSX is left out, but the hidden file .config at the top is
        // kept.
        EXPECT_EQ(Files::List(target), (std::vector<std::string>{".config", "a.txt", "b"}));
        EXPECT_FALSE(Files::Exists(path));
    }
    EXPECT_EQ(m_Listener.heard, "/plain/.local/share");
}

TEST_F(ZuvekUnzipperTest, AFailureKeepsTheArchiveAndIsNotReportedAsSuccess) {
    // One entry climbs out directly, one is absolute, and one climbs out after first going down. A
    // good entry comes before each, so a sound start does not make the archive a success.
    for (const char* entry : {"../escaped.txt", "/tmp/escaped.txt", "a/../../escaped.txt"}) {
        const std::string path = MakeArchive("/bad", {"good.txt", entry});
        ZuvekUnzipper::Instance().Unzip(path, "bad");
        Step(10);
        EXPECT_TRUE(Files::Exists(path));
        EXPECT_FALSE(Files::Exists(m_Folder + "/bad/escaped.txt"));
        EXPECT_FALSE(TakeProblems().empty()) << entry;
    }
    const std::string path = MakeArchive("/bad", {std::string(200, 'x')});
    // The entry's name alone has 200 bytes, so 150 cut off the directory at the archive's end,
    // without which it can't be opened.
    fs::resize_file(path, 150);
    ZuvekUnzipper::Instance().Unzip(path, "cut off");
    ZuvekUnzipper::Instance().Unzip(m_Folder + "/missing.zip", "missing");
    Step(10);
    // One problem for the archive that was cut and one for the file that is missing.
    EXPECT_EQ(TakeProblems().size(), 2u);
    EXPECT_EQ(m_Listener.heard, "");
}

} // namespace
