#include "audio/sound/SimulatedStereoAudio.h"
#include "audio/sound/SpokenTexts.h"
#include "audio/voice/VOData.h"
#include "engine/audio/AudioListener.h"
#include "engine/platform/Preferences.h"
#include "parents/preferences/UserPreferences.h"
#include "save/IUserPreferences.h"
#include "save/SaveManager.h"
#include "tests/audio/AudioTest.h"
#include "tests/support/GameRun.h"

using namespace Engine;

namespace {
class AudioPartsTest : public AudioTest {};
} // namespace

TEST_F(AudioPartsTest, SimulatedStereoDelaysTheRightSideByABlock) {
    constexpr int Block = MixerChannel::BlockFrames;
    std::vector<int16_t> climbing(Block * 10);
    for (size_t i = 0; i < climbing.size(); ++i)
        climbing[i] = int16_t(i);
    auto& ear = SceneObject::Create("Ear");
    ear.AddComponent<AudioListener>();
    auto& effect = ear.AddComponent<SimulatedStereoAudio>();
    auto& source = SceneObject::Create("Source").AddComponent<AudioSource>();
    source.SetClip(AudioClip::FromSamples("Climbing", Mixer::SampleRate, 1, climbing));
    source.Play();
    Step(5);
    std::vector<float> heard = Mixer::TakeRecording();
    const size_t frame = Block * 2 + 100;
    EXPECT_NEAR(heard[frame * 2] * 32768.0f, float(frame), 0.1f);
    EXPECT_NEAR(heard[frame * 2 + 1] * 32768.0f, float(frame - Block), 0.1f);

    effect.SetEnabled(false);
    Step(2);
    heard = Mixer::TakeRecording();
    EXPECT_EQ(heard[200], heard[201]);
}

TEST(UserPreferences, SilenceOutlivesTheGame) {
    using Settings::Configurations::UserPreferences;
    TemporaryFolder folder;
    {
        GameRun run;
        EXPECT_FALSE(AudioManager::Instance().IsMusicMuted());
        Preferences::SetInt("isSFXOn", 0); // as an older version left it
        CoreServices::Get<IUserPreferences>()->SetMusicEnabled(false);
        EXPECT_TRUE(AudioManager::Instance().IsMusicMuted());
    }
    GameRun run;
    EXPECT_TRUE(AudioManager::Instance().IsMusicMuted());
    EXPECT_TRUE(AudioManager::Instance().IsSFXMuted());
    EXPECT_TRUE(AudioManager::Instance().IsVOEnabled());
    EXPECT_FALSE(Preferences::Has("isSFXOn"));
}

// Needs the sounds that the build makes (target "content").
TEST_F(AudioPartsTest, EveryLineOfTheCatalogueIsSpokenInEveryLanguage) {
    EXPECT_FALSE(VOData::GetAllPaths().empty());
    Audio().SetUseLocalizedVO(true);
    SpeakLocale("en");
    for (const Locale& each : std::vector<Locale>(CoreServices::Get<ILocalizationService>()->GetSupportedLocales())) {
        const std::string locale = each.ID();
        SpeakLocale(locale);
        // Else English stands in, except for what is waited for.
        const bool hasVoice = !SpokenTexts::Load(locale).empty();
        for (const std::string& path : VOData::GetAllPaths()) {
            EXPECT_TRUE(AudioManager::FindVO(path, true)) << path << " in " << locale;
            if (!hasVoice) continue;
            EXPECT_TRUE(Audio().GetClipFromLocalizedPath(path)) << path << " in " << locale << ", with a callback";
        }
    }
}
