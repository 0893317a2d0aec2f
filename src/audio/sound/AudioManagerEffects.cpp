// The audio manager's effects: ten sources in turn for short ones, and tagged ones that go on until they are stopped.

#include "audio/sound/AudioManager.h"

#include "core/pause/BehaviourExtensions.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"

using namespace Engine;

namespace {
// The list must not be empty, so callers check that first. The index counts on Range leaving out
// its upper bound. The result refers into the list and lives no longer than it.
template <class T>
const T& PickOne(const std::vector<T>& choices) {
    return choices[size_t(Random::Range(0, int(choices.size())))];
}
} // namespace

// --- Short ones

void AudioManager::PlaySFX(const AudioClip& clip, float delay, float volume) {
    // During a pause a new effect is dropped, not kept for later.
    if (!clip || m_IsPausedSFX) return;
    if (delay <= 0.0f) {
        PlaySFXOnAudioSource(clip, volume);
        return;
    }
    // Only one delayed effect can wait at a time: a second call made before the first has sounded
    // takes its place.
    StopRoutines("PlaySFXWithDelay");
    StartRoutine(PlaySFXWithDelay(clip, delay, volume), "PlaySFXWithDelay");
}
void AudioManager::PlaySFX(std::string_view path, bool localized, float delay, float volume) {
    // The pause is checked here too, so that no clip is loaded just to be dropped.
    if (!m_IsPausedSFX) PlaySFX(LoadSFXClip(path, localized), delay, volume);
}

// Takes the clip by value, because the routine goes on after the caller's reference may be gone.
Routine AudioManager::PlaySFXWithDelay(AudioClip clip, float delay, float volume) {
    co_await Seconds(delay);
    PlaySFXOnAudioSource(clip, volume);
}

// Walks round the list of sources, which grows by one when the next place has no source yet. With
// three sources and the last one sounding, current goes from 2 to 3 and a fourth source is made.
void AudioManager::PlaySFXOnAudioSource(const AudioClip& clip, float volume) {
    const int count = int(m_SFXAudioSourceList.size());
    int& current = m_CurrentSFXAudioSource;
    // An idle source is used again; after the last one the first is taken, even if it sounds.
    if (current < 0 || current >= count || IsAudioSourcePlaying(GetCurrentSFXAudioSource())) ++current;
    // With a maximum of 10 and source 9 sounding, current becomes 10 and goes back to 0.
    if (current >= m_MaxSFXAudioSource) current = 0;
    if (current >= count) m_SFXAudioSourceList.emplace_back(&AddSource(GetObject(), m_SFXVolume));

    AudioSource& source = *m_SFXAudioSourceList[size_t(current)];
    // A used source still has the clip and settings of its last effect, so it is stopped and
    // everything is set again before it plays.
    source.Stop();
    source.SetClip(clip);
    source.SetPitch(1.0f);
    source.SetMuted(m_IsSFXMuted);
    source.SetVolume(volume);
    source.Play();
}

void AudioManager::PlayRandomSFX(const std::vector<AudioClip>& clips) {
    if (!clips.empty()) PlaySFX(PickOne(clips));
}
void AudioManager::PlayRandomSFX(const std::vector<std::string>& paths, bool localized, float delay) {
    if (!paths.empty()) PlaySFX(PickOne(paths), localized, delay, 1.0f);
}
void AudioManager::PlayRandomSFX(const std::vector<AudioClip>& clips, const SFXCompleteDelegate& callback) {
    if (clips.empty()) return;
    const AudioClip& clip = PickOne(clips);
    PlaySFX(clip);
    if (!callback || !clip) return;
    // There is room for one callback, so a later call replaces it. Its time is the clip's length
    // from now; the source isn't asked.
    m_SFXCompleteDelegate = callback;
    CallByNameLater("SFXOver", clip->GetLength());
}
void AudioManager::SFXOver() {
    const SFXCompleteDelegate callback = m_SFXCompleteDelegate; // it may put another in its place
    callback();
}
void AudioManager::StopRandomSFX() {
    StopSFX();
    m_SFXCompleteDelegate = nullptr;
}

void AudioManager::StopSFX() {
    for (const auto& source : m_SFXAudioSourceList)
        source->Stop();
}
// The same clip may sound on several sources at once, and they all stop.
void AudioManager::StopSFX(const AudioClip& clip) {
    for (const auto& source : m_SFXAudioSourceList)
        if (source->GetClip() == clip) source->Stop();
}
// Having the clip isn't enough: a source keeps it after the end until OnUpdate takes it away.
bool AudioManager::IsSFXPlaying(const AudioClip& clip) const {
    for (const auto& source : m_SFXAudioSourceList)
        if (source->GetClip() == clip && source->IsPlaying()) return true;
    return false;
}
void AudioManager::PauseSFX() {
    // A second pause in a row changes nothing. The flag also makes PlaySFX turn new effects away.
    if (std::exchange(m_IsPausedSFX, true)) return;
    for (const auto& source : m_SFXAudioSourceList)
        source->Pause();
}
void AudioManager::ResumeSFX() {
    if (!std::exchange(m_IsPausedSFX, false)) return;
    for (const auto& source : m_SFXAudioSourceList)
        source->Continue();
}
// Null when the index points outside the list, as it does while the list is empty.
AudioSource* AudioManager::GetCurrentSFXAudioSource() const {
    const int current = m_CurrentSFXAudioSource;
    return current >= 0 && current < int(m_SFXAudioSourceList.size()) ? m_SFXAudioSourceList[size_t(current)].Get()
                                                                      : nullptr;
}

// --- Those that go on

AudioSource& AudioManager::TakeLoopSource(float volume) {
    if (m_SpareLoopSources.empty()) return AddSource(GetObject(), volume);
    AudioSource& source = *m_SpareLoopSources.back();
    m_SpareLoopSources.pop_back();
    source.SetVolume(volume);
    return source;
}

void AudioManager::PlayLoopingSFX(std::string_view tag, const AudioClip& beginClip, const AudioClip& loopClip,
                                  const AudioClip& endClip, float volume, bool fadeIn) {
    // The loop is the one clip an effect can't do without; a missing beginning or end is simply
    // left out.
    if (!loopClip) return;
    const std::string name(tag);
    // While effects are muted a fade couldn't be heard, so the effect starts at its volume.
    const bool isFaded = fadeIn && !m_IsSFXMuted;
    // A tag stands for one effect. If it is there already, it starts over on the sources and clips
    // it has, and the clips passed in are not used.
    LoopingSFX* effect = m_LoopingSFXs.Find(tag);
    if (effect) {
        Log::Warning("Can't play the looping SFX, \"{0}\" already exists in the AudioManager.", name);
        if (m_IsPausedLoopingSFX) return;
        // The routine goes first, or a running fade would go on changing the volume that is
        // restored here.
        StopLoopingSFXCoroutine(tag);
        effect->Kill();
        effect->RestoreVolume();
    } else {
        const auto add = [&](const AudioClip& clip, bool isLooping) -> AudioSource* {
            if (!clip) return nullptr;
            AudioSource& source = TakeLoopSource(volume);
            source.SetMuted(m_IsSFXMuted);
            source.SetLooping(isLooping);
            source.SetClip(clip);
            return &source;
        };
        // An effect that fades in has neither beginning nor end clip, just the loop.
        AudioSource* begin = fadeIn ? nullptr : add(beginClip, false);
        AudioSource* loop = add(loopClip, true);
        AudioSource* end = fadeIn ? nullptr : add(endClip, false);
        effect = &m_LoopingSFXs.Set(tag, LoopingSFX(name, begin, loop, end, volume));
        // During the pause the effect is entered under its tag but not started.
        if (m_IsPausedLoopingSFX) return;
    }
    if (isFaded)
        StartLoopingSFXCoroutine(name, FadeIn({name, effect->LoopAudioSource, 0.0f, volume, false}));
    else
        effect->Play();
}
void AudioManager::PlayLoopingSFX(std::string_view tag, const AudioClip& loopClip, float volume, bool fadeIn) {
    PlayLoopingSFX(tag, nullptr, loopClip, nullptr, volume, fadeIn);
}
void AudioManager::PlayLoopingSFX(std::string_view tag, std::string_view path, float volume, bool fadeIn) {
    PlayLoopingSFX(tag, nullptr, FindSFX(path), nullptr, volume, fadeIn);
}
void AudioManager::PlayLoopingSFX(std::string_view tag, std::string_view beginPath, std::string_view loopPath,
                                  std::string_view endPath, float volume, bool fadeIn) {
    PlayLoopingSFX(tag, FindSFX(beginPath), FindSFX(loopPath), FindSFX(endPath), volume, fadeIn);
}

// Ends an effect in one of three ways: at once during a pause, by a fade, or by its end clip,
// after which a routine removes it.
void AudioManager::StopLoopingSFX(std::string_view tag, bool fadeOut) {
    LoopingSFX* effect = m_LoopingSFXs.Find(tag);
    // A tag that is fading already is left alone, so a second stop doesn't begin the fade again.
    if (!effect || std::find(m_FadingSFXs.begin(), m_FadingSFXs.end(), tag) != m_FadingSFXs.end()) return;
    const std::string name(tag);
    if (m_IsPausedLoopingSFX || effect->LoopAudioSource->IsPaused()) {
        RemoveLoopingSFX(name); // stopped during the pause, it must not come back after it
    } else if (fadeOut && !m_IsSFXMuted) {
        StartLoopingSFXCoroutine(name, FadeOut({name, effect->LoopAudioSource, effect->Volume, 0.0f, true}));
    } else {
        // Stop may start the end clip, so the sources can't be taken back yet; the routine waits
        // until they are quiet.
        effect->Stop();
        StartLoopingSFXCoroutine(name, RemoveLoopingSFXObject(name));
    }
}

// Looks the effect up again on each frame, because it may have been removed in between and a kept
// pointer would dangle. A paused source counts as busy, so a pause doesn't cut the end clip off.
Routine AudioManager::RemoveLoopingSFXObject(std::string tag) {
    for (const LoopingSFX* effect; (effect = m_LoopingSFXs.Find(tag)) && effect->IsBusy();)
        co_await NextFrame();
    RemoveLoopingSFX(tag);
}

void AudioManager::RemoveLoopingSFX(std::string_view tag) {
    LoopingSFX* effect = m_LoopingSFXs.Find(tag);
    if (!effect) return;
    const std::string name(tag); // the tag may be the effect's own
    // The routine must stop before the sources become spares, or an old fade could change the
    // volume of another effect that has taken one.
    StopLoopingSFXCoroutine(name);
    effect->HandOverSources(m_SpareLoopSources);
    m_LoopingSFXs.Remove(name);
}
void AudioManager::RemoveAllLoopingSFX() {
    // Starts from the first entry each time, since removing one would spoil an iterator in a loop
    // over the map.
    while (!m_LoopingSFXs.IsEmpty())
        RemoveLoopingSFX(m_LoopingSFXs.begin()->first);
}

void AudioManager::SetSFXLoopVolume(std::string_view tag, float volume) {
    LoopingSFX* effect = m_LoopingSFXs.Find(tag);
    if (!effect) return;
    // The general effects volume is the ceiling: with 0.8 there, a wish for 1.0 gives 0.8 and a
    // wish for 0.5 stays.
    effect->Volume = std::min(m_SFXVolume, volume);
    effect->RestoreVolume();
}
// Pauses this one effect and leaves the common flag alone, so new effects can still start.
void AudioManager::PauseLoopingSFX(std::string_view tag) {
    if (LoopingSFX* effect = m_LoopingSFXs.Find(tag)) effect->Pause();
}
void AudioManager::ResumeLoopingSFX(std::string_view tag) {
    if (LoopingSFX* effect = m_LoopingSFXs.Find(tag)) effect->Resume();
}
void AudioManager::PauseAllLoopingSFX() {
    if (std::exchange(m_IsPausedLoopingSFX, true)) return;
    for (auto& [tag, effect] : m_LoopingSFXs)
        effect.Pause();
}
void AudioManager::ResumeAllLoopingSFX() {
    if (!std::exchange(m_IsPausedLoopingSFX, false)) return;
    for (auto& [tag, effect] : m_LoopingSFXs) {
        if (!m_LoopingSFXCoroutines.Has(tag)) effect.RestoreVolume(); // else a fade knows it better
        effect.Resume();
    }
}

// Keeps one routine for a tag, either a fade or the wait for removal; a new one stops the one
// before.
void AudioManager::StartLoopingSFXCoroutine(const std::string& tag, Routine routine) {
    StopLoopingSFXCoroutine(tag);
    // The entry is made before the start, so that a routine that ends at once finds it and can
    // remove it.
    m_LoopingSFXCoroutines.Set(tag, {});
    StoppableRoutine running = BehaviourExtensions::StartStoppableRoutine(*this, std::move(routine));
    // It may be over by now, and have taken its entry away.
    if (StoppableRoutine* entry = m_LoopingSFXCoroutines.Find(tag)) *entry = running;
}
void AudioManager::StopLoopingSFXCoroutine(std::string_view tag) {
    if (StoppableRoutine* routine = m_LoopingSFXCoroutines.Find(tag)) routine->Stop();
    RemoveLoopingSFXCoroutine(tag);
}
// The fading mark goes together with the routine. If it stayed, StopLoopingSFX would ignore this
// tag from then on.
void AudioManager::RemoveLoopingSFXCoroutine(std::string_view tag) {
    m_LoopingSFXCoroutines.Remove(tag);
    std::erase(m_FadingSFXs, tag);
}
