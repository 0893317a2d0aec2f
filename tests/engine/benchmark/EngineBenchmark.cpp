// Prints what the engine costs; never fails for being slow. Run it alone: build/play/test_engine_benchmark

#include "tests/support/EngineTest.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/audio/films/Film.h"
#include "engine/audio/films/FilmScreen.h"
#include "engine/canvas/CanvasSystem.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/canvas/RectTransform.h"
#include "engine/graphics/device/Window.h"
#include "engine/platform/Files.h"

#include <chrono>
#include <cstdio>

using namespace Engine;

namespace {

class Busy : public Component {
protected:
    // Game time differs from frame to frame, so each object really moves and the cost of a changed
    // transform is included.
    void OnUpdate() override { GetTransform().SetLocalPosition({float(Time::Game()), 0, 0}); }
};

template <class Work>
double MillisecondsOf(Work work) {
    // Uses the steady clock, which doesn't jump when the system time is set.
    auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

class Benchmark : public EngineTest {};

TEST_F(Benchmark, TwoThousandObjects) {
    ClassRegistry().Add<Busy>("Busy");
    std::string file = "<Object name='Many'>";
    for (int i = 0; i < 2000; ++i)
        file += "<Object name='One' position='" + Text::From(i) + " 2 3'><Busy/></Object>\n";
    WriteContent("Scenes/Many.scene", file + "</Object>");
    Scenes::Load("Many", LoadMode::Additive);
    // Times the first frame after the scene was asked for. The call to Load itself is not
    // included.
    double load = MillisecondsOf([&] { Step(); });
    // Ten frames go by unmeasured, so that work left over from loading doesn't count towards the
    // average.
    Step(10);
    double frames = MillisecondsOf([&] { Step(1000); });
    std::printf("2000 objects: %.1f ms to load, %.3f ms a frame\n", load, frames / 1000);
    // Guards the figures: they would mean little if some of the objects had not been loaded.
    EXPECT_EQ(Scenes::FindAll<Busy>().size(), 2000u);
}

TEST_F(Benchmark, FiveHundredRectangles) {
    m_Loop.Add(std::make_unique<CanvasSystem>());
    std::string rows;
    // 24 rows of 20 cells make 480 cells, and with the rows and the page 505 rectangles.
    for (int row = 0; row < 24; ++row) {
        rows += "<Object name='Row'><HorizontalLayoutGroup spacing='4' expandWidth='true'/>";
        for (int cell = 0; cell < 20; ++cell)
            rows += "<Object name='Cell'><ImageGraphic/><LayoutElement preferredWidth='30'/></Object>";
        rows += "</Object>";
    }
    WriteContent("Scenes/Page.scene",
                 "<Object name='Page'><VerticalLayoutGroup expandHeight='true'/>" + rows + "</Object>");
    Scenes::Load("Page", LoadMode::Additive);
    Step();
    RectTransform& page = *RectTransform::Of(*Scenes::FindObject("Page"));
    const double changes = MillisecondsOf([&] {
        for (int i = 0; i < 100; ++i) {
            // The width differs in every round, from 900 to 999, so there is a new layout to work
            // out each time and not just one that already fits.
            page.SetSize({900.0f + float(i), 700});
            CanvasUpdates::Run();
        }
    });
    std::printf("500 rectangles: %.3f ms to lay them out\n", changes / 100);
}

TEST_F(Benchmark, ThirtySounds) {
    std::string problem;
    const auto load = [&](const char* path) {
        return AudioClip::FromOgg(path, Files::Read(path).value_or(""), problem);
    };
    const auto effect = load("tests/data/audio/Tone.ogg"), music = load("tests/data/audio/LongTone.ogg");
    std::vector<std::unique_ptr<SoundPlayer>> players;
    for (int i = 0; i < 30; ++i) {
        auto& player = *players.emplace_back(std::make_unique<SoundPlayer>());
        // Three players share the long clip and 27 the short one, so both the streamed and the
        // kept kind are measured.
        player.SetClip(i < 3 ? music : effect);
        player.SetLooping(true);
        // Every other player runs at 0.9 of its speed, which adds the cost of reading between
        // samples.
        player.SetPitch(i % 2 ? 1.0f : 0.9f);
        player.Play();
    }
    const double frames = MillisecondsOf([] {
        // 600 frames are ten seconds of sound. Looping keeps all thirty players busy to the end.
        for (int i = 0; i < 600; ++i)
            Mixer::BeginFrame(1.0 / 60.0);
    });
    std::printf("30 sounds: %.3f ms a frame\n", frames / 600);
}

TEST_F(Benchmark, AFilm) {
    Window window;
    Window::Options options;
    options.isHeadless = true;
    ASSERT_TRUE(window.Open(options));
    FilmScreen screen;
    Film film("tests/data/film/Flashes.mp4", "");
    int pictures = 0;
    const double all = MillisecondsOf([&] {
        for (; film.GetState() == Film::State::Playing; ++pictures) {
            // Moves time on by 1/25 s in each round, and pictures counts the rounds.
            Mixer::BeginFrame(1.0 / 25.0);
            film.Update();
            screen.Show(film.GetPicture());
            screen.Draw(FilmScale::FitBest);
            window.Present();
        }
    });
    // An average over the rounds, which includes the film's sound and presenting the window.
    std::printf("a film: %.1f ms to decode and draw a picture of 1024 x 768\n", all / pictures);
}

} // namespace
