/*
 * Plays short films against the mixer's clock and checks that picture and sound agree, that
 * colours and scaling come out right, and that bad input is refused or survived. Most tests drive
 * a film by hand: Film::Update picks the picture and Mixer::BeginFrame moves time on by a sixtieth
 * of a second, while the mixer records to memory instead of a device. Flashes are then read from
 * the pictures and tones from the recording, and the two lists are compared. One test opens a
 * device instead and compares each picture's time with the film's position.
 */
#include "engine/audio/films/Film.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/films/FilmScreen.h"
#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Threads.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Window.h"
#include "tests/support/TemporaryFolder.h"

#include <chrono>
#include <cmath>
#include <gtest/gtest.h>
#include <thread>

using namespace Engine;

namespace {

// White with a tone for the first tenth of each half second, else black and silent. 1024 x 768, 3 seconds.
constexpr const char* Flashes = "tests/data/film/Flashes.mp4";
constexpr const char* FlashesSound = "tests/data/film/Flashes.mp3";
// Seconds by which picture and sound may differ, a little more than two frames of 1/60 s.
constexpr double MostApart = 0.040;

class FilmTest : public testing::Test {
protected:
    FilmTest() { Mixer::RecordToMemory(); }
    // The order matters: the device is closed and running jobs are finished before the statics
    // they may use are forgotten.
    ~FilmTest() override {
        Mixer::CloseDevice();
        Jobs::Finish();
        ForgetStatics();
    }
    // The first byte of the first plane stands for the whole picture, which is enough as the test
    // film is either all white or all black. Without a picture yet, it counts as not white.
    static bool IsWhite(const Film& film) { return film.GetPicture() && film.GetPicture()->planes[0][0] > 128; }

    // Seconds at which the tone begins, by the recording.
    static std::vector<double> FindTones(const std::vector<float>& both) {
        std::vector<double> tones;
        // Lies far enough before the start that a tone at 0.0 counts as new: 0.0 - (-1.0) is more
        // than 0.1.
        double lastLoud = -1.0;
        // The recording holds left and right in turn, so i counts pairs and both[i * 2] is the
        // left sample.
        for (size_t i = 0; i < both.size() / 2; ++i) {
            if (std::abs(both[i * 2]) < 0.1f) continue;
            const double time = double(i) / Mixer::SampleRate;
            // A tone swings through zero many times, and those quiet samples must not split it.
            // Only a silence of more than 0.1 s starts a new tone. In the test film a tone of 0.1
            // s is followed by 0.4 s of silence, so each gives one entry.
            if (time - lastLoud > 0.1) tones.push_back(time);
            lastLoud = time;
        }
        return tones;
    }
};

} // namespace

TEST_F(FilmTest, PictureAndSoundStayTogether) {
    for (const char* sound : {"", FlashesSound}) {
        Mixer::RecordToMemory();
        Film film(Flashes, sound);
        ASSERT_EQ(film.GetState(), Film::State::Playing);
        std::vector<double> flashes;
        bool wasWhite = false;
        int frames = 0;
        // The limit of 600 frames, ten seconds, ends the loop even if the film never does.
        for (; film.GetState() == Film::State::Playing && frames < 600; ++frames) {
            film.Update();
            // Update runs before BeginFrame, so in round n exactly n / 60 s have been mixed. Flash
            // times and recording times therefore share the same zero.
            if (IsWhite(film) && !wasWhite) flashes.push_back(frames / 60.0);
            wasWhite = IsWhite(film);
            Mixer::BeginFrame(1.0 / 60.0);
        }
        EXPECT_EQ(film.GetState(), Film::State::Ended);
        // 0.15 s is nine frames, so the film may take from 171 to 189 frames.
        EXPECT_NEAR(frames / 60.0, 3.0, 0.15);
        const std::vector<double> tones = FindTones(Mixer::TakeRecording());
        // Three seconds with one flash each half second make six. This is asserted, as the loop
        // below reads six entries of both lists.
        ASSERT_EQ(flashes.size(), 6u) << sound;
        ASSERT_EQ(tones.size(), 6u) << sound;
        for (size_t i = 0; i < 6; ++i)
            EXPECT_NEAR(flashes[i], tones[i], MostApart) << sound;
    }
}

TEST_F(FilmTest, ItsColorsReachTheScreen) {
    Window window;
    Window::Options options;
    options.isHeadless = true;
    options.width = 200;
    options.height = 100;
    ASSERT_TRUE(window.Open(options));
    FilmScreen screen;
    for (const char* file : {"tests/data/film/Colors.mp4", "tests/data/film/ColorsHd.mp4"}) { // red above blue
        Film film(file, "");
        screen.Show(film.GetPicture());
        screen.Draw(FilmScale::FitBest);
        const Image image = Picture::Get()->ReadImage();
        // Adds up the differences of red, green and blue, so compression and colour conversion may
        // shift a pixel slightly, but not to another colour.
        const auto isLike = [&](int x, int y, Color color) {
            const Color seen = image.GetPixel(x, y);
            return std::abs(seen.r - color.r) + std::abs(seen.g - color.g) + std::abs(seen.b - color.b) < 0.06f;
        };
        // Red is the upper half of the film and is found at y = 75 of 100, so y counts upwards
        // here.
        EXPECT_TRUE(isLike(100, 75, {1, 0, 0, 1})) << file;
        EXPECT_TRUE(isLike(100, 25, {0, 0, 1, 1})) << file;
        EXPECT_TRUE(isLike(10, 50, Color::Black)) << file << ": the sides stay free";
    }
}

TEST(FilmScreenTest, EveryScaleKeepsTheFilmsShape) {
    // A film of 100 x 100 on a screen of 800 x 400. Unscaled it is centred at ((800 - 100) / 2,
    // (400 - 100) / 2) = (350, 150). Fitting the height scales by 4 and leaves 200 free on each
    // side. Fitting the width scales by 8, so 800 of height stand on 400 and y becomes (400 - 800)
    // / 2 = -200.
    struct {
        FilmScale scale;
        Rect place;
    } cases[] = {{FilmScale::None, {350, 150, 100, 100}},
                 {FilmScale::FitBest, {200, 0, 400, 400}},
                 {FilmScale::FitHeight, {200, 0, 400, 400}},
                 {FilmScale::FitWidth, {0, -200, 800, 800}},
                 {FilmScale::FullScreen, {0, -200, 800, 800}}};
    for (const auto& [scale, place] : cases)
        EXPECT_EQ(FilmScreen::Fit({100, 100}, {800, 400}, scale), place) << int(scale);
}

TEST_F(FilmTest, KeepsItsPlaceThroughAPause) {
    Film film(Flashes, "");
    const auto run = [&](int frames) {
        for (; frames > 0; --frames)
            Mixer::BeginFrame(1.0 / 60.0), film.Update();
    };
    run(60);
    film.SetPaused(true);
    // One frame lets the pause take effect before the position is noted.
    run(1);
    const double position = film.GetPosition();
    // Two seconds pass while paused, and the position must be exactly the same, not just close.
    run(120);
    EXPECT_EQ(film.GetPosition(), position);
    EXPECT_EQ(film.GetState(), Film::State::Playing);
    film.SetPaused(false);
    // 30 frames are half a second, which is what the position may gain after the pause.
    run(30);
    EXPECT_NEAR(film.GetPosition(), position + 0.5, 0.05);
}

TEST_F(FilmTest, WhatCantBeOpenedFailsAtOnce) {
    // Errors are counted for the whole process, so the test compares with the count before: each
    // refused film logs one.
    const int errors = Log::CountErrors();
    EXPECT_EQ(Film("tests/data/film/Missing.mp4", "").GetState(), Film::State::Failed);
    EXPECT_EQ(Film(FlashesSound, "").GetState(), Film::State::Failed); // no pictures in it
    EXPECT_EQ(Log::CountErrors(), errors + 2);

    // Missing sound is no reason to refuse a film: it plays without it.
    Film silent(Flashes, "tests/data/film/Missing.mp3");
    EXPECT_EQ(silent.GetState(), Film::State::Playing);
}

TEST_F(FilmTest, FilmsFromOutsideThatChangeOnTheWayPlayOnAndListsAndGiantsAreRefused) {
    const TemporaryFolder folder;
    // Both halves are made by the same arguments but for these.
    const auto make = [&](const char* name, const char* arguments, const char* first, const char* second,
                          const char* format) {
        const std::string path = folder / name;
        // Both halves are appended to one .parts file as a raw stream. The second command wraps it
        // into the final file with -c copy, which encodes nothing again, so the change of size or
        // sound format stays in the middle of the stream.
        for (const char* half : {first, second})
            EXPECT_EQ(std::system(Text::Format("ffmpeg -loglevel error -f lavfi -i {0} {1} -f {2} - >>{3}.parts",
                                               arguments, half, format, path)
                                      .c_str()),
                      0);
        EXPECT_EQ(
            std::system(Text::Format("ffmpeg -loglevel error -f {0} -i {1}.parts -c copy {1}", format, path).c_str()),
            0);
        return path;
    };
    const std::string shrinking = make("Shrinking.mp4", "color=red:r=10:d=0.5", "-s 2048x64", "-s 16x64", "mjpeg");
    const std::string giant = make("Giant.mp4", "color=red:r=1:d=1", "-s 4104x2304", "-s 4104x2304", "mjpeg");
    // Each half has 0.5 s of tone, so 1.0 s must be heard although channels and sample rate change
    // halfway.
    const std::string toMono = make("ToMono.mp3", "sine=d=0.5", "-ac 2 -ar 44100", "-ac 1 -ar 22050", "mp3");
    const std::string list = folder / "List.mp3";
    // Starts with the ten bytes of an ID3v2 header that declares no content, so it looks like an
    // MP3, but goes on as a playlist naming a real sound file. If the playlist were followed,
    // sound would be heard, yet the table expects 0.0 seconds.
    Files::Write(list, "ID3\3" + std::string(6, '\0') + "#EXTM3U\n#EXT-X-TARGETDURATION:3\n#EXTINF:3,\n" +
                           std::filesystem::absolute(FlashesSound).string() + "\n#EXT-X-ENDLIST\n");

    const struct {
        std::string film, sound;
        bool isPlayed;
        double seconds; // of sound
    } cases[] = {
        {shrinking, "", true, 0.0}, {Flashes, toMono, true, 1.0}, {Flashes, list, true, 0.0}, {giant, "", false, 0.0}};
    for (const auto& [path, sound, isPlayed, seconds] : cases) {
        SCOPED_TRACE(path + sound);
        Mixer::RecordToMemory();
        Film film(path, sound);
        EXPECT_EQ(film.GetState(), isPlayed ? Film::State::Playing : Film::State::Failed);
        for (int frame = 0; film.GetState() == Film::State::Playing && frame < 600; ++frame) {
            film.Update();
            Mixer::BeginFrame(1.0 / 60.0);
        }
        EXPECT_EQ(film.GetState(), isPlayed ? Film::State::Ended : Film::State::Failed);
        // Counts samples of both sides, so half of them divided by the sample rate gives seconds.
        // The few quiet samples where a tone crosses zero are lost, which the tolerance of 0.2 s
        // covers.
        const auto heard =
            std::ranges::count_if(Mixer::TakeRecording(), [](float one) { return std::abs(one) > 0.01f; });
        EXPECT_NEAR(double(heard) / 2.0 / Mixer::SampleRate, seconds, 0.2);
    }
}

TEST_F(FilmTest, WhatIsDecodedAheadIsShownWhenItIsHeard) {
    Mixer::OpenDevice(); // then nobody waits for a picture
    Film film(Flashes, "");
    while (film.GetState() != Film::State::Ended) {
        Mixer::BeginFrame(1.0 / 60.0);
        film.Update();
        // Waits until decoding is done and its answers are delivered, so a slow machine can't make
        // a picture late. The second Update then chooses from what has arrived.
        for (; Jobs::IsBusy(); Jobs::DeliverAnswers()) // however long decoding takes
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        film.Update();
        ASSERT_NE(film.GetState(), Film::State::Failed);
        // The film may have ended in the second Update, and then there is no picture to compare.
        if (film.GetState() != Film::State::Playing) continue;
        const double late = film.GetPosition() - film.GetPicture()->time;
        // A picture must not be shown before its time, and at most MostApart after it.
        ASSERT_GE(late, 0.0);
        ASSERT_LE(late, MostApart);
    }
}
