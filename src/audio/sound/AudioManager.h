#pragma once
// The one place where the game makes sound: music, effects, voices, each with its switch and volume.
// Lives on an object of its own for the whole run, and is never made again after its end.

#include "audio/sound/LoopingSFX.h"
#include "core/pause/StoppableRoutine.h"
#include "engine/audio/AudioClip.h"
#include "engine/base/Event.h"
#include "engine/base/Value.h"
#include "engine/scene/Component.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class AudioManager : public Engine::Component {
public:
    using AudioClip = std::shared_ptr<Engine::AudioClip>;
    using VOSFXCompleteDelegate = Engine::Callback<>;
    using SFXCompleteDelegate = Engine::Callback<>;

    static constexpr const char* DEFAULT_SFX_PATH = "Audio/SFX/";
    static constexpr const char* DEFAULT_VO_PATH = "Audio/VO/";
    static constexpr const char* DEFAULT_MUSIC_PATH = "Audio/Music/";
    static constexpr float DELAY_AFTER_PAYOFF = 1.0f;
    static constexpr const char* PAYOFF_MUSIC_PATH = "Music_PayOff";
    static constexpr const char* SHORT_PAYOFF_MUSIC_PATH = "Music_ShortPayOff";

    struct AudioFadeParams {
        std::string Tag; // of a looping effect; empty for music
        Engine::Ref<Engine::AudioSource> Source;
        float InitialVolume = 0.0f;
        float EndVolume = 0.0f;
        bool StopOnEnd = false; // fading in: plays the clip once
    };
    struct DuckMusicParams {
        float InitialVolume = 0.0f;
        float TransitionTime = 0.0f; // of the way down, and of the way up
        float DuckedTime = 0.0f;     // between them
        float DuckedVolume = 0.0f;
        float VolumeChangePerSecond = 0.0f;
    };

    static void Describe(Engine::Class<AudioManager>& type);

    // Makes it if there is none yet. Throws `MissingReference` once the run is ending.
    static AudioManager& Instance();
    // Never makes one. For whoever may run while the game ends.
    static bool IsInstanceNull();

    // --- The player's switches, and the volumes

    void MuteMusic(bool mute);
    void MuteSFX(bool mute);
    void EnableVO(bool enable);
    void MuteMusicAndSave(bool mute);
    bool IsMusicMuted() const { return m_IsMusicMuted; }
    bool IsSFXMuted() const { return m_IsSFXMuted; }
    bool IsVOEnabled() const { return m_IsVOEnabled; }
    // Reads the three switches again, without applying them.
    void Initialize();
    // Told whether it has just been muted. Added twice, a listener is told once.
    void AddOnMusicStatusChanged(const Engine::Callback<bool>& listener);
    void RemoveOnMusicStatusChanged(const Engine::Callback<bool>& listener) { m_OnMusicStatusChanged.Remove(listener); }
    void AddOnSFXStatusChanged(const Engine::Callback<bool>& listener);
    void RemoveOnSFXStatusChanged(const Engine::Callback<bool>& listener) { m_OnSFXStatusChanged.Remove(listener); }

    // For what is started from then on; values outside of 0 to 1 are ignored.
    float MusicVolume() const { return m_MusicVolume; }
    void ChangeMusicVolume(float volume);
    float SFXVolume() const { return m_SFXVolume; }
    void SetSFXVolume(float volume);
    float VOSFXVolume() const { return m_VOSFXVolume; }
    void SetVOSFXVolume(float volume);
    // Back to the volumes of the channels.
    void ResetVolume();
    float FadeTime() const { return m_FadeTime; }
    void SetFadeTime(float seconds);
    void ResetFadeTime() { m_FadeTime = m_defaultFadeTime; }
    // The fades of a source of one's own, for the caller to start.
    Engine::Routine SFXFadeIn(AudioFadeParams params) { return FadeIn(std::move(params)); }
    Engine::Routine SFXFadeOut(AudioFadeParams params) { return FadeOut(std::move(params)); }

    bool UseLocalizedVO() const { return m_UseLocalizedVO; }
    void SetUseLocalizedVO(bool isLocalized) { m_UseLocalizedVO = isLocalized; }
    bool ShouldHandleFocusChange() const { return m_ShouldHandleFocusChange; }
    void SetShouldHandleFocusChange(bool shouldHandle) { m_ShouldHandleFocusChange = shouldHandle; }

    // --- Everything at once

    void PauseAll();
    void ResumeAll();
    void PauseAllSFX(bool paused);
    void StopAllAudio();
    static void StopAll();
    // It sounds, or was paused in the midst of its clip.
    static bool IsAudioSourcePlaying(const Engine::AudioSource* source);

    // --- Buttons

    void PlayUISFX(const AudioClip& clip, bool playOneShot);
    void PlayUISFX(std::string_view path);
    bool IsUISFXPlaying() const { return m_UISFXAudioSource->IsPlaying(); }
    void StopUISFX();
    void PauseUISFX();
    void ResumeUISFX();

    // --- Voices. Whoever lets friends speak goes through the VOController.

    void PlayVOSFX(std::string_view key);
    void PlayVOSFX(const AudioClip& clip, float volumeAdjustment = 1.0f);
    // Called after the clip's length, also if the line was refused or stopped; at once if there is no such clip.
    // Of several lines only the latest callback counts.
    void PlayVOSFX(const AudioClip& clip, const VOSFXCompleteDelegate& callback);
    void PlayVOSFX(std::string_view key, const VOSFXCompleteDelegate& callback);
    void StopVOSFX();
    bool IsVOSFXPlaying() const { return m_VOSFXAudioSource->IsPlaying(); }
    bool IsVOSFXPaused() const { return m_IsPausedVOSFX; }
    bool IsPausedVOSFX() const { return m_IsPausedVOSFX; }
    void PauseVOSFX();
    void ResumeVOSFX();

    // --- Sound of films, and the narrator's source

    void PlayVideoSource(const AudioClip& clip, bool looping);
    void StopVideoSource();
    void PauseVideoSource();
    void ResumeVideoSource();
    Engine::AudioSource* VideoAudioSource() const { return m_VideoAudioSource.Get(); }
    Engine::AudioSource* NarratorAudioSource() const { return m_NarratorAudioSource.Get(); }

    // --- Effects: ten sources in turn, so that one cuts another only when all of them sound

    void PlaySFX(const AudioClip& clip, float delay = 0.0f) { PlaySFX(clip, delay, m_SFXVolume); }
    void PlaySFXatVolume(const AudioClip& clip, float volume) { PlaySFX(clip, 0.0f, volume); }
    // Only one can wait for its delay at a time.
    void PlaySFX(const AudioClip& clip, float delay, float volume);
    void PlaySFX(std::string_view path, bool localized, float delay, float volume);
    void PlaySFX() { ResumeSFX(); }
    void PlayRandomSFX(const std::vector<AudioClip>& clips);
    void PlayRandomSFX(const std::vector<std::string>& paths, bool localized, float delay);
    // Called after the clip's length. It stays set: a second effect's callback is called for both.
    void PlayRandomSFX(const std::vector<AudioClip>& clips, const SFXCompleteDelegate& callback);
    void StopRandomSFX();
    void StopSFX();
    void StopSFX(const AudioClip& clip);
    bool IsSFXPlaying(const AudioClip& clip) const;
    void PauseSFX();
    void ResumeSFX();
    Engine::AudioSource* GetCurrentSFXAudioSource() const;

    // --- Effects that go on until they are stopped, by tag. A tag that sounds already starts again.

    void PlayLoopingSFX(std::string_view tag, const AudioClip& beginClip, const AudioClip& loopClip,
                        const AudioClip& endClip, float volume, bool fadeIn);
    void PlayLoopingSFX(std::string_view tag, const AudioClip& loopClip, float volume, bool fadeIn);
    void PlayLoopingSFX(std::string_view tag, std::string_view path, float volume, bool fadeIn = true);
    void PlayLoopingSFX(std::string_view tag, std::string_view beginPath, std::string_view loopPath,
                        std::string_view endPath, float volume, bool fadeIn);
    void StopLoopingSFX(std::string_view tag, bool fadeOut);
    void RemoveLoopingSFX(std::string_view tag);
    // True until it is removed, whatever its sources do.
    bool IsLoopingSFXPlaying(std::string_view sfxName) const { return m_LoopingSFXs.Has(sfxName); }
    void SetSFXLoopVolume(std::string_view tag, float volume);
    void PauseLoopingSFX(std::string_view tag);
    void ResumeLoopingSFX(std::string_view tag);
    void PauseAllLoopingSFX();
    void ResumeAllLoopingSFX();
    void PlayAllLoopingSFX() { ResumeAllLoopingSFX(); }
    void StopAllLoopingSFX() { RemoveAllLoopingSFX(); }
    void RemoveAllLoopingSFX();

    // --- Music: two sources that hand over to each other

    void PlayMusic(const AudioClip& clip, bool crossFade, float volume, bool playOneShot, int timeSamples);
    void PlayMusic(const AudioClip& clip, bool crossFade = true) {
        PlayMusic(clip, crossFade, m_MusicVolume, false, 0);
    }
    void PlayMusic(const AudioClip& clip, float volume) { PlayMusic(clip, true, volume, false, 0); }
    void PlayMusic(std::string_view path, bool crossFade, float volume);
    void PlayMusic(std::string_view path, bool crossFade = true) { PlayMusic(path, crossFade, m_MusicVolume); }
    void PlayMusic(std::string_view path, float volume) { PlayMusic(path, true, volume); }
    void PlayMusicAtTime(std::string_view path, float time);
    // Begins where the present track is, and takes both there.
    void PlayMusicInSync(const AudioClip& clip, bool crossFade);
    // Goes on after a pause, if the track loops.
    void PlayMusic();
    void PauseMusic();
    void StopMusic(bool fadeOut = true);
    bool MusicPaused() const { return m_IsMusicPaused; }
    void SetMusicPaused(bool isPaused) { m_IsMusicPaused = isPaused; }
    void SetMusicAsLooping(bool loop);
    // Of the track that plays; nothing while music is muted.
    void SetMusicVolume(float volume);
    void FadeMusicVolume(float initialVolume, float fadeVolume);
    Engine::AudioSource& PlayingMusicAudioSource() const;
    AudioClip PlayingMusicClip() const { return PlayingMusicAudioSource().GetClip(); }
    std::string PlayingMusicClipName() const;
    bool IsPlayingMusic() const { return m_MusicAudioSource1->IsPlaying() || m_MusicAudioSource2->IsPlaying(); }

    void PlayUIMusic(const AudioClip& clip, bool fadeIn = true);
    void PlayUIMusic(std::string_view path, bool fadeIn = true);
    void PlayUIMusic(); // goes on
    void PauseUIMusic() { m_UIMusicAudioSource->Pause(); }
    void StopUIMusic(bool fadeOut = true);
    void SetUIMusicVolume(float volume);
    bool IsUIPlayingMusic() const { return m_UIMusicAudioSource->IsPlaying(); }

    // Nothing if that track is there already. An adjustment above 1, or none above 0, counts as 1.
    void PlayBackgroundMusic(std::string_view name, float volume, float adjustment);
    void PlayBackgroundMusic(std::string_view name) { PlayBackgroundMusic(name, m_BackgroundMusicVolume, 1.0f); }
    // Numbers as text, which must be numbers: else std::invalid_argument, and nothing plays.
    void PlayBackgroundMusic(std::string_view name, std::string_view adjustment);
    void ResetBackgroundMusic(std::string_view name);
    void PlayTwoBackgroundMusic(std::string_view musicPlayOnce, std::string_view musicPlayLoop);
    void PlayTwoBackgroundMusicPercentAdjust(std::string_view musicPlayOnce, std::string_view musicPlayLoop,
                                             std::string_view onceFactor, std::string_view loopFactor);
    void PlayTwoBackgroundMusic(std::string_view musicPlayOnce, std::string_view musicPlayLoop,
                                std::string_view onceVolume, std::string_view loopVolume);
    void PlayBackgroundMusicOnce(std::string_view musicPlayOnce);
    void PlayBackgroundTheme(std::string_view audioClipName);

    // Quieter for a while, ways down and up included, so that something else is heard.
    void DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond);
    void DuckMusic(const DuckMusicParams& params);
    void CancelMusicDuckingCoroutine();
    void PlaySFXWithMusicDucking(const AudioClip& clip, float duckedVolume, float volumeChangePerSecond);

    // The tunes for a finished dish. While a long one sounds the music is silent; then the game's own theme comes back.
    void PlayPayoffSFX(bool useShortVersion);
    void PlayShortPayoffSFX(bool muteInGameMusic);
    void PlaySFXMuteMusic(const AudioClip& clip);
    void PlaySFXMuteMusic(std::string_view audioClipPath);

    // --- Clips in the player's language

    // The present locale and those that it falls back to.
    static std::vector<std::string> GetFallbackLocaleIdentifiers();
    // The first that exists with one of them in place of {0}.
    template <class T>
    static std::shared_ptr<T> LoadLocalizedResource(std::string_view pathFormat) {
        for (const std::string& identifier : GetFallbackLocaleIdentifiers())
            if (auto found = Engine::Resources::Load<T>(PutIn(pathFormat, identifier))) return found;
        return nullptr;
    }
    static AudioClip LoadSFXClip(std::string_view path, bool isLocalized);
    static AudioClip FindVO(std::string_view path, bool isLocalized);
    static AudioClip FindSFX(std::string_view path);
    // Looks only into the present locale's folder, and then for the path itself.
    AudioClip GetClipFromLocalizedPath(std::string_view path) const;

protected:
    void OnCreated() override;
    void OnUpdate() override;
    void OnDestroyed() override;
    void OnApplicationFocus(bool hasFocus) override;
    void OnApplicationQuit() override;

private:
    struct MusicFade {
        Engine::RoutineHandle Coroutine; // reads as not running once the fade is over
        AudioFadeParams Params;
    };
    struct Life {
        Engine::Ref<AudioManager> Instance;
        bool IsDestroyed = false; // for the rest of the run
    };
    static Life& GetLife();
    static std::string PutIn(std::string_view pathFormat, std::string_view identifier);
    static AudioClip LoadMusicClip(std::string_view name);

    Engine::AudioSource& AddSource(Engine::SceneObject& object, float volume);
    void VOSFXOver();
    void SFXOver();

    Engine::Routine PlaySFXWithDelay(AudioClip clip, float delay, float volume);
    void PlaySFXOnAudioSource(const AudioClip& clip, float volume);

    Engine::Routine FadeIn(AudioFadeParams params);
    Engine::Routine FadeOut(AudioFadeParams params);
    void FadeInMusic(MusicFade& fade, AudioFadeParams params);
    void FadeOutMusic(MusicFade& fade, AudioFadeParams params);
    // Of two fades on one source the older would spoil what the newer does.
    void StopFadesOf(const Engine::AudioSource& source);
    bool IsFading(const Engine::AudioSource& source) const;
    void Silence(Engine::AudioSource& source);

    Engine::AudioSource& TakeLoopSource(float volume);
    void StartLoopingSFXCoroutine(const std::string& tag, Engine::Routine routine);
    void StopLoopingSFXCoroutine(std::string_view tag);
    void RemoveLoopingSFXCoroutine(std::string_view tag);
    Engine::Routine RemoveLoopingSFXObject(std::string tag);

    Engine::Routine PlayTwoBackgroundMusicCoroutine(std::string once, std::string loop, float onceVolume,
                                                    float loopVolume);
    void StartTwoBackgroundMusic(std::string_view once, std::string_view loop, float onceVolume, float loopVolume);
    Engine::Routine DuckMusicCoroutine(DuckMusicParams params);

    Engine::Ref<Engine::AudioSource> m_NarratorAudioSource;
    std::vector<Engine::Ref<Engine::AudioSource>> m_SFXAudioSourceList;
    Engine::Ref<Engine::AudioSource> m_UISFXAudioSource;
    Engine::Ref<Engine::AudioSource> m_VOSFXAudioSource;
    Engine::Ref<Engine::AudioSource> m_UIMusicAudioSource;
    Engine::Ref<Engine::AudioSource> m_VideoAudioSource;
    Engine::Ref<Engine::AudioSource> m_MusicAudioSource1, m_MusicAudioSource2;
    Engine::Ref<Engine::SceneObject> m_MusicChild;
    Engine::Event<bool> m_OnMusicStatusChanged, m_OnSFXStatusChanged;

    float m_defaultFadeTime = 1.0f;
    float m_FadeTime = 1.0f;
    float m_MusicVolume = 1.0f;
    float m_UIMusicVolume = 1.0f;
    float m_VideoAudioVolume = 1.0f;
    float m_CustomMusicVolume = 1.0f;
    bool m_IsPlayingCustomMusicVolume = false; // the track was started at a volume of its own
    float m_BackgroundMusicVolume = 1.0f;
    float m_SFXVolume = 1.0f;
    float m_VOSFXVolume = 1.0f;
    float m_CurrentUISFXVolume = 1.0f;

    Engine::OrderedMap<LoopingSFX> m_LoopingSFXs;
    std::vector<Engine::Ref<Engine::AudioSource>> m_SpareLoopSources; // of effects that have ended
    Engine::OrderedMap<StoppableRoutine> m_LoopingSFXCoroutines;      // one works on each effect at most
    std::vector<std::string> m_FadingSFXs;                            // tags that fade out

    int m_MaxSFXAudioSource = 10;
    int m_CurrentSFXAudioSource = -1;
    bool m_IsMusicMuted = false, m_IsSFXMuted = false, m_IsVOEnabled = true;
    bool m_IsMusicPaused = false, m_IsPausedLoopingSFX = false, m_IsPausedSFX = false, m_IsPausedUISFX = false,
         m_IsPausedVOSFX = false;
    MusicFade m_MusicFadeIn, m_MusicFadeOut, m_UIMusicFadeIn, m_UIMusicFadeOut;
    bool m_IsHandlingApplicationPause = false;
    bool m_DoVoicesAwaitFocus = false; // somebody wanted them meanwhile
    bool m_ShouldHandleFocusChange = false;
    bool m_UseLocalizedVO = false;

    VOSFXCompleteDelegate m_VOSFXCompletedDelegate;
    SFXCompleteDelegate m_SFXCompleteDelegate;
    int m_VOSFXOverInvokeNB = 0; // lines with a callback whose time isn't up
    DuckMusicParams sDuckingParams;
    bool sDuckingActive = false;
    bool m_IsPLayingPayoffMusic = false;
    float m_PayoffMusicTimer = 0.0f;
};
