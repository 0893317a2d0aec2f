/*
 * Checks audio as a game meets it: clips loaded by path, sources written in scene files, a filter
 * on the listener, and the report of a new output device. The fixture puts an audio system into
 * the engine loop and fills a content folder with one good and one broken clip. Tests then change
 * objects, advance the loop with Step or StepSeconds, and judge the result by the component's
 * answers or by the samples the mixer recorded. A change needs a few steps before its effect can
 * be measured in the recording.
 */
#include "engine/audio/AudioSource.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioFilter.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSystem.h"
#include "engine/audio/Mixer.h"
#include "engine/graphics/device/Window.h"
#include "tests/support/EngineTest.h"

#include <SDL_events.h>
#include <filesystem>

using namespace Engine;

namespace {

class RouteHearer : public Component {
public:
    // Hear is registered under another name and is not called directly in this test, so that name
    // is its only link to the engine.
    static void Describe(Class<RouteHearer>& type) { type.Method("AudioRouteChangedCallback", &RouteHearer::Hear); }
    void Hear(std::string route) { m_Heard += route + " "; }
    std::string m_Heard;
};

class AudioSourceTest : public EngineTest {
protected:
    AudioSourceTest() {
        m_Loop.Add(std::make_unique<AudioSystem>(AudioSystem::Pace::Frames));
        WriteContent("Audio/SFX/Broken.ogg", "this is no sound");
        // copy_file makes no folders, so this has to come after WriteContent has put a file into
        // Audio/SFX.
        std::filesystem::copy_file("tests/data/audio/Tone.ogg", m_Folder + "/Audio/SFX/Tone.ogg");
    }
};

} // namespace

TEST_F(AudioSourceTest, APathAlwaysGivesTheSameClip) {
    const auto clip = Resources::Load<AudioClip>("Audio/SFX/Tone");
    ASSERT_TRUE(clip);
    // The doubled slash must not lead to a second clip: both spellings give the same pointer.
    EXPECT_EQ(clip, Resources::Load<AudioClip>("Audio//SFX/Tone"));
    EXPECT_EQ(clip->GetName(), "Tone");
    EXPECT_NEAR(clip->GetLength(), 1.0f, 0.001f);
    EXPECT_EQ(clip->GetSampleRate(), 44100);

    // A missing clip gives null without a logged problem, while a file that is there but can't be
    // decoded gives null and exactly one.
    EXPECT_FALSE(Resources::Load<AudioClip>("Audio/SFX/Missing"));
    EXPECT_TRUE(TakeProblems().empty());
    EXPECT_FALSE(Resources::Load<AudioClip>("Audio/SFX/Broken"));
    EXPECT_EQ(TakeProblems().size(), 1u);
}

TEST_F(AudioSourceTest, AnAuthoredSourceSoundsWhileItsObjectIsOn) {
    WriteContent("Scenes/Hum.scene", "<Object name='Hum'><AudioSource clip='Audio/SFX/Tone' volume='0.5' loop='true' "
                                     "playsWhenEnabled='true'/></Object>");
    Scenes::Load("Hum", LoadMode::Additive);
    Step(2);
    SceneObject* object = Scenes::FindObject("Hum");
    ASSERT_TRUE(object);
    AudioSource& source = *object->GetComponent<AudioSource>();
    EXPECT_TRUE(source.IsPlaying());
    EXPECT_EQ(source.GetVolume(), 0.5f);
    // The clip lasts one second, so after 1.5 seconds only a looping source still plays.
    StepSeconds(1.5f);
    EXPECT_TRUE(source.IsPlaying());
    object->SetActive(false);
    EXPECT_FALSE(source.IsPlaying());
    object->SetActive(true);
    EXPECT_TRUE(source.IsPlaying());
    Destroy(object);
    Step(3); // its end goes out softly
    // Recording begins after the fade, as every sample must then be exactly zero.
    Mixer::RecordToMemory();
    Step(5);
    for (float sample : Mixer::TakeRecording())
        ASSERT_EQ(sample, 0.0f);
}

TEST_F(AudioSourceTest, TheListenersFilterHearsEverythingWhileItIsOn) {
    struct Silencer : AudioFilter {
        void Process(std::span<float> samples, int) override { std::fill(samples.begin(), samples.end(), 0.0f); }
    };
    auto& listener = SceneObject::Create("Ear").AddComponent<AudioListener>();
    auto& source = SceneObject::Create("Hum").AddComponent<AudioSource>();
    source.SetClip(Resources::Load<AudioClip>("Audio/SFX/Tone"));
    source.SetLooping(true);
    source.Play();
    // The first five steps let the latest change take hold before recording starts, and the next
    // five are what is judged.
    const auto isHeard = [&] {
        Step(5);
        Mixer::RecordToMemory();
        Step(5);
        const std::vector<float> samples = Mixer::TakeRecording();
        return std::any_of(samples.begin(), samples.end(), [](float sample) { return sample != 0.0f; });
    };
    EXPECT_TRUE(isHeard());
    listener.SetFilter(std::make_shared<Silencer>());
    EXPECT_FALSE(isHeard());
    // Switching the listener off has to take its filter out of the path too, so the tone comes
    // back.
    listener.SetEnabled(false);
    EXPECT_TRUE(isHeard());
}

TEST_F(AudioSourceTest, NewOutputsAreReportedToTheGame) {
    ClassRegistry().Add<RouteHearer>("RouteHearer");
    auto& hearer = SceneObject::Create("AudioRouteListener").AddComponent<RouteHearer>();
    SDL_Event event = {};
    event.type = SDL_AUDIODEVICEADDED;
    // The event is raised by hand, so no real device has to be plugged in.
    Window::EventArrived().Raise(event);
    EXPECT_EQ(hearer.m_Heard, "Speaker ");
    EXPECT_EQ(AudioDevice::RouteOf("USB Headset Analog Stereo"), "Headphones");
    EXPECT_EQ(AudioDevice::RouteOf("Built-in Audio"), "Speaker");
}
