#include "audio/sound/AudioManager.h"

#include "core/pause/PauseManager.h"
#include "engine/base/Probes.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "save/SaveManager.h"

using namespace Engine;

AudioManager::Life& AudioManager::GetLife() {
    static Static<Life> life;
    return *life;
}

void AudioManager::Describe(Class<AudioManager>& type) {
    type.Method("VOSFXOver", &AudioManager::VOSFXOver).Method("SFXOver", &AudioManager::SFXOver);
}

AudioManager& AudioManager::Instance() {
    Life& life = GetLife();
    if (life.IsDestroyed || life.Instance) return *life.Instance;
    SceneObject* object = Scenes::FindObject("AudioManager");
    if (!object) object = &SceneObject::Create("AudioManager");
    life.Instance = &object->GetOrAddComponent<AudioManager>();
    Scenes::KeepAcrossLoads(*object);
    return *life.Instance;
}

bool AudioManager::IsInstanceNull() {
    return !GetLife().Instance;
}

AudioSource& AudioManager::AddSource(SceneObject& object, float volume) {
    auto& source = object.AddComponent<AudioSource>();
    source.SetVolume(volume);
    return source;
}

void AudioManager::OnCreated() {
    Life& life = GetLife();
    if (life.Instance) return; // a second one stays idle
    life.Instance = this;
    m_CustomMusicVolume = m_MusicVolume;
    m_ShouldHandleFocusChange = true;

    SceneObject& object = GetObject();
    m_MusicChild = &SceneObject::Create("MusicSources", &object);
    m_MusicAudioSource1 = &AddSource(SceneObject::Create("Music1", m_MusicChild.Get()), m_MusicVolume);
    m_MusicAudioSource2 = &AddSource(SceneObject::Create("Music2", m_MusicChild.Get()), m_MusicVolume);
    m_UIMusicAudioSource = &AddSource(SceneObject::Create("UIMusic", m_MusicChild.Get()), m_UIMusicVolume);
    m_UIMusicAudioSource->SetLooping(true);
    m_VOSFXAudioSource = &AddSource(object, m_VOSFXVolume);
    m_UISFXAudioSource = &AddSource(object, m_SFXVolume);
    m_NarratorAudioSource = &AddSource(object, m_SFXVolume);
    m_VideoAudioSource = &AddSource(object, m_VideoAudioVolume);
    Scenes::KeepAcrossLoads(object);
    Probes::Register("music", this, [this] {
        return IsUIPlayingMusic() ? m_UIMusicAudioSource->GetClip()->GetName() : PlayingMusicClipName();
    });

    SaveManager& saved = SaveManager::Instance();
    EnableVO(saved.IsVOSFXOn());
    MuteMusic(!saved.IsMusicOn());
    MuteSFX(!saved.IsSFXOn());
}

void AudioManager::OnDestroyed() {
    Life& life = GetLife();
    if (life.Instance != this) return;
    RemoveAllLoopingSFX();
    life.IsDestroyed = true;
    life.Instance = nullptr;
}

void AudioManager::OnApplicationQuit() {
    OnDestroyed();
}

void AudioManager::OnApplicationFocus(bool hasFocus) {
    if (!m_ShouldHandleFocusChange || GetLife().Instance != this) return;
    if (!hasFocus && !PauseManager::Instance().IsPaused()) {
        m_IsHandlingApplicationPause = true;
        PauseAll();
    } else if (hasFocus && std::exchange(m_IsHandlingApplicationPause, false)) {
        const bool areVoicesHeld = m_IsPausedVOSFX && !m_DoVoicesAwaitFocus;
        ResumeAll();
        if (!PauseManager::Instance().IsPaused()) return;
        PauseSFX(); // the game's pause began meanwhile, and goes on
        PauseAllLoopingSFX();
        if (areVoicesHeld) PauseVOSFX(); // else what lies over the game speaks
    }
}

// --- Switches

// A switch silences a source apart from its volume, so that no fade can bring back what the player turned off.
void AudioManager::MuteMusic(bool mute) {
    if (m_IsMusicMuted == mute) return;
    m_IsMusicMuted = mute;
    for (const auto& source : {m_MusicAudioSource1, m_MusicAudioSource2, m_UIMusicAudioSource}) {
        source->SetMuted(mute);
        if (!mute && !IsFading(*source))
            source->SetVolume(m_IsPlayingCustomMusicVolume ? m_CustomMusicVolume : m_MusicVolume);
    }
    m_OnMusicStatusChanged.Raise(mute);
}

void AudioManager::MuteSFX(bool mute) {
    if (m_IsSFXMuted == mute) return;
    m_IsSFXMuted = mute;
    m_VOSFXAudioSource->SetMuted(mute);
    m_UISFXAudioSource->SetMuted(mute);
    for (const auto& source : m_SFXAudioSourceList)
        source->SetMuted(mute);
    for (auto& [tag, effect] : m_LoopingSFXs)
        effect.Mute(mute);
    if (!mute) {
        m_VOSFXAudioSource->SetVolume(m_VOSFXVolume);
        m_UISFXAudioSource->SetVolume(m_CurrentUISFXVolume);
        for (const auto& source : m_SFXAudioSourceList)
            source->SetVolume(m_SFXVolume);
    }
    m_OnSFXStatusChanged.Raise(mute);
}

void AudioManager::EnableVO(bool enable) {
    if (m_IsVOEnabled == enable) return;
    m_IsVOEnabled = enable;
    if (!enable) StopVOSFX();
    m_VOSFXAudioSource->SetMuted(!enable);
    if (enable) m_VOSFXAudioSource->SetVolume(m_VOSFXVolume);
}

void AudioManager::MuteMusicAndSave(bool mute) {
    SaveManager::Instance().SetMusicOn(!mute);
    MuteMusic(mute);
}

void AudioManager::Initialize() {
    SaveManager& saved = SaveManager::Instance();
    m_IsMusicMuted = !saved.IsMusicOn();
    m_IsSFXMuted = !saved.IsSFXOn();
    m_IsVOEnabled = saved.IsVOSFXOn();
    m_UseLocalizedVO = true;
}

void AudioManager::AddOnMusicStatusChanged(const Callback<bool>& listener) {
    m_OnMusicStatusChanged.Remove(listener);
    m_OnMusicStatusChanged.Add(listener);
}
void AudioManager::AddOnSFXStatusChanged(const Callback<bool>& listener) {
    m_OnSFXStatusChanged.Remove(listener);
    m_OnSFXStatusChanged.Add(listener);
}

// --- Volumes

void AudioManager::ChangeMusicVolume(float volume) {
    if (volume < 0.0f || volume > 1.0f) return;
    m_MusicVolume = volume;
    m_VideoAudioVolume = volume;
}
void AudioManager::SetSFXVolume(float volume) {
    if (volume >= 0.0f && volume <= 1.0f) m_SFXVolume = volume;
}
void AudioManager::SetVOSFXVolume(float volume) {
    m_VOSFXVolume = Clamp01(volume);
}
void AudioManager::SetFadeTime(float seconds) {
    if (seconds > 0.0f) m_FadeTime = seconds;
}

void AudioManager::ResetVolume() {
    if (!m_IsMusicMuted) {
        m_MusicAudioSource1->SetVolume(m_MusicVolume);
        m_MusicAudioSource2->SetVolume(m_MusicVolume);
        m_UIMusicAudioSource->SetVolume(m_UIMusicVolume);
    }
    if (!m_IsSFXMuted) {
        m_VOSFXAudioSource->SetVolume(m_VOSFXVolume);
        m_UISFXAudioSource->SetVolume(m_SFXVolume);
        for (const auto& source : m_SFXAudioSourceList)
            source->SetVolume(m_SFXVolume);
    }
    m_NarratorAudioSource->SetVolume(m_SFXVolume);
    m_VideoAudioVolume = m_MusicVolume;
}

// --- Everything at once

void AudioManager::PauseAll() {
    PauseAllLoopingSFX();
    PauseMusic();
    PauseSFX();
    PauseUIMusic();
    PauseUISFX();
    PauseVOSFX();
}

void AudioManager::ResumeAll() {
    ResumeAllLoopingSFX();
    PlayMusic();
    ResumeSFX();
    PlayUIMusic();
    ResumeUISFX();
    ResumeVOSFX();
}

void AudioManager::PauseAllSFX(bool paused) {
    if (paused) {
        PauseSFX();
        PauseUISFX();
        PauseVOSFX();
    } else {
        ResumeSFX();
        ResumeVOSFX();
        ResumeUISFX();
    }
}

void AudioManager::StopAllAudio() {
    StopAllLoopingSFX();
    StopSFX();
    StopMusic(false);
    StopUIMusic(false);
}

void AudioManager::StopAll() {
    AudioManager& manager = Instance();
    manager.StopMusic(false);
    manager.StopUIMusic(false);
    manager.StopAllLoopingSFX();
    manager.StopSFX();
}

bool AudioManager::IsAudioSourcePlaying(const AudioSource* source) {
    return source && (source->IsPlaying() || source->IsPaused());
}

// --- Buttons

void AudioManager::PlayUISFX(const AudioClip& clip, bool playOneShot) {
    if (!clip) return;
    if (playOneShot) {
        m_UISFXAudioSource->SetClip(clip);
        m_UISFXAudioSource->PlayOneShot(clip);
        return;
    }
    m_UISFXAudioSource->Stop(); // a button's sound begins anew with each press
    m_UISFXAudioSource->SetClip(clip);
    m_UISFXAudioSource->Play();
}
void AudioManager::PlayUISFX(std::string_view path) {
    PlayUISFX(FindSFX(path), true);
}

void AudioManager::StopUISFX() {
    m_UISFXAudioSource->Stop();
    m_UISFXAudioSource->SetClip(nullptr);
}
void AudioManager::PauseUISFX() {
    if (std::exchange(m_IsPausedUISFX, true)) return;
    m_UISFXAudioSource->Pause();
}
void AudioManager::ResumeUISFX() {
    if (std::exchange(m_IsPausedUISFX, false)) m_UISFXAudioSource->Continue();
}

// --- Voices

void AudioManager::PlayVOSFX(std::string_view key) {
    if (!m_IsPausedVOSFX && m_IsVOEnabled) PlayVOSFX(FindVO(key, m_UseLocalizedVO));
}

void AudioManager::PlayVOSFX(const AudioClip& clip, float volumeAdjustment) {
    if (!clip || m_IsPausedVOSFX || !m_IsVOEnabled) return;
    StopVOSFX();
    m_VOSFXAudioSource->SetClip(clip);
    m_VOSFXAudioSource->SetMuted(false); // the effects' switch silences only the line that sounds just then
    m_VOSFXAudioSource->SetVolume(m_VOSFXVolume * volumeAdjustment);
    m_VOSFXAudioSource->Play();
}

void AudioManager::PlayVOSFX(const AudioClip& clip, const VOSFXCompleteDelegate& callback) {
    if (!clip) {
        callback();
        return;
    }
    m_VOSFXCompletedDelegate = callback;
    PlayVOSFX(clip);
    CallByNameLater("VOSFXOver", clip->GetLength());
    ++m_VOSFXOverInvokeNB;
}
void AudioManager::PlayVOSFX(std::string_view key, const VOSFXCompleteDelegate& callback) {
    PlayVOSFX(GetClipFromLocalizedPath(key), callback);
}

void AudioManager::VOSFXOver() {
    if (--m_VOSFXOverInvokeNB == 0) std::exchange(m_VOSFXCompletedDelegate, nullptr)();
}

void AudioManager::StopVOSFX() {
    m_VOSFXAudioSource->Stop();
    m_VOSFXAudioSource->SetClip(nullptr);
}
void AudioManager::PauseVOSFX() {
    m_DoVoicesAwaitFocus = false;
    if (std::exchange(m_IsPausedVOSFX, true)) return;
    m_VOSFXAudioSource->Pause();
}
void AudioManager::ResumeVOSFX() {
    m_DoVoicesAwaitFocus = m_IsHandlingApplicationPause;
    if (m_DoVoicesAwaitFocus) return;
    if (std::exchange(m_IsPausedVOSFX, false)) m_VOSFXAudioSource->Continue();
}

// --- Films

void AudioManager::PlayVideoSource(const AudioClip& clip, bool looping) {
    if (!m_VideoAudioSource) return;
    m_VideoAudioSource->SetClip(clip);
    m_VideoAudioSource->SetLooping(looping);
    m_VideoAudioSource->SetVolume(m_VideoAudioVolume);
    m_VideoAudioSource->SetSamplePosition(0);
    m_VideoAudioSource->Play();
}
void AudioManager::StopVideoSource() {
    if (m_VideoAudioSource) m_VideoAudioSource->Stop();
}
void AudioManager::PauseVideoSource() {
    if (m_VideoAudioSource) m_VideoAudioSource->Pause();
}
void AudioManager::ResumeVideoSource() {
    if (m_VideoAudioSource) m_VideoAudioSource->Continue();
}

// --- Fades

Routine AudioManager::FadeIn(AudioFadeParams params) {
    if (!params.Source || !params.Source->GetClip()) co_return;
    if (params.StopOnEnd)
        params.Source->PlayOneShot(params.Source->GetClip());
    else
        params.Source->Play();
    for (float timer = Time::Delta(); timer < m_FadeTime && params.Source; timer += Time::Delta()) {
        params.Source->SetVolume(Lerp(params.InitialVolume, params.EndVolume, timer / m_FadeTime));
        co_await NextFrame();
    }
    if (params.Source) params.Source->SetVolume(params.EndVolume);
    RemoveLoopingSFXCoroutine(params.Tag);
}

Routine AudioManager::FadeOut(AudioFadeParams params) {
    if (!params.Source || !params.Source->GetClip()) co_return;
    if (!params.Tag.empty()) m_FadingSFXs.push_back(params.Tag);
    for (float timer = Time::Delta(); timer < m_FadeTime && params.Source; timer += Time::Delta()) {
        params.Source->SetVolume(Lerp(params.InitialVolume, params.EndVolume, timer / m_FadeTime));
        co_await NextFrame();
    }
    if (params.Source) {
        params.Source->SetVolume(params.EndVolume);
        if (params.StopOnEnd) {
            params.Source->Stop();
            params.Source->SetClip(nullptr);
        } else {
            params.Source->Pause();
        }
    }
    if (params.Tag.empty()) co_return;
    if (params.StopOnEnd)
        RemoveLoopingSFX(params.Tag);
    else
        RemoveLoopingSFXCoroutine(params.Tag);
}

void AudioManager::FadeInMusic(MusicFade& fade, AudioFadeParams params) {
    StopRoutine(fade.Coroutine);
    StopFadesOf(*params.Source);
    fade.Params = params;
    fade.Coroutine = StartRoutine(FadeIn(std::move(params)), "FadeIn");
}
void AudioManager::FadeOutMusic(MusicFade& fade, AudioFadeParams params) {
    StopRoutine(fade.Coroutine);
    StopFadesOf(*params.Source);
    fade.Params = params;
    fade.Coroutine = StartRoutine(FadeOut(std::move(params)), "FadeOut");
}

void AudioManager::StopFadesOf(const AudioSource& source) {
    for (MusicFade* fade : {&m_MusicFadeIn, &m_MusicFadeOut, &m_UIMusicFadeIn, &m_UIMusicFadeOut})
        if (fade->Params.Source == &source) StopRoutine(fade->Coroutine);
}
bool AudioManager::IsFading(const AudioSource& source) const {
    for (const MusicFade* fade : {&m_MusicFadeIn, &m_MusicFadeOut, &m_UIMusicFadeIn, &m_UIMusicFadeOut})
        if (fade->Params.Source == &source && fade->Coroutine.IsRunning()) return true;
    return false;
}
