/*
 * Checks downloads that are kept on disk, from a single file up to a batch of pictures, and how
 * icons are enlarged. The file tests run against a local server and describe each fetch in one
 * string: the outcome, the requests the server saw and the cached content. Time is simulated by
 * shifting the device clock, and a restart replaces the game run while the folder with the cache
 * stays. A test thus depends on its order of publishing, clock setting and fetching, since each
 * check of the server starts the update interval anew.
 */
#include "engine/base/Text.h"
#include "engine/graphics/device/Screen.h"
#include "promo/download/TextureProviders.h"
#include "tests/support/GameRun.h"
#include "tests/support/LoopbackService.h"
#include "tests/support/TemporaryFolder.h"
#include "tests/support/TestServer.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace Engine;
using enum CachedDownloadRequest::eDownloadFormat;

namespace {

constexpr double Hour = 3600.0;

// One colour fills the square; i % side is the column and i / side the row.
std::string MakePng(int side, Color color) {
    Image image(side, side);
    for (int i = 0; i < side * side; ++i)
        image.SetPixel(i % side, i / side, color);
    const auto bytes = image.EncodePng();
    return {bytes.begin(), bytes.end()};
}

// Each scan goes over the whole picture, and is a few bytes long.
std::string MakeJpeg(int scans) {
    // A real picture supplies the tables in front of the scans, and only its frame marker and
    // scans are exchanged below.
    const auto bytes = Image(64, 64).EncodeJpeg(80);
    std::string file(bytes.begin(), bytes.end());
    file.at(file.find("\xff\xc0") + 1) = '\xc2'; // progressive
    file.resize(file.find("\xff\xda"));
    // The length 14 has to be given, because the scan's bytes contain zeros and a plain literal
    // would end at the first of them.
    for (; scans > 0; --scans)
        file += std::string("\xff\xda\0\x0c\3\1\0\2\x11\3\x11\0\0\0", 14);
    return file + "\xff\xd9";
}

// Each round inserts one small compressed text block. The picture itself is unchanged, so a
// refusal can only come from the number of texts.
std::string AddTexts(std::string png, int texts) {
    // A PNG starts with 8 bytes of signature and a header block of 25 bytes: 4 for length, 4 for
    // type, 13 of data and 4 of checksum. That makes 33, and other blocks may follow from there.
    constexpr size_t HeaderEnd = 33;
    for (; texts > 0; --texts)
        png.insert(HeaderEnd, std::string("\0\0\0\4zTXta\0\0x\0\0\0\0", 16));
    return png;
}

// Against the real services.
class DownloadTest : public testing::Test {
protected:
    // So far ahead of the true time.
    static void SetClock(double seconds) {
        // The shift is the difference between the wanted time and what the game's clock shows now.
        // Calls therefore don't add up: 48 hours followed by 50 moves the clock by two, and 0
        // returns it to the true time.
        DateTime::ShiftDeviceClock(double(std::time(nullptr)) + seconds - DateTime::Utc().UnixSeconds());
    }

    // Each is an hour newer than the one before.
    void Publish(const std::string& path, const std::string& content) {
        // The server hands out what lies in its static folder, so writing there is all it takes to
        // publish.
        const std::string file = m_Server.GetFolder() + "/static/" + path;
        Files::Write(file, content);
        // Files written within the same second would otherwise look equally old, and a newer one
        // could not be told from the cached one.
        std::filesystem::last_write_time(file,
                                         std::filesystem::last_write_time(file) + std::chrono::hours(++m_Published));
    }
    void Restart() {
        // The old run ends before the next one begins. The cached files outlive it, because the
        // folder belongs to the fixture.
        m_Run.reset();
        m_Run.emplace();
    }
    // The outcome, what the server was asked, and what the cache holds afterwards.
    std::string Fetch(const std::string& path, CachedDownloadRequest::eDownloadFormat format = AT_INTERVAL) {
        // Only output after this position counts, so requests of earlier fetches are not mistaken
        // for this one's.
        const size_t before = m_Server.ReadOutput().size();
        CachedDownloadRequest request({path.starts_with("http") ? path : m_Server.Address() + path, format});
        request.SetUpdateInterval(24 * Hour);
        std::string told;
        // The outcomes are appended, not assigned, so a request that reports twice shows both
        // words.
        request.Completed.Add({&request, [&](auto&) { told += "completed"; }});
        request.Failed.Add({&request, [&](auto&) { told += "failed"; }});
        request.InsufficientStorageDetected.Add({&request, [&](auto&) { told += "full"; }});
        request.Send();
        EXPECT_TRUE(m_Run->StepUntil([&] { return !told.empty(); }));
        // A few steps more give a late second outcome the chance to appear.
        m_Run->Step(3);
        // HEAD is looked for before GET, so the words come in this order whatever the log holds. A
        // file that doesn't exist reads as [] just like an empty one.
        for (const char* method : {"HEAD", "GET"})
            if (m_Server.ReadOutput().find(method, before) != std::string::npos) told += std::string(" ") + method;
        return told + " [" + Files::Read(request.LocalUri()).value_or("") + "]";
    }

    // The order matters: the server is built inside the folder, and in the destructor the run ends
    // first, then the server, then the folder.
    TemporaryFolder m_Folder;
    LoopbackService m_Server{m_Folder / "services"};
    std::optional<GameRun> m_Run{std::in_place};
    int m_Published = 0;
};

TEST_F(DownloadTest, AChangedFileComesAfterTheIntervalAndNotBeforeAlsoOverARestart) {
    Publish("a/icon.png", "old");
    EXPECT_EQ(Fetch("a/icon.png"), "completed HEAD GET [old]");
    EXPECT_TRUE(Files::Exists(Folders::Persistent() + "/a/icon.png"));
    Restart();
    // The interval of 24 hours has passed, so the server is asked, but the unchanged date spares
    // the GET.
    SetClock(25 * Hour);
    EXPECT_EQ(Fetch("a/icon.png"), "completed HEAD [old]");
    Publish("a/icon.png", "new");
    Restart();
    // The last check was at 25 hours, so only 23 have passed and the new file goes unnoticed, also
    // after a restart.
    SetClock(48 * Hour);
    EXPECT_EQ(Fetch("a/icon.png"), "completed [old]");
    SetClock(50 * Hour);
    // At 50 hours a check would be due, but ONCE is content with any file already there. The next
    // line asks at the interval and gets the new one.
    EXPECT_EQ(Fetch("a/icon.png", ONCE), "completed [old]");
    EXPECT_EQ(Fetch("a/icon.png"), "completed HEAD GET [new]");

    Publish("a/icon.png", "newest");
    // The last check now lies 50 hours in the future. The cache must ask anyway, or it would stay
    // silent until the clock caught up.
    SetClock(0.0); // it had been set ahead
    EXPECT_EQ(Fetch("a/icon.png"), "completed HEAD GET [newest]");
}

TEST_F(DownloadTest, EveryFaultOfTheServerEndsInOneOutcomeAndSpoilsNothing) {
    // Each fault is met twice: first with nothing in the cache, later with an old file that has to
    // survive.
    const struct {
        const char *fault, *first, *later;
    } cases[] = {{"noheader", "completed HEAD GET [old]", "completed HEAD [old]"},
                 {"cut", "failed HEAD GET []", "failed HEAD GET [old]"},
                 {"missing", "failed HEAD []", "failed HEAD [old]"}};
    for (const auto& [fault, first, later] : cases) {
        SCOPED_TRACE(fault);
        const std::string path = fault + std::string(".png");
        Publish(path, "old");
        SetClock(0.0);
        m_Server.Control(std::string("files=") + fault);
        EXPECT_EQ(Fetch(path), first);
        m_Server.Control("files=none");
        // The clock has not moved since the faulty attempt, yet a file must be there now, so a
        // failure without a file does not start a wait.
        EXPECT_TRUE(Fetch(path).ends_with("[old]")) << "without a file the interval doesn't count";

        Publish(path, "new");
        SetClock(25 * Hour);
        m_Server.Control(std::string("files=") + fault);
        EXPECT_EQ(Fetch(path), later);
    }
    m_Server.Control("files=none");
    Publish("empty.png", "");
    // An empty file counts as a failure, although the transfer itself succeeded.
    EXPECT_EQ(Fetch("empty.png"), "failed HEAD GET []");
    // One byte over the limit is enough for a refusal, and the HEAD answer decides it before
    // anything is transferred.
    Publish("heavy.png", std::string(CachedDownloadRequest::LargestFile + 1, 'x'));
    EXPECT_EQ(Fetch("heavy.png"), "failed HEAD []");
}

TEST_F(DownloadTest, AFullDiskKeepsTheOldFileAndTheNewOneIsFetchedAgain) {
    Publish("icon.png", "old");
    Fetch("icon.png");
    Publish("icon.png", "new");
    SetClock(25 * Hour);
    // Changes to files fail from here on, so the new content is fetched but cannot be stored, and
    // the old file has to remain whole.
    Files::FailChanges(0, 1000);
    EXPECT_EQ(Fetch("icon.png"), "failed HEAD GET [old]");
    Files::FailChanges();
    SetClock(50 * Hour);
    // The failed attempt must not have recorded the new file as present, or this would end without
    // a GET.
    EXPECT_EQ(Fetch("icon.png"), "completed HEAD GET [new]");

    TestServer boaster;
    boaster.Get("/huge", [](const auto&, httplib::Response& answer) {
        // The server announces 2^60 bytes and delivers none; the announced size alone must lead to
        // the storage outcome.
        answer.set_content_provider(size_t(1) << 60, "image/png", [](size_t, size_t, auto&) { return false; });
    });
    boaster.Start();
    // No HEAD or GET appears in the result, because the log that Fetch reads belongs to the other
    // server.
    EXPECT_EQ(Fetch(boaster.Address("/huge")), "full []");
}

TEST_F(DownloadTest, APathThatLeavesTheCacheIsRefusedUnasked) {
    // Decoded, %2e is a dot, %2f a slash and %00 a zero byte, so the second path reads
    // a/../../escaped.png. The missing HEAD in the result shows that the server was not asked.
    for (const char* path :
         {"%2e%2e%2fescaped.png", "a/%2e%2e%2f%2e%2e%2fescaped.png", "%2ftmp/escaped.png", "a%00b.png"})
        EXPECT_EQ(Fetch(path), "failed []") << path;
}

TEST_F(DownloadTest, TheCallbackWaitsForTheWholeBatchAndOnlyPicturesAreKept) {
    Publish("Masks/button.png", MakePng(4, Color::White));
    Publish("Masks/mask.png", MakePng(4, Color::White));
    Publish("broken.png", "no picture");
    Publish("giant.png", MakePng(1025, Color::White));
    Publish("progressive.jpg", MakeJpeg(10));
    Publish("endless.jpg", MakeJpeg(1000)); // a million would keep all background work waiting for minutes
    Publish("noted.png", AddTexts(MakePng(4, Color::White), 3));
    Publish("wordy.png", AddTexts(MakePng(4, Color::White), 300));
    // The list also holds something that is no address, and mask.png twice; neither may keep the
    // batch from finishing.
    RemoteTextureProvider::UriInfos uris = {{"no address"}};
    for (const char* path : {"Masks/button.png", "broken.png", "giant.png", "progressive.jpg", "endless.jpg",
                             "noted.png", "wordy.png", "Masks/mask.png", "Masks/mask.png"})
        uris.push_back({m_Server.Address() + path});
    // The second round has a new provider, so its pictures come from the disk and not from memory.
    for (const char* round : {"fetched", "cached"}) {
        SCOPED_TRACE(round);
        MoreAppsTextureProvider provider;
        std::vector<int> counts;
        provider.Download(uris, {&provider, [&] { counts.push_back(provider.TextureCount()); }});
        ASSERT_TRUE(m_Run->StepUntil([&] { return provider.ActiveRequestsCount() == 0; }));
        // One call with four textures: button, progressive, noted and mask. An earlier call, or
        // one per picture, would make the list longer.
        EXPECT_EQ(counts, std::vector{4});
        // An address is found regardless of its case. Button and mask have the same bytes, so
        // their different formats follow from the address and not from the content.
        EXPECT_EQ(provider.GetTextureForUri(Text::Upper(uris[1].Uri))->GetFormat(), TextureFormat::OpaqueColor);
        EXPECT_EQ(provider.GetTextureForUri(uris.back().Uri)->GetFormat(), TextureFormat::Alpha);
        const auto picture = provider.GetTextureForUri(uris[1].Uri);
        for (const char* refused : {"broken.png", "giant.png", "endless.jpg", "wordy.png"})
            EXPECT_FALSE(Files::Exists(Folders::Persistent() + "/" + refused));
        // A repeated download on the same provider starts no request, neither for the refused
        // files nor for the kept ones, and the texture stays the same object.
        provider.Download(uris, nullptr);
        EXPECT_EQ(provider.ActiveRequestsCount(), 0) << "what was refused is fetched again";
        EXPECT_EQ(provider.GetTextureForUri(uris[1].Uri), picture) << "decoded again";
    }
}

TEST(BicubicTest, APixelIsHalfItsNearestAndHalfFourSamplesAroundIt) {
    Image image(2, 1);
    image.SetPixel(0, 0, Color::Black);
    image.SetPixel(1, 0, Color::White);
    const Image result = BicubicTexture2DProcessor({4, 2}).Process(image);
    // The third pixel is nearest to white and its four samples average 0.5, so it gets 0.5 * 1 +
    // 0.5 * 0.5 = 0.75. The second has black nearest and a small share of white in its samples.
    const float expected[] = {0.0f, 0.047f, 0.75f, 0.953f};
    for (int x = 0; x < 4; ++x)
        EXPECT_NEAR(result.GetPixel(x, 1).r, expected[x], 0.006f) << x;
}

TEST(BicubicTest, IconsGrowWithTheDensityAndNeverVanish) {
    // A standard size of 128 becomes 384 at density 480, and at density 96 it stays 128 instead of
    // shrinking.
    for (const auto& [density, standard, side] :
         {std::tuple{96, 128, 128}, {320, 200, 256}, {480, 128, 384}, {132, 64, 128}}) {
        Screen::SetDensity(float(density));
        EXPECT_EQ(BicubicTexture2DProcessor::GetIconSize(standard).x, side) << density;
    }
    // The density is shared by the whole process and would otherwise stay at 132 for later tests.
    Screen::SetDensity(0.0f);
}

} // namespace
