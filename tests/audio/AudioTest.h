#pragma once
// A fixture with the game's audio manager on the frames' time, and an ear at the mixer's output.

#include "audio/sound/AudioManager.h"
#include "audio/sound/AudioManagerPauseHandler.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/audio/AudioSystem.h"
#include "engine/audio/Mixer.h"
#include "localization/LocalizationService.h"
#include "src/RegisterGame.h"
#include "tests/support/EngineTest.h"
#include "tests/support/TemporaryFolder.h"

class AudioTest : TemporaryFolder, public EngineTest {
protected:
    AudioTest() {
        RegisterGame();
        m_Loop.Add(std::make_unique<Engine::AudioSystem>(Engine::AudioSystem::Pace::Frames));
        Engine::Mixer::RecordToMemory();
    }
    static AudioManager& Audio() { return AudioManager::Instance(); }

    // Every sample has this value, so that the loudness tells which clips sound.
    static AudioManager::AudioClip MakeClip(const char* name, float value, float seconds) {
        const std::vector<int16_t> samples(size_t(seconds * Engine::Mixer::SampleRate), int16_t(value * 32768.0f));
        return Engine::AudioClip::FromSamples(name, Engine::Mixer::SampleRate, 1, samples);
    }
    // What is heard at the end of some frames from now.
    float Hear(int frames = 6) {
        Step(frames);
        const std::vector<float> heard = Engine::Mixer::TakeRecording();
        return heard.empty() ? 0.0f : heard.back();
    }
    // The loudest moment in that time.
    float HearPeak(float seconds) {
        Step(2); // what was cut off just now goes out softly
        Engine::Mixer::TakeRecording();
        StepSeconds(seconds);
        float peak = 0.0f;
        for (float sample : Engine::Mixer::TakeRecording())
            peak = std::max(peak, std::abs(sample));
        return peak;
    }
    // A sound file at this path.
    void WriteSound(const std::string& path) {
        static const std::string tone = *Engine::Resources::ReadFile("tests/data/audio/Tone.ogg");
        WriteContent(path + ".ogg", tone);
    }
    // An empty one takes the service away.
    static void SpeakLocale(std::string_view id) {
        const auto locale = Locale::Parse(id);
        auto service = locale ? std::make_shared<LocalizationService>(std::vector<LocalizedFont>()) : nullptr;
        if (service) service->SetLocale(*locale);
        CoreServices::Set<ILocalizationService>(service);
    }
};
