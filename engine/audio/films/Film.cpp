#include "engine/audio/films/Film.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/Mixer.h"
#include "engine/audio/films/FilmSound.h"
#include "engine/base/Log.h"
#include "engine/base/Threads.h"

#include <algorithm>

namespace Engine {

Film::Film(std::string path, std::string soundPath) : m_Path(std::move(path)) {
    if (Mixer::HasDevice())
        Jobs::Run([path = m_Path, soundPath] { return Open(path, soundPath); }, Callback<Opened>(this, &Film::Begin));
    else
        Begin(Open(m_Path, soundPath)); // frames drive the sound: the same film takes the same frames every time
}

Film::Opened Film::Open(const std::string& path, const std::string& soundPath) {
    Opened opened;
    auto pictures = std::make_shared<FilmPictures>();
    if (!pictures->Open(path, opened.problem)) return opened;
    opened.sound = std::make_unique<FilmSound>(soundPath.empty() ? path : soundPath, pictures->GetLength());
    opened.pictures = std::move(pictures);
    return opened;
}

void Film::Begin(Opened opened) {
    if (!opened.pictures) {
        Log::Error("The film '{0}' can't be played: {1}", m_Path, opened.problem);
        m_State = State::Failed;
        return;
    }
    m_State = State::Playing;
    m_Pictures = std::move(opened.pictures);
    m_Picture = m_Pictures->TakeDue(0.0, false);
    m_Sound.SetClip(AudioClip::FromDecoder(m_Path, std::move(opened.sound)));
    if (!m_IsPaused) m_Sound.Play();
}

void Film::Update() {
    if (m_State != State::Playing || m_IsPaused) return;
    if (!m_Sound.IsPlaying()) {
        m_State = State::Ended;
        return;
    }
    if (auto picture = m_Pictures->TakeDue(GetPosition(), !Mixer::HasDevice())) m_Picture = std::move(picture);
}

double Film::GetPosition() const {
    return std::max(double(m_Sound.GetPosition()) - Mixer::GetLatency(), 0.0);
}

void Film::SetPaused(bool isPaused) {
    m_IsPaused = isPaused;
    if (m_State != State::Playing) return;
    if (isPaused)
        m_Sound.Pause();
    else
        m_Sound.Play();
}

} // namespace Engine
