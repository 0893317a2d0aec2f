/*
 * Tests the mixer and the sound players by what they give out. Clips are made from simple
 * formulas, so the expected sample values are known in advance. Most tests change a player,
 * advance the mixer with Run and examine the left channel it returns, using the peak for loudness
 * and the largest step for clicks. Volume changes, pauses and stops fade over a short time, so a
 * first Run is often thrown away before measuring. The last tests open devices that are absent,
 * late, silent or frozen, and check that time goes on regardless.
 */
#include "engine/audio/Mixer.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioFilter.h"
#include "engine/audio/SoundPlayer.h"
#include "engine/base/Static.h"
#include "tests/support/TemporaryFolder.h"

#include <chrono>
#include <cmath>
#include <fstream>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <thread>
#include <unistd.h>

using namespace Engine;

namespace {

constexpr int Rate = Mixer::SampleRate;

// Builds a mono clip by calling sampleAt for each index. With a rate other than the mixer's, the
// same number of samples lasts longer or shorter: Rate samples at 22050 take Rate / 22050 seconds.
std::shared_ptr<AudioClip> MakeClip(int samples, int16_t (*sampleAt)(int), int rate = Rate) {
    std::vector<int16_t> content(static_cast<size_t>(samples));
    for (int i = 0; i < samples; ++i)
        content[size_t(i)] = sampleAt(i);
    return AudioClip::FromSamples("Clip", rate, 1, content);
}
// 16384 / 32768 is 0.5. As the value is constant, any step in the output comes from the mixer and
// not from the clip.
int16_t Steady(int) {
    return 16384;
}
int16_t Climbing(int i) { // every sample tells where it stands
    // Wraps at 20000 to stay within int16_t. Positions compared with it must lie below that.
    return int16_t(i % 20000);
}

std::shared_ptr<AudioClip> LoadOgg(const char* name) {
    std::ifstream file(std::string("tests/data/audio/") + name, std::ios::binary);
    std::string bytes((std::istreambuf_iterator<char>(file)), {});
    std::string problem;
    auto clip = AudioClip::FromOgg(name, std::move(bytes), problem);
    EXPECT_TRUE(clip) << problem;
    return clip;
}

class MixerTest : public testing::Test {
protected:
    // Every test starts by recording to memory, so no sound hardware is needed unless a test opens
    // a device itself.
    MixerTest() { Mixer::RecordToMemory(); }
    ~MixerTest() override { ForgetStatics(); }

    // The left side of what was given out meanwhile.
    std::vector<float> Run(double seconds) {
        // Rounds to whole frames of 1/60 s, as a product such as seconds * 60 may fall just below
        // the whole number. With 0.0 no frame runs, and only what was recorded before is returned.
        for (int frames = int(std::lround(seconds * 60.0)); frames > 0; --frames)
            Mixer::BeginFrame(1.0 / 60.0);
        // Taking the recording also empties it, so each Run returns only what came since the last
        // one.
        std::vector<float> both = Mixer::TakeRecording(), left;
        for (size_t i = 0; i < both.size(); i += 2)
            left.push_back(both[i]);
        return left;
    }
    // Sees steps within one recording only, not between the end of one Run and the start of the
    // next.
    static float FindLargestStep(const std::vector<float>& samples) {
        float largest = 0.0f;
        for (size_t i = 1; i < samples.size(); ++i)
            largest = std::max(largest, std::abs(samples[i] - samples[i - 1]));
        return largest;
    }
    static float FindPeak(const std::vector<float>& samples) {
        float peak = 0.0f;
        for (float sample : samples)
            peak = std::max(peak, std::abs(sample));
        return peak;
    }
};

} // namespace

TEST_F(MixerTest, GoesOnAtTheSampleWhereItWasPaused) {
    SoundPlayer player;
    player.SetClip(MakeClip(Rate, Climbing));
    player.Play();
    Run(0.2);
    player.Pause();
    // Lets the fade of the pause run out, so that the position read next is final.
    Run(0.1);
    const int64_t position = player.GetSamplePosition();
    EXPECT_GT(position, 0);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(FindPeak(Run(0.1)), 0.0f);

    player.Play();
    const std::vector<float> heard = Run(0.1);
    // Each sample value is its own index in the clip, so sample i after going on must be position
    // + i. At about 0.2 s the position is far enough below 20000 that the values don't wrap.
    for (int i : {96, 500, 2000}) // behind the soft beginning
        EXPECT_NEAR(heard[size_t(i)] * 32768.0f, float(position + i), 0.1f);
}

TEST_F(MixerTest, LoopsWithoutAGap) {
    for (const char* file : {"Tone.ogg", "LongTone.ogg"}) { // one that is kept, one that streams
        SoundPlayer player;
        player.SetClip(LoadOgg(file));
        player.SetLooping(true);
        player.Play();
        const int64_t seam = player.GetClip()->CountSamples();
        // Starts half a second before the end. The first 0.1 s with the fade is dropped, and the
        // next 0.8 s reach from 0.4 s before the seam to 0.4 s after it.
        player.SetSamplePosition(seam - Rate / 2);
        Run(0.1);
        const std::vector<float> heard = Run(0.8);
        EXPECT_NEAR(FindPeak(heard), 0.5f, 0.03f) << file;
        // A sine of 0.5 at 441 Hz rises by at most 0.5 * 2 * pi / 100 = 0.031 from sample to
        // sample, so 0.05 leaves room for compression but not for a click.
        EXPECT_LT(FindLargestStep(heard), 0.05f) << file; // the tone's own steepest place has 0.031
        for (size_t i = 0; i + 100 < heard.size(); ++i)   // 441 Hz: the same again after 100 samples
            ASSERT_NEAR(heard[i], heard[i + 100], 0.05f) << file << " at " << i;
        // A position within the first second shows that it went back to the start and didn't run
        // on past the end.
        EXPECT_LT(player.GetSamplePosition(), Rate) << file;
    }
}

// Applies one change after the other to the same player and measures each for 0.1 s. The order of
// the table matters: going on needs the pause before it, and unmute the mute. An abrupt start
// would be a step of 0.5, while 0.02 is the limit.
TEST_F(MixerTest, NothingClicks) {
    // The other clip has the same level at another sample rate, so changing to it also covers
    // resampling.
    const auto steady = MakeClip(Rate * 10, Steady), other = MakeClip(Rate * 10, Steady, 22050);
    struct {
        const char* name;
        void (*change)(SoundPlayer&, const std::shared_ptr<AudioClip>& other);
    } cases[] = {
        {"start", [](SoundPlayer& player, const auto&) { player.Play(); }},
        {"quieter", [](SoundPlayer& player, const auto&) { player.SetVolume(0.2f); }},
        {"pause", [](SoundPlayer& player, const auto&) { player.Pause(); }},
        {"going on", [](SoundPlayer& player, const auto&) { player.Play(); }},
        {"mute", [](SoundPlayer& player, const auto&) { player.SetMuted(true); }},
        {"unmute", [](SoundPlayer& player, const auto&) { player.SetMuted(false); }},
        {"jump", [](SoundPlayer& player, const auto&) { player.SetPosition(2.0f); }},
        {"another clip", [](SoundPlayer& player, const auto& other) { player.SetClip(other), player.Play(); }},
        {"one-shot", [](SoundPlayer& player, const auto& other) { player.PlayOneShot(other); }},
        {"master volume", [](SoundPlayer&, const auto&) { Mixer::SetVolume(0.3f); }},
        {"stop", [](SoundPlayer& player, const auto&) { player.Stop(); }},
    };
    SoundPlayer player;
    player.SetClip(steady);
    for (const auto& [name, change] : cases) {
        change(player, other);
        EXPECT_LT(FindLargestStep(Run(0.1)), 0.02f) << name;
    }
    player.Play();
    Run(0.1);
    {
        // A player destroyed while it sounds must fade out as well, so the Run after this block
        // hears its end.
        SoundPlayer gone;
        gone.SetClip(steady), gone.Play(), Run(0.1);
    }
    EXPECT_LT(FindLargestStep(Run(0.1)), 0.02f);
}

TEST_F(MixerTest, AnswersFollowTheRules) {
    // Lasts 0.1 s and 5 s: the one ends within a Run, the other outlasts the test.
    const auto shortClip = MakeClip(Rate / 10, Steady), longClip = MakeClip(Rate * 5, Steady);
    SoundPlayer player;
    player.SetClip(shortClip);
    player.Play();
    // The answer must be true before the mixer has run a single frame.
    EXPECT_TRUE(player.IsPlaying()) << "at once";
    Run(0.2);
    EXPECT_FALSE(player.IsPlaying()) << "after its natural end";
    // Ending by itself puts the position back to the start, as a new clip does further down.
    EXPECT_EQ(player.GetSamplePosition(), 0);

    player.SetClip(longClip);
    player.Play();
    Run(0.2);
    const int64_t position = player.GetSamplePosition();
    player.Play();
    Run(0.1);
    EXPECT_GT(player.GetSamplePosition(), position) << "playing what plays already changes nothing";

    player.PlayOneShot(longClip);
    // Changing the clip ends the long one at position 0, and what is still heard is the one-shot
    // alone.
    player.SetClip(shortClip);
    EXPECT_EQ(player.GetSamplePosition(), 0);
    EXPECT_TRUE(player.IsPlaying()) << "the one-shot goes on under another clip";
    EXPECT_GT(FindPeak(Run(0.1)), 0.4f);
    player.Pause();
    Run(0.1);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_EQ(FindPeak(Run(0.1)), 0.0f) << "it follows the pause";
    player.Continue();
    player.SetVolume(0.5f);
    Run(0.1);
    // The clip's 0.5 times the volume of 0.5 gives 0.25. The Run before it lets the fade pass.
    EXPECT_NEAR(FindPeak(Run(0.1)), 0.25f, 0.01f) << "and the volume";
    player.Stop();
    EXPECT_FALSE(player.IsPlaying());
    Run(0.1);
    EXPECT_EQ(FindPeak(Run(0.1)), 0.0f) << "and the stop";
}

TEST_F(MixerTest, ADelayedClipJoinsTheOneBeforeIt) {
    const auto begin = MakeClip(Rate / 4, Steady), loop = MakeClip(Rate, Steady);
    SoundPlayer first, second;
    first.SetClip(begin);
    second.SetClip(loop);
    first.Play();
    second.PlayLater(begin->GetLength());
    EXPECT_TRUE(second.IsPlaying());
    Run(0.1);
    // Covers 0.1 s to 0.5 s, with the seam at 0.25 s. A gap would show as a dip below 0.5, an
    // overlap as a rise towards 1.0.
    const std::vector<float> heard = Run(0.4);
    for (size_t i = 0; i < heard.size(); ++i)
        ASSERT_NEAR(heard[i], 0.5f, 0.01f) << "at " << i;
}

TEST_F(MixerTest, PitchAndSampleRateOnlyChangeTheSpeed) {
    struct {
        int rate;
        float pitch;
        double seconds;
    } cases[] = {{22050, 1.0f, 1.0}, {48000, 1.0f, 1.0}, {Rate, 2.0f, 0.5}, {Rate, 0.5f, 2.0}};
    for (const auto& [rate, pitch, seconds] : cases) {
        SoundPlayer player;
        // With as many samples as its rate, each clip lasts one second at normal pitch. Pitch 2.0
        // halves that and 0.5 doubles it.
        player.SetClip(MakeClip(rate, Steady, rate));
        player.SetPitch(pitch);
        player.Play();
        // Stops 0.05 s before the expected end and then goes 0.05 s past it, so the end must fall
        // into a window of 0.1 s.
        Run(seconds - 0.05);
        EXPECT_TRUE(player.IsPlaying()) << rate << " " << pitch;
        Run(0.1);
        EXPECT_FALSE(player.IsPlaying()) << rate << " " << pitch;
    }
}

TEST_F(MixerTest, FiltersSeeInterleavedBlocksOfOneLength) {
    struct Halver : AudioFilter {
        std::vector<size_t> lengths;
        void Process(std::span<float> samples, int channels) override {
            // The span holds the samples of all channels, so dividing by their number gives the
            // length in frames.
            lengths.push_back(samples.size() / size_t(channels));
            for (float& sample : samples)
                sample *= 0.5f;
        }
    };
    auto forSource = std::make_shared<Halver>(), forAll = std::make_shared<Halver>();
    SoundPlayer player;
    player.SetClip(MakeClip(Rate, Steady));
    player.SetFilter(forSource);
    Mixer::SetFilter(forAll);
    player.Play();
    Run(0.1);
    // Both filters halve: 0.5 from the clip, 0.25 after the source's, 0.125 after the one for
    // everything.
    EXPECT_NEAR(FindPeak(Run(0.1)), 0.125f, 0.001f);
    ASSERT_FALSE(forSource->lengths.empty());
    for (size_t length : forAll->lengths)
        EXPECT_EQ(length, size_t(MixerChannel::BlockFrames));
}

TEST_F(MixerTest, DamagedFilesAreRefusedOrEndInSilence) {
    std::string problem;
    EXPECT_FALSE(AudioClip::FromOgg("Text", "no ogg", problem));
    EXPECT_FALSE(problem.empty());
    EXPECT_FALSE(AudioClip::FromOgg("Empty", {}, problem));

    std::ifstream file("tests/data/audio/LongTone.ogg", std::ios::binary);
    std::string bytes((std::istreambuf_iterator<char>(file)), {});
    // Overwrites the bytes from a third to half of the file. The beginning stays whole, so the
    // clip still opens and the damage is met only while playing.
    for (size_t i = bytes.size() / 3; i < bytes.size() / 2; ++i)
        bytes[i] = char(i * 7);
    auto clip = AudioClip::FromOgg("Damaged", bytes, problem);
    ASSERT_TRUE(clip) << problem;
    SoundPlayer player;
    player.SetClip(clip);
    player.Play();
    Run(clip->GetLength() + 0.1);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_F(MixerTest, RunsInRealTimeWithoutASoundCard) {
    Mixer::OpenDevice();
    ASSERT_TRUE(Mixer::HasDevice());
    SoundPlayer player;
    player.SetClip(MakeClip(Rate / 5, Steady));
    player.Play();
    const auto begin = std::chrono::steady_clock::now();
    const auto seconds = [&] {
        return std::chrono::duration<double>(std::chrono::steady_clock::now() - begin).count();
    };
    // The ten seconds are a way out should the clip never end.
    while (player.IsPlaying() && seconds() < 10.0) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Mixer::BeginFrame(0.005);
    }
    EXPECT_FALSE(player.IsPlaying());
    // Frames alone could be run through in an instant. The lower limit shows that playing follows
    // the real clock once a device is open.
    EXPECT_GT(seconds(), 0.15); // of 0.2
    // Runs no frame and only fetches what was recorded during the loop.
    EXPECT_NEAR(FindPeak(Run(0.0)), 0.5f, 0.01f);
}

TEST_F(MixerTest, IsHeardInRealTimeOnceASoundServerComes) {
    const TemporaryFolder folder;
    const std::string heard = folder / "server/heard";
    setenv("SDL_AUDIODRIVER", "disk", 1); // writes what is heard, once there is the folder for it
    setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    // The folder for the output file doesn't exist yet, so opening can't succeed at first. It is
    // made only after the player has started, so the sound can arrive only if opening is tried
    // again.
    Mixer::OpenDevice();
    SoundPlayer player;
    player.SetClip(MakeClip(Rate, Steady));
    player.SetLooping(true);
    player.Play();
    Files::MakeFolder(folder / "server");
    // Silence is written as zero bytes, so the first other byte shows that the player itself is
    // heard.
    const auto isHeard = [&] { return Files::Read(heard).value_or("").find_first_not_of('\0') != std::string::npos; };
    // 6000 rounds of at least 5 ms give it 30 seconds or more.
    for (int frame = 0; frame < 6000 && !isHeard(); ++frame) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Mixer::BeginFrame(0.005);
    }
    EXPECT_TRUE(isHeard());
    Mixer::CloseDevice();
    unsetenv("SDL_AUDIODRIVER");
}

TEST_F(MixerTest, ASoundServerThatNeverAnswersHoldsUpNobody) {
    const TemporaryFolder folder;
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    const std::string path = folder / "server";
    // Copies one byte less than there is room for, so the zeroed last byte still ends the path.
    path.copy(address.sun_path, sizeof address.sun_path - 1);
    // Listens but never replies to the client. As it doesn't block, accept returns at once, so the
    // connection must already be waiting when OpenDevice returns.
    const int server = socket(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK, 0);
    ASSERT_EQ(bind(server, reinterpret_cast<const sockaddr*>(&address), sizeof address), 0);
    ASSERT_EQ(listen(server, 1), 0);
    setenv("SDL_AUDIODRIVER", "pulseaudio", 1);
    setenv("PULSE_SERVER", ("unix:" + path).c_str(), 1);

    const auto begin = std::chrono::steady_clock::now();
    Mixer::OpenDevice();
    const int asked = accept(server, nullptr, nullptr);
    EXPECT_GE(asked, 0);
    SoundPlayer player;
    player.SetClip(MakeClip(Rate / 5, Steady));
    player.Play();
    // The clip of 0.2 s has to end within 0.3 s although the server hasn't answered.
    Run(0.3);
    EXPECT_FALSE(player.IsPlaying());
    Mixer::CloseDevice();
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(20)); // it is given up after 30
    close(asked);
    close(server);
}

TEST_F(MixerTest, ASoundServerThatFreezesStopsNeitherTheTimeNorAFrame) {
    const TemporaryFolder folder;
    const std::string heard = folder / "heard";
    setenv("SDL_AUDIODRIVER", "disk", 1);
    setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    setenv("SDL_DISKAUDIODELAY", "60000", 1); // milliseconds after each block
    Mixer::OpenDevice();
    // Once the first block is in the file, the driver is in its pause of 60 seconds and takes
    // nothing more.
    while (Files::Read(heard).value_or("").empty())
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    SoundPlayer player;
    player.SetClip(MakeClip(Rate / 5, Steady));
    player.Play();
    Run(2.5);
    // After 2.5 s of frames the device still counts as present, as a short sleep looks the same as
    // a freeze.
    EXPECT_GT(Mixer::GetLatency(), 0.0) << "it may only sleep";
    const auto begin = std::chrono::steady_clock::now();
    // Brings the total to 4 s. The real time is measured because a frame that waited for the
    // device to close would take the full 2 s.
    Run(1.5);
    EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::milliseconds(1900)) << "closing it takes 2 s";
    EXPECT_FALSE(player.IsPlaying());
}
