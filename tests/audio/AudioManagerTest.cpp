#include "tests/audio/AudioTest.h"

using namespace Engine;

namespace {

constexpr float Near = 0.01f;

class AudioManagerTest : public AudioTest {};

} // namespace

// --- Switches, pause and focus

TEST_F(AudioManagerTest, WhatIsMutedDuringAFadeStaysSilent) {
    const auto clip = MakeClip("Track", 0.5f, 20.0f);
    struct {
        const char* name;
        void (*start)(const AudioManager::AudioClip& clip);
        void (*mute)(bool isMuted);
    } cases[] = {
        {"music", [](const auto& clip) { Audio().PlayMusic(clip); }, [](bool is) { Audio().MuteMusic(is); }},
        {"menu music", [](const auto& clip) { Audio().PlayUIMusic(clip); }, [](bool is) { Audio().MuteMusic(is); }},
        {"loop", [](const auto& clip) { Audio().PlayLoopingSFX("Hum", clip, 1.0f, true); },
         [](bool is) { Audio().MuteSFX(is); }},
    };
    for (const auto& [name, start, mute] : cases) {
        start(clip);
        EXPECT_NEAR(Hear(30), 0.25f, 0.02f) << name << ": half of the fade";
        mute(true);
        EXPECT_EQ(HearPeak(1.0f), 0.0f) << name;
        mute(false);
        EXPECT_NEAR(Hear(), 0.5f, Near) << name;
        Audio().StopAllAudio();
        Hear();
    }
}

TEST_F(AudioManagerTest, WhatBeginsWhileItIsSwitchedOffIsSilent) {
    const auto clip = MakeClip("Sound", 0.5f, 20.0f);
    Audio().MuteMusic(true);
    Audio().MuteSFX(true);
    Audio().PlayMusic(clip);
    Audio().PlayUIMusic(clip);
    Audio().PlaySFX(clip);
    Audio().PlayUISFX(clip, true);
    Audio().PlayLoopingSFX("Hum", clip, 1.0f, false);
    EXPECT_EQ(HearPeak(1.0f), 0.0f);
}

TEST_F(AudioManagerTest, TheGamesPauseHoldsAllButTheMusic) {
    Audio().GetObject().AddComponent<AudioManagerPauseHandler>();
    Audio().PlayMusic(MakeClip("Music", 0.4f, 20.0f), false);
    Audio().PlaySFX(MakeClip("Effect", 0.2f, 5.0f));
    Audio().PlayLoopingSFX("Hum", MakeClip("Hum", 0.1f, 1.0f), 1.0f, false);
    Audio().PlayVOSFX(MakeClip("Voice", 0.05f, 5.0f));
    EXPECT_NEAR(Hear(), 0.75f, Near);
    PauseManager::Instance().Pause();
    EXPECT_NEAR(Hear(), 0.4f, Near);
    StepSeconds(10.0f);
    PauseManager::Instance().Resume();
    EXPECT_NEAR(Hear(), 0.75f, Near) << "everything goes on where it was";
}

TEST_F(AudioManagerTest, WithoutTheFocusNothingSounds) {
    Audio().SetMusicAsLooping(true);
    Audio().PlayMusic(MakeClip("Old", 0.4f, 20.0f), false);
    Audio().PlayMusic(MakeClip("New", 0.2f, 20.0f));
    Audio().PlaySFX(MakeClip("Effect", 0.1f, 5.0f));
    Hear(30);
    World::TellFocus(false);
    EXPECT_EQ(HearPeak(0.2f), 0.0f) << "also while one track hands over to the other";
    World::TellFocus(true);
    EXPECT_NEAR(Hear(90), 0.3f, Near);

    PauseManager::Instance().Pause();
    World::TellFocus(false);
    EXPECT_NEAR(Hear(), 0.3f, Near) << "a paused game is left as it is";
    PauseManager::Instance().Resume();

    Audio().GetObject().AddComponent<AudioManagerPauseHandler>();
    Audio().PlayVOSFX(MakeClip("Voice", 0.05f, 5.0f));
    for (const bool doesPauseSpeak : {false, true}) {
        World::TellFocus(false);
        PauseManager::Instance().Pause();
        if (doesPauseSpeak) Audio().ResumeVOSFX();
        EXPECT_EQ(HearPeak(0.2f), 0.0f);
        World::TellFocus(true);
        EXPECT_NEAR(Hear(), doesPauseSpeak ? 0.25f : 0.2f, Near) << "the pause holds the rest";
        PauseManager::Instance().Resume();
    }
}

TEST_F(AudioManagerTest, EachSwitchTellsOnlyOfChanges) {
    struct Counter : Object {
        int count = 0;
        void Count(bool) { ++count; }
    } music, effects;
    for (int i = 0; i < 2; ++i) {
        Audio().AddOnMusicStatusChanged({&music, &Counter::Count});
        Audio().AddOnSFXStatusChanged({&effects, &Counter::Count});
    }
    for (int i = 0; i < 2; ++i) {
        Audio().MuteMusic(true);
        Audio().MuteSFX(true);
    }
    EXPECT_EQ(music.count, 1);
    EXPECT_EQ(effects.count, 1);
}

TEST_F(AudioManagerTest, IsGoneOnceTheGameEnds) {
    Audio();
    World::Quit();
    EXPECT_TRUE(AudioManager::IsInstanceNull());
    EXPECT_THROW(AudioManager::Instance(), MissingReference);
}

// --- Effects

TEST_F(AudioManagerTest, ElevenTapsAtOnceSoundTenTimes) {
    const auto tap = MakeClip("Tap", 0.05f, 1.0f);
    for (int i = 0; i < 11; ++i)
        Audio().PlaySFX(tap);
    EXPECT_NEAR(Hear(), 0.5f, Near);
    StepSeconds(1.0f);
    Audio().PlaySFX(tap);
    const AudioSource* source = Audio().GetCurrentSFXAudioSource();
    StepSeconds(1.1f);
    Audio().PlaySFX(tap);
    EXPECT_EQ(Audio().GetCurrentSFXAudioSource(), source) << "one after the other needs only one source";
}

TEST_F(AudioManagerTest, OnlyTheLastDelayedEffectSounds) {
    Audio().PlaySFX(MakeClip("First", 0.4f, 1.0f), 0.2f);
    Audio().PlaySFX(MakeClip("Second", 0.1f, 1.0f), 0.3f);
    EXPECT_EQ(HearPeak(0.2f), 0.0f);
    EXPECT_NEAR(Hear(15), 0.1f, Near);
}

TEST_F(AudioManagerTest, ALoopGoesFromItsBeginToItsEnd) {
    Audio().PlayLoopingSFX("Mixer", MakeClip("Begin", 0.1f, 0.5f), MakeClip("Loop", 0.2f, 0.3f),
                           MakeClip("End", 0.4f, 0.5f), 1.0f, false);
    EXPECT_NEAR(Hear(), 0.1f, Near);
    EXPECT_NEAR(Hear(60), 0.2f, Near);
    Audio().StopLoopingSFX("Mixer", false);
    EXPECT_NEAR(Hear(), 0.4f, Near);
    EXPECT_TRUE(Audio().IsLoopingSFXPlaying("Mixer")) << "until its end has sounded";
    EXPECT_EQ(Hear(60), 0.0f);
    EXPECT_FALSE(Audio().IsLoopingSFXPlaying("Mixer"));

    const size_t sources = Audio().GetObject().GetComponents<AudioSource>().size();
    Audio().PlayLoopingSFX("Whisk", MakeClip("Whirr", 0.3f, 0.1f), 0.5f, false);
    EXPECT_NEAR(Hear(60), 0.15f, Near);
    EXPECT_EQ(Audio().GetObject().GetComponents<AudioSource>().size(), sources) << "its sources serve the next one";
}

TEST_F(AudioManagerTest, ALoopStoppedDuringThePauseStaysGone) {
    const auto clip = MakeClip("Hum", 0.2f, 1.0f), end = MakeClip("End", 0.4f, 1.0f);
    for (bool fadeOut : {false, true}) {
        Audio().PlayLoopingSFX("Hum", nullptr, clip, end, 1.0f, false);
        Hear();
        Audio().PauseAllLoopingSFX();
        Audio().StopLoopingSFX("Hum", fadeOut);
        Audio().ResumeAllLoopingSFX();
        EXPECT_EQ(HearPeak(0.5f), 0.0f);
        EXPECT_FALSE(Audio().IsLoopingSFXPlaying("Hum"));
    }
}

TEST_F(AudioManagerTest, ALoopThatBeginsAnewWhileItFadesOutCanBeStoppedAgain) {
    const auto clip = MakeClip("Hum", 0.2f, 1.0f);
    Audio().PlayLoopingSFX("Hum", clip, 1.0f, false);
    Hear();
    Audio().StopLoopingSFX("Hum", true);
    Hear();
    Audio().PlayLoopingSFX("Hum", clip, 1.0f, false);
    EXPECT_NEAR(Hear(90), 0.2f, Near);
    EXPECT_EQ(TakeProblems(),
              std::vector<std::string>{"Can't play the looping SFX, \"Hum\" already exists in the AudioManager."});
    Audio().StopLoopingSFX("Hum", true);
    EXPECT_EQ(Hear(90), 0.0f);
    EXPECT_FALSE(Audio().IsLoopingSFXPlaying("Hum"));
}

// --- Music

TEST_F(AudioManagerTest, TracksHandOverToEachOther) {
    Audio().PlayMusic(MakeClip("Old", 0.4f, 20.0f));
    EXPECT_NEAR(Hear(90), 0.4f, Near);
    const auto track = MakeClip("New", 0.2f, 20.0f);
    Audio().PlayMusic(track);
    EXPECT_NEAR(Hear(30), 0.3f, 0.02f) << "half of each";
    EXPECT_NEAR(Hear(60), 0.2f, Near);
    EXPECT_EQ(Audio().PlayingMusicClipName(), "New");

    const float position = Audio().PlayingMusicAudioSource().GetPosition();
    Audio().PlayMusic(track);
    Step(5);
    EXPECT_GT(Audio().PlayingMusicAudioSource().GetPosition(), position) << "asked for twice, it goes on";
}

TEST_F(AudioManagerTest, AnOldFadeDoesntStopANewTrack) {
    Audio().PlayMusic(MakeClip("Old", 0.4f, 20.0f), false);
    Hear();
    Audio().StopMusic(true);
    Hear();
    Audio().PlayMusic(MakeClip("New", 0.2f, 20.0f), false);
    EXPECT_NEAR(Hear(120), 0.2f, Near);

    const auto menu = MakeClip("Menu", 0.3f, 20.0f);
    Audio().StopMusic(false);
    Audio().PlayUIMusic(menu);
    Hear(90);
    Audio().StopUIMusic(true);
    Hear();
    Audio().PlayUIMusic(menu);
    EXPECT_NEAR(Hear(120), 0.3f, Near) << "back in the menu before its music had gone";
}

TEST_F(AudioManagerTest, ATrackStartedWhileMutedIsHeardAtItsOwnVolumeLater) {
    Audio().MuteMusic(true);
    Audio().PlayMusic(MakeClip("Track", 0.4f, 20.0f), 0.5f);
    EXPECT_EQ(HearPeak(0.2f), 0.0f);
    Audio().MuteMusic(false);
    EXPECT_NEAR(Hear(), 0.2f, Near);
}

TEST_F(AudioManagerTest, MusicMakesRoomForAnEffectAndComesBack) {
    Audio().PlayMusic(MakeClip("Track", 0.4f, 20.0f), false);
    Audio().DuckMusic(0.2f, 3.0f, 2.0f); // 0.4 s down, 2.2 s low, 0.4 s up
    EXPECT_NEAR(Hear(12), 0.24f, 0.02f);
    EXPECT_NEAR(Hear(60), 0.08f, Near);
    Audio().DuckMusic(0.2f, 3.0f, 2.0f);
    EXPECT_NEAR(Hear(60), 0.08f, Near);
    EXPECT_NEAR(Hear(130), 0.4f, Near) << "a duck over a duck still knows the music's own volume";
}

TEST_F(AudioManagerTest, AfterThePayoffTheGamesThemeBeginsAnew) {
    WriteSound("Audio/Music/Music_IG_Music");
    Audio().PlayMusic(MakeClip("Music_IG_Music", 0.4f, 60.0f), false);
    Audio().PlayingMusicAudioSource().SetSamplePosition(15000);
    Audio().PlaySFXMuteMusic(MakeClip("Payoff", 0.2f, 2.0f));
    EXPECT_NEAR(Hear(90), 0.2f, Near);
    PauseManager::Instance().Pause();
    StepSeconds(5.0f);
    EXPECT_FALSE(Audio().IsPlayingMusic()) << "the pause doesn't count";
    PauseManager::Instance().Resume();
    StepSeconds(2.0f);
    EXPECT_EQ(Audio().PlayingMusicClipName(), "Music_IG_Music");
    EXPECT_LT(Audio().PlayingMusicAudioSource().GetSamplePosition(), 30000);
}

// --- Voices

TEST_F(AudioManagerTest, VoicesAreFoundByLanguage) {
    for (const char* path : {"Audio/VO/fr-CA/Both", "Audio/VO/fr/Both", "Audio/VO/fr/French", "Audio/VO/en/English",
                             "Audio/VO/Common", "Bare", "Audio/VO/de/Rewritten", "Audio/VO/en/Rewritten"})
        WriteSound(path);
    WriteContent("Audio/VO/de/Lines.txt", "# Said otherwise in the clip\nRewritten: Hallo!\n");
    struct {
        const char *key, *locale, *found, *foundForCallback;
    } cases[] = {
        {"Both", "fr-CA", "Audio/VO/fr-CA/Both", "Audio/VO/fr-CA/Both"},
        {"French", "fr-CA", "Audio/VO/fr/French", "Audio/VO/fr/French"},
        {"English", "fr-CA", "Audio/VO/en/English", ""},
        {"English", "de", "Audio/VO/en/English", ""},
        {"Common", "fr-CA", "Audio/VO/Common", ""},
        {"Bare", "fr-CA", "Bare", "Bare"},
        {"Rewritten", "de", "", ""},
        {"Common", "", "Audio/VO/Common", "Audio/VO/Common"},
        {"{0}", "en", "", ""},
    };
    Audio().SetUseLocalizedVO(true);
    const auto pathOf = [](const AudioManager::AudioClip& clip) { return clip ? clip->GetPath() : std::string(); };
    for (const auto& [key, locale, found, foundForCallback] : cases) {
        SpeakLocale(locale);
        EXPECT_EQ(pathOf(AudioManager::FindVO(key, true)), found) << key << " in " << locale;
        EXPECT_EQ(pathOf(Audio().GetClipFromLocalizedPath(key)), foundForCallback) << key << " in " << locale;
    }
}

TEST_F(AudioManagerTest, EveryLineWithACallbackEnds) {
    struct Listener : Object {
        std::string heard;
        void HearFirst() { heard += "1"; }
        void HearSecond() { heard += "2"; }
    } listener;
    const auto line = MakeClip("Line", 0.1f, 0.5f);
    Audio().PlayVOSFX(AudioManager::AudioClip(), {&listener, &Listener::HearFirst});
    EXPECT_EQ(std::exchange(listener.heard, ""), "1") << "a missing one at once";

    Audio().PlayVOSFX(line, {&listener, &Listener::HearFirst});
    Audio().StopVOSFX();
    StepSeconds(0.4f);
    EXPECT_EQ(listener.heard, "");
    StepSeconds(0.2f);
    EXPECT_EQ(std::exchange(listener.heard, ""), "1") << "a stopped one after its length";

    Audio().PlayVOSFX(line, {&listener, &Listener::HearFirst});
    Audio().PlayVOSFX(line, {&listener, &Listener::HearSecond});
    StepSeconds(2.0f);
    EXPECT_EQ(std::exchange(listener.heard, ""), "2") << "of several only the latest";

    Audio().EnableVO(false);
    Audio().PlayVOSFX(line, {&listener, &Listener::HearFirst});
    EXPECT_EQ(HearPeak(0.6f), 0.0f);
    EXPECT_EQ(listener.heard, "1") << "one that is switched off, too";
}
