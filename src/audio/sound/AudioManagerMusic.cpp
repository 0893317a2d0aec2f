// The audio manager's music: tracks that hand over to each other, the menu's music, and what makes room for a while.

#include "audio/sound/AudioManager.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"

#include <stdexcept>

using namespace Engine;

namespace {

constexpr const char* InGameTheme = "Music_IG_Music";

// Drops spaces around the text and commas within it: " 1,250.5 " gives 1250.5. The decimal mark
// therefore has to be a point. Text that isn't a number throws invalid_argument, which the callers
// here let through.
float ParseNumber(std::string_view text) {
    const auto number = Text::ToFloat(Text::Replaced(Text::Trimmed(text), ",", ""));
    if (!number) throw std::invalid_argument(Text::Format("'{0}' isn't a number.", text));
    return *number;
}

} // namespace

// --- Two sources that hand over to each other

void AudioManager::PlayMusic(const AudioClip& clip, bool crossFade, float volume, bool playOneShot, int timeSamples) {
    // A missing clip leaves the present music as it is.
    if (!clip) return;
    // A volume other than the general one is noted as a custom one, even if the clip turns out to
    // be playing already.
    m_IsPlayingCustomMusicVolume = volume != m_MusicVolume;
    if (m_IsPlayingCustomMusicVolume) m_CustomMusicVolume = volume;

    AudioSource &first = *m_MusicAudioSource1, &second = *m_MusicAudioSource2;
    // A clip that already sounds on either source isn't started over, unless it is the one fading
    // out: then it was about to vanish and has to be played anew.
    const bool isThere =
        (first.IsPlaying() && first.GetClip() == clip) || (second.IsPlaying() && second.GetClip() == clip);
    const Ref<AudioSource>& leaving = m_MusicFadeOut.Params.Source;
    const bool isLeaving = m_MusicFadeOut.Coroutine.IsRunning() && leaving && leaving->GetClip() == clip;
    if (isThere && !isLeaving) return;

    // When a cross-fade isn't wanted, or couldn't be heard because of pause or mute, both sources
    // are cleared and the first takes the clip.
    if (!crossFade || m_IsMusicPaused || m_IsMusicMuted) {
        Silence(second);
        Silence(first);
        // Set after Silence, which has ended the fades that could still change this volume.
        first.SetVolume(volume);
        first.SetClip(clip);
        // During a pause the clip is only made ready; PlayMusic without arguments can start it
        // later if the source loops.
        if (m_IsMusicPaused) return;
        if (playOneShot) {
            first.PlayOneShot(clip);
        } else {
            first.SetSamplePosition(timeSamples);
            first.Play();
        }
        return;
    }

    // The second source is the target only when the first plays alone. If neither or both play,
    // the target is the first; with both playing, the second fades out and the first is cut off
    // for the new clip.
    const bool toSecond = first.IsPlaying() && !second.IsPlaying();
    AudioSource &target = toSecond ? second : first, &other = toSecond ? first : second;
    // The fade starts from the volume the source has now, which may be halfway through an earlier
    // fade, so there is no jump.
    if (other.IsPlaying())
        FadeOutMusic(m_MusicFadeOut, {"", &other, other.GetVolume(), 0.0f, true});
    else
        Silence(other);
    target.Stop();
    // The clip comes before the position, since the position is counted in the samples of that
    // clip.
    target.SetClip(clip);
    target.SetSamplePosition(timeSamples);
    FadeInMusic(m_MusicFadeIn, {"", &target, 0.0f, volume, playOneShot});
}
void AudioManager::PlayMusic(std::string_view path, bool crossFade, float volume) {
    PlayMusic(LoadMusicClip(path), crossFade, volume, false, 0);
}
// The time is in seconds and is turned into samples: 1.5 seconds at 44100 samples per second is
// sample 66150. The music starts there at once, at volume 1.
void AudioManager::PlayMusicAtTime(std::string_view path, float time) {
    if (const AudioClip clip = LoadMusicClip(path))
        PlayMusic(clip, false, 1.0f, false, int(float(clip->GetSampleRate()) * time));
}

// Lets one track take over from another at the same moment of the tune. The position has to be
// read before PlayMusic, which may stop or clear the source it comes from.
void AudioManager::PlayMusicInSync(const AudioClip& clip, bool crossFade) {
    float position = 0.0f;
    if (IsPlayingMusic())
        position = (m_MusicAudioSource1->IsPlaying() ? m_MusicAudioSource1 : m_MusicAudioSource2)->GetPosition();
    PlayMusic(clip, crossFade);
    // A clip shorter than the position keeps its own place: at 40 seconds, a clip of 30 isn't
    // moved.
    for (const auto& source : {m_MusicAudioSource1, m_MusicAudioSource2})
        if (source->GetClip() && source->GetClip()->GetLength() >= position) source->SetPosition(position);
}

// Goes on after PauseMusic, or starts the music that is held ready.
void AudioManager::PlayMusic() {
    m_IsMusicPaused = false;
    AudioSource &first = *m_MusicAudioSource1, &second = *m_MusicAudioSource2;
    if (first.IsPaused() && second.IsPaused()) { // in the midst of handing over
        first.Play();
        second.Play();
        return;
    }
    // Silence takes the clip from a source that is out of use, so a clip in the second means that
    // one is in charge. A source that doesn't loop isn't started again.
    AudioSource& source = second.GetClip() ? second : first;
    if (source.GetClip() && source.IsLooping()) source.Play();
}
// Beyond pausing both sources, the flag makes PlayMusic with a clip only prepare it until the
// music is resumed.
void AudioManager::PauseMusic() {
    m_MusicAudioSource1->Pause();
    m_MusicAudioSource2->Pause();
    m_IsMusicPaused = true;
}

// Ends the fades first, so that none goes on working on a source that is meant to be free. The
// empty clip is how other methods see that it holds no music.
void AudioManager::Silence(AudioSource& source) {
    StopFadesOf(source);
    source.Stop();
    source.SetClip(nullptr);
}

// Fades out one source at most. If both sound in the midst of a hand-over, the first is cut off
// and the second fades.
void AudioManager::StopMusic(bool fadeOut) {
    AudioSource &first = *m_MusicAudioSource1, &second = *m_MusicAudioSource2;
    if (!fadeOut || m_IsMusicMuted || m_IsMusicPaused) {
        Silence(first);
        Silence(second);
        return;
    }
    const bool isFirst = first.IsPlaying() && !second.IsPlaying();
    AudioSource &fading = isFirst ? first : second, &other = isFirst ? second : first;
    Silence(other);
    if (fading.IsPlaying()) FadeOutMusic(m_MusicFadeOut, {"", &fading, fading.GetVolume(), 0.0f, true});
}

void AudioManager::SetMusicAsLooping(bool loop) {
    m_MusicAudioSource1->SetLooping(loop);
    m_MusicAudioSource2->SetLooping(loop);
}
void AudioManager::SetMusicVolume(float volume) {
    // Reaches only the source that PlayingMusicAudioSource picks, and does nothing while the music
    // is muted.
    if (!m_IsMusicMuted) PlayingMusicAudioSource().SetVolume(volume);
}
void AudioManager::FadeMusicVolume(float initialVolume, float fadeVolume) {
    if (!m_IsMusicMuted) FadeInMusic(m_MusicFadeIn, {"", &PlayingMusicAudioSource(), initialVolume, fadeVolume, false});
}
// During a hand-over the second source wins. When nothing plays the first is returned, so callers
// get a source in any case.
AudioSource& AudioManager::PlayingMusicAudioSource() const {
    return m_MusicAudioSource2->IsPlaying() ? *m_MusicAudioSource2 : *m_MusicAudioSource1;
}
std::string AudioManager::PlayingMusicClipName() const {
    const AudioClip clip = PlayingMusicClip();
    return clip ? clip->GetName() : "";
}

// --- The menu's

void AudioManager::PlayUIMusic(const AudioClip& clip, bool fadeIn) {
    if (!clip) return;
    AudioSource& source = *m_UIMusicAudioSource;
    // Clips are compared by name here, so another object with the same name counts as the same
    // music.
    if (source.GetClip() && source.GetClip()->GetName() == clip->GetName()) {
        // Comes back from the volume it had sunk to, not from zero, so the turn can't be heard as
        // a gap.
        if (m_UIMusicFadeOut.Coroutine.IsRunning()) // it was about to go
            FadeInMusic(m_UIMusicFadeIn, {"", &source, source.GetVolume(), m_UIMusicVolume, false});
        else
            source.Play();
        return;
    }
    // An old fade must not work on the new clip, or a fade-out still under way would take it down.
    StopFadesOf(source);
    source.SetClip(clip);
    if (fadeIn && !m_IsMusicMuted) {
        FadeInMusic(m_UIMusicFadeIn, {"", &source, 0.0f, m_UIMusicVolume, false});
    } else {
        source.SetVolume(m_UIMusicVolume);
        source.Play();
    }
}
void AudioManager::PlayUIMusic(std::string_view path, bool fadeIn) {
    PlayUIMusic(LoadMusicClip(path), fadeIn);
}
void AudioManager::PlayUIMusic() {
    if (m_UIMusicAudioSource->GetClip()) m_UIMusicAudioSource->Play();
}
void AudioManager::StopUIMusic(bool fadeOut) {
    AudioSource& source = *m_UIMusicAudioSource;
    // A source that isn't playing has nothing to fade and is cleared at once.
    if (fadeOut && source.IsPlaying())
        FadeOutMusic(m_UIMusicFadeOut, {"", &source, source.GetVolume(), 0.0f, true});
    else
        Silence(source);
}
void AudioManager::SetUIMusicVolume(float volume) {
    if (!m_IsMusicMuted) m_UIMusicAudioSource->SetVolume(volume);
}

// --- Behind a recipe

void AudioManager::PlayBackgroundMusic(std::string_view name, float volume, float adjustment) {
    // It is enough that either source holds a clip of this name, whether or not it is sounding.
    for (const auto& source : {m_MusicAudioSource1, m_MusicAudioSource2})
        if (source->GetClip() && source->GetClip()->GetName() == name) return;
    // The adjustment counts only above 0 and up to 1: volume 0.5 with 0.8 gives 0.4, while 0 or
    // 1.5 leaves 0.5.
    PlayMusic(name, true, adjustment > 0.0f && adjustment <= 1.0f ? volume * adjustment : volume);
}
void AudioManager::PlayBackgroundMusic(std::string_view name, std::string_view adjustment) {
    PlayBackgroundMusic(name, m_BackgroundMusicVolume, ParseNumber(adjustment));
}
// Brings the named track back only if a source holds some other clip; with both sources empty
// nothing starts. One call is enough, because PlayMusic deals with both sources.
void AudioManager::ResetBackgroundMusic(std::string_view name) {
    for (const auto& source : {m_MusicAudioSource1, m_MusicAudioSource2}) {
        if (source->GetClip() && source->GetClip()->GetName() != name) {
            PlayMusic(name, true, m_BackgroundMusicVolume);
            return;
        }
    }
}

void AudioManager::PlayTwoBackgroundMusic(std::string_view musicPlayOnce, std::string_view musicPlayLoop) {
    StartTwoBackgroundMusic(musicPlayOnce, musicPlayLoop, m_BackgroundMusicVolume, m_BackgroundMusicVolume);
}
// The numbers are factors of the background volume: 0.5 with "0.6" gives 0.3, and an empty text
// leaves 0.5. The overload with onceVolume and loopVolume takes its numbers as the volumes
// themselves.
void AudioManager::PlayTwoBackgroundMusicPercentAdjust(std::string_view musicPlayOnce, std::string_view musicPlayLoop,
                                                       std::string_view onceFactor, std::string_view loopFactor) {
    const auto adjust = [this](std::string_view factor) {
        return factor.empty() ? m_BackgroundMusicVolume : m_BackgroundMusicVolume * ParseNumber(factor);
    };
    StartTwoBackgroundMusic(musicPlayOnce, musicPlayLoop, adjust(onceFactor), adjust(loopFactor));
}
void AudioManager::PlayTwoBackgroundMusic(std::string_view musicPlayOnce, std::string_view musicPlayLoop,
                                          std::string_view onceVolume, std::string_view loopVolume) {
    StartTwoBackgroundMusic(musicPlayOnce, musicPlayLoop, ParseNumber(onceVolume), ParseNumber(loopVolume));
}
void AudioManager::StartTwoBackgroundMusic(std::string_view once, std::string_view loop, float onceVolume,
                                           float loopVolume) {
    // A pair still waiting for its second track is given up, or that track would later break into
    // the new pair.
    StopRoutines("PlayTwoBackgroundMusicCoroutine");
    // The names are copied into strings, since the routine outlives the views passed in.
    StartRoutine(PlayTwoBackgroundMusicCoroutine(std::string(once), std::string(loop), onceVolume, loopVolume),
                 "PlayTwoBackgroundMusicCoroutine");
}

// Plays the first track, waits for its length and then hands over to the second. If the first
// can't be found, the second isn't played either.
Routine AudioManager::PlayTwoBackgroundMusicCoroutine(std::string once, std::string loop, float onceVolume,
                                                      float loopVolume) {
    const AudioClip clip = LoadMusicClip(once);
    if (!clip) co_return;
    PlayMusic(clip, true, onceVolume, true, 0);
    co_await Seconds(clip->GetLength());
    AudioSource& source = m_MusicAudioSource1->GetClip() ? *m_MusicAudioSource1 : *m_MusicAudioSource2;
    // After the wait, no clip means the music was cleared in the meantime, so the second track
    // stays away. It also needs no start if it is already there.
    if (!source.GetClip() || source.GetClip()->GetName() == loop) co_return;
    source.Stop();
    PlayMusic(loop, true, loopVolume);
}

void AudioManager::PlayBackgroundMusicOnce(std::string_view musicPlayOnce) {
    // Otherwise the second track of a waiting pair would replace this one.
    StopRoutines("PlayTwoBackgroundMusicCoroutine");
    const auto clip = Resources::Load<Engine::AudioClip>(DEFAULT_MUSIC_PATH + std::string(musicPlayOnce));
    PlayMusic(clip, true, m_BackgroundMusicVolume, true, 0);
}

// Leaves music that is playing alone. If the music is paused, the held track goes on and the name
// passed in isn't used.
void AudioManager::PlayBackgroundTheme(std::string_view audioClipName) {
    if (IsPlayingMusic()) return;
    SetMusicAsLooping(true);
    if (m_IsMusicPaused)
        PlayMusic();
    else
        PlayMusic(audioClipName);
}

// --- Making room

void AudioManager::DuckMusic(float duckedVolume, float duckingInterval, float volumeChangePerSecond) {
    CancelMusicDuckingCoroutine(); // or the present duck's volume would be taken for the music's own
    const float current = PlayingMusicAudioSource().GetVolume();
    const float transition = (current - duckedVolume) / volumeChangePerSecond;
    DuckMusic({current, transition, duckingInterval - 2.0f * transition, duckedVolume, volumeChangePerSecond});
}
void AudioManager::DuckMusic(const DuckMusicParams& params) {
    // Does nothing if the overload above has just cancelled, but this one can also be called
    // directly.
    CancelMusicDuckingCoroutine();
    // Kept outside the routine, so that a cancel knows which volume to go back to.
    sDuckingParams = params;
    StartRoutine(DuckMusicCoroutine(params), "DuckMusicCoroutine");
}
// Sets the music back to its volume from before the duck at once, without a way up. When no duck
// is active the volume isn't touched.
void AudioManager::CancelMusicDuckingCoroutine() {
    if (!std::exchange(sDuckingActive, false)) return;
    SetMusicVolume(sDuckingParams.InitialVolume);
    StopRoutines("DuckMusicCoroutine");
}

// One clock runs through the way down, the wait and the way up.
Routine AudioManager::DuckMusicCoroutine(DuckMusicParams params) {
    sDuckingActive = true;
    const float way = params.TransitionTime;
    float time = Time::Delta();
    for (; time < way; time += Time::Delta()) {
        SetMusicVolume(Lerp(params.InitialVolume, params.DuckedVolume, time / way));
        co_await NextFrame();
    }
    SetMusicVolume(params.DuckedVolume);
    time += params.DuckedTime;
    co_await Seconds(params.DuckedTime);
    // The way up begins when the clock is at the ducked time plus one way. With ways of 0.3 and
    // 2.4 seconds between them, 2.85 on the clock is half of it: between 0.4 and 1.0 the volume is
    // then 0.7.
    for (time += Time::Delta(); time < params.DuckedTime + 2.0f * way; time += Time::Delta()) {
        SetMusicVolume(Lerp(params.DuckedVolume, params.InitialVolume, (time - params.DuckedTime - way) / way));
        co_await NextFrame();
    }
    // The loops stop short of their last step, so the exact volume is set after each.
    SetMusicVolume(params.InitialVolume);
    sDuckingActive = false;
}

void AudioManager::PlaySFXWithMusicDucking(const AudioClip& clip, float duckedVolume, float volumeChangePerSecond) {
    if (!clip) {
        Log::Warning("Requested to play null clip!");
        return;
    }
    // The clip's length is the whole interval, so the music is back at its volume about when the
    // clip ends.
    DuckMusic(duckedVolume, clip->GetLength(), volumeChangePerSecond);
    PlaySFX(clip);
}

// --- A finished dish

void AudioManager::PlayPayoffSFX(bool useShortVersion) {
    // The short version plays over the music; the long one sends the music away until its timer
    // has run out.
    if (useShortVersion)
        PlayShortPayoffSFX(false);
    else
        PlaySFXMuteMusic(Resources::Load<Engine::AudioClip>(std::string(DEFAULT_MUSIC_PATH) + PAYOFF_MUSIC_PATH));
}
void AudioManager::PlayShortPayoffSFX(bool muteInGameMusic) {
    const auto clip = Resources::Load<Engine::AudioClip>(std::string(DEFAULT_MUSIC_PATH) + SHORT_PAYOFF_MUSIC_PATH);
    if (muteInGameMusic)
        PlaySFXMuteMusic(clip);
    else
        PlaySFX(clip);
}
// Plays the clip as an effect in place of the music. OnUpdate counts the timer down and then turns
// looping on again.
void AudioManager::PlaySFXMuteMusic(const AudioClip& clip) {
    if (!clip) return;
    m_IsPLayingPayoffMusic = true;
    m_PayoffMusicTimer = clip->GetLength() + DELAY_AFTER_PAYOFF;
    SetMusicAsLooping(false);
    StopMusic(true);
    PlaySFX(clip);
}
void AudioManager::PlaySFXMuteMusic(std::string_view audioClipPath) {
    PlaySFXMuteMusic(LoadMusicClip(audioClipPath));
}

void AudioManager::OnUpdate() {
    for (const auto& source : m_SFXAudioSourceList) // an effect that is over doesn't outlive its screen
        if (!IsAudioSourcePlaying(source.Get())) source->SetClip(nullptr);
    // The timer stands still during the game's pause, as the effect does, so the music doesn't
    // return too early.
    if (!m_IsPLayingPayoffMusic || PauseManager::Instance().IsPaused()) return;
    m_PayoffMusicTimer -= Time::Delta();
    if (m_PayoffMusicTimer > 0.0f) return;
    m_IsPLayingPayoffMusic = false;
    SetMusicAsLooping(true);
    // The theme starts only if no other music, the menu's included, has begun in the meantime.
    if (!IsUIPlayingMusic() && !IsPlayingMusic()) PlayMusic(InGameTheme);
}
