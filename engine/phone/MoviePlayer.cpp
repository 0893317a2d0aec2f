/*
 * Plays a film on a native layer above the game, with buttons to skip, act and pause. The game
 * sets its variables first and then starts a film; from then on Update advances it, places the
 * buttons and handles taps, and DrawGround paints the result. When the film ends, its last picture
 * stays and fades before the layer closes. A null m_Film marks that last phase, so code that runs
 * after End must not touch the film. The game hears of events by messages to its listener.
 */
#include "engine/phone/MoviePlayer.h"

#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/input/Input.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/NativeLayer.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/resources/Resources.h"
#include "engine/scene/World.h"

namespace Engine {

namespace {

constexpr float ButtonShare = 0.14f; // of the screen's height
constexpr int PictureSize = 160;
constexpr float StayTime = 0.35f, FadeTime = 0.4f; // seconds, of the last picture

Static<Ref<MoviePlayer>> s_Playing; // or the last one that did

// Points right; x and y from -1 to 1.
bool IsInTriangle(float x, float y, float left, float right, float halfHeight) {
    // The half height shrinks evenly from the left edge to nothing at the right tip. For the play
    // sign, halfway at x = 0.09, it is 0.48 * 0.41 / 0.82 = 0.24.
    return x >= left && x <= right && std::abs(y) <= halfHeight * (right - x) / (right - left);
}
bool IsSkipSign(float x, float y) {
    return IsInTriangle(x, y, -0.48f, 0.0f, 0.42f) || IsInTriangle(x, y, -0.02f, 0.42f, 0.42f) ||
           (x > 0.38f && x < 0.52f && std::abs(y) < 0.42f);
}
bool IsPlaySign(float x, float y) {
    return IsInTriangle(x, y, -0.32f, 0.5f, 0.48f);
}
bool IsPauseSign(float x, float y) {
    return std::abs(y) < 0.42f && std::abs(x) > 0.12f && std::abs(x) < 0.36f;
}
// The angle is measured from straight up and folded into one tenth of the circle, 0 to 36 degrees
// from the nearest tip. The edge is the straight line between tip and notch: it gives 0.62 at 0
// degrees and 0.28 at 36. Adding 0.04 to y moves the star down a little.
bool IsStar(float x, float y) {
    const float angle = std::atan2(x, y + 0.04f), part = Pi / 5.0f;
    const float within = std::abs(std::remainder(angle, 2.0f * part));
    const float outer = 0.62f, inner = 0.28f;
    const float edge = outer * inner * std::sin(part) / (outer * std::sin(within) + inner * std::sin(part - within));
    return std::hypot(x, y + 0.04f) < edge;
}

// A cream sign on a grape disc with a cream rim, lit from above. Outside the rim, only the colour goes on.
Color GetButtonColor(bool (*isSign)(float x, float y), float x, float y) {
    constexpr Color Cream{1.0f, 0.96f, 0.88f, 1.0f}, Honey{0.94f, 0.74f, 0.56f, 1.0f};
    constexpr Color Light{0.62f, 0.47f, 0.98f, 1.0f}, Dark{0.38f, 0.2f, 0.76f, 1.0f};
    constexpr float SignSize = 0.82f;
    const float distance = std::hypot(x, y), height = (y + 1.0f) / 2.0f;
    // The rim reaches from 0.76 to 0.96. Beyond it the alpha is 0 but the colour stays, so samples
    // averaged across the edge don't darken it.
    if (distance > 0.76f) return Lerp(Honey, Cream, Clamp01(height * 1.6f)).WithAlpha(distance < 0.96f ? 1.0f : 0.0f);
    return isSign(x / SignSize, y / SignSize) ? Cream : Lerp(Dark, Light, height);
}

std::shared_ptr<Material> DrawButton(bool (*isSign)(float x, float y)) {
    constexpr int Samples = 2; // in each direction of a pixel
    Image image(PictureSize, PictureSize);
    for (int row = 0; row < PictureSize; ++row) {
        for (int column = 0; column < PictureSize; ++column) {
            Color mean;
            for (int i = 0; i < Samples * Samples; ++i) {
                // Maps the middle of each sample to -1 to 1: in column 0 the first sample lies at
                // 0.25 * 2 / 160 - 1, about -0.997.
                const float x = (column + (i % Samples + 0.5f) / Samples) * 2.0f / PictureSize - 1.0f;
                const float y = (row + (i / Samples + 0.5f) / Samples) * 2.0f / PictureSize - 1.0f;
                // A running mean: the weights 1, 1/2, 1/3 and 1/4 leave all four samples with an
                // equal share, and the first replaces the initial colour.
                mean = Lerp(mean, GetButtonColor(isSign, x, y), 1.0f / float(i + 1));
            }
            image.SetPixel(column, row, mean);
        }
    }
    auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    auto texture = std::make_shared<Texture>(std::move(image));
    texture->SetFilter(TextureFilter::Mipmaps);
    material->SetTexture(std::move(texture));
    return material;
}

void DrawPicture(const Material& material, Rect place) {
    // PlaceButtons gives a hidden button an empty place.
    if (place.width == 0.0f) return;
    const Painter::Vertex corners[] = {{{place.x, place.y, 0}, {0, 0}, Color::White},
                                       {{place.x, place.Top(), 0}, {0, 1}, Color::White},
                                       {{place.Right(), place.Top(), 0}, {1, 1}, Color::White},
                                       {{place.Right(), place.y, 0}, {1, 0}, Color::White}};
    Picture::Get()->DrawQuads(material, corners);
}

} // namespace

void RegisterMovies() {
    JavaWorker::Define("com.NativeMoviePlayer.MoviePlayerController")
        .Constructor<MoviePlayer>()
        .Method("SetBooleanVariable", &MoviePlayer::SetBooleanVariable)
        .Method("SetDelayValue", &MoviePlayer::SetDelayValue)
        .Method("SetVolume", &MoviePlayer::SetVolume)
        .Method("SetScale", &MoviePlayer::SetScale)
        .Method("SetEngineObjectName", &MoviePlayer::SetEngineObjectName)
        .Method("PlayFromAsset", &MoviePlayer::PlayFromAsset)
        .Method("PlayURL", &MoviePlayer::PlayURL)
        .Method("AssetExists", &MoviePlayer::AssetExists);
}

MoviePlayer::MoviePlayer() {
    World::PauseTold().Add(this, &MoviePlayer::OnPauseTold);
}

void MoviePlayer::SetBooleanVariable(int id, bool value) {
    // The game passes the variable's number; one out of range is ignored.
    if (id >= 0 && id < int(Variable::Count)) m_Variables[size_t(id)] = value;
}
void MoviePlayer::SetDelayValue(int milliseconds) {
    // Kept in seconds like the film's position: 1500 becomes 1.5. Dividing by 1000.0 keeps the
    // fraction.
    m_Delay = milliseconds / 1000.0;
}
// Also remembered, so that it holds for films started later.
void MoviePlayer::SetVolume(float volume) {
    m_Volume = volume;
    if (m_Film) m_Film->SetVolume(volume);
}

bool MoviePlayer::AssetExists(std::string path) {
    return !Resources::Locate(path).empty();
}

void MoviePlayer::PlayFromAsset(std::string videoPath, std::string audioPath) {
    const auto find = [this](const std::string& path) {
        if (path.empty() || Is(Variable::LoadFromDocuments)) return path;
        const std::string file = Resources::Locate(path);
        return file.empty() ? path : file; // a missing one is named in the log as the game names it
    };
    Start(find(videoPath), find(audioPath));
}
void MoviePlayer::PlayURL(std::string url) {
    Start(url, "");
}

void MoviePlayer::Start(const std::string& film, const std::string& sound) {
    if (!m_Film) m_Screen = std::make_unique<FilmScreen>(); // else what it shows stays until the first picture comes
    m_Film = std::make_unique<Film>(film, sound);
    m_Film->SetVolume(m_Volume);
    // Which buttons show at first is read here, so changing those variables affects only the next
    // film. Whether a button is enabled is read again in each PlaceButtons.
    m_Skip = {Is(Variable::SkipVisibleAtStart), Is(Variable::SkipAlwaysVisible), {}};
    m_Action = {Is(Variable::ActionVisibleAtStart), Is(Variable::ActionAlwaysVisible), {}};
    // Only one film plays at a time. The other player is stopped without a message to its
    // listener.
    if (MoviePlayer* other = s_Playing->Get(); other && other != this) other->Stop();
    m_Pause = {Is(Variable::ControlsVisibleAtStart), Is(Variable::ControlsAlwaysVisible), {}};
    m_IsPaused = false;
    *s_Playing = this;
    // A player that starts another film while its layer is up keeps that layer. The layer gets
    // shared ownership, so the player must itself be held by a shared_ptr, as the worker's
    // constructor does.
    if (!NativeLayer::IsShown(this)) NativeLayer::Show(shared_from_this());
}

void MoviePlayer::OnPauseTold(bool isPaused) {
    if (m_Film && isPaused) m_Film->SetPaused(true);
}

void MoviePlayer::Stop() {
    m_Film.reset();
    m_Screen.reset();
    NativeLayer::Close(this);
}

// Needs a film. If it has a picture, the layer stays for the fade; a film that never showed one
// closes at once. The listener is told in both cases.
void MoviePlayer::End(const char* message) {
    if (m_Film->GetPicture()) {
        m_Film.reset();
        m_SecondsSinceEnd = 0.0f;
    } else {
        Stop();
    }
    JavaWorker::SendMessage(m_Listener, message, "");
}

void MoviePlayer::Update() {
    // The film has ended: its last picture is held for 0.35 s and faded for 0.4 s, then the layer
    // closes.
    if (!m_Film) {
        m_SecondsSinceEnd += Time::Delta();
        if (m_SecondsSinceEnd > StayTime + FadeTime) Stop();
        return;
    }
    m_Film->Update();
    switch (m_Film->GetState()) {
    case Film::State::Opening:
        return;
    case Film::State::Ended:
        End("OnMovieCompleted");
        return;
    case Film::State::Failed:
        End("OnMovieSkipped");
        return; // nobody has seen it to its end
    case Film::State::Playing:
        break;
    }
    PlaceButtons();
    // With another layer on top, the film plays on but taps aren't taken.
    if (NativeLayer::GetTop().get() != this) return;
    for (const Touch& touch : Input::GetTouchesAbove()) {
        if (touch.phase == TouchPhase::Began) Tap(touch.position);
        // A tap may have ended the film, and the next one would read its position.
        if (!m_Film) return;
    }
}

void MoviePlayer::PlaceButtons() {
    const Rect area = Screen::GetSafeArea();
    // On a screen 1000 pixels high a button is 140 pixels wide and its margin 35.
    const float size = float(Screen::GetHeight()) * ButtonShare, margin = size * 0.25f;
    const bool hasTime = m_Film->GetPosition() >= m_Delay;
    const auto place = [&](Button& button, bool isUsed, float x) {
        const bool isSeen = isUsed && hasTime && (button.isShown || button.isAlwaysShown);
        // Drawing and tapping both use this place, so they agree on where a button is. Until the
        // delay has passed even an always shown button is hidden.
        button.place = isSeen ? Rect{x, area.y + margin, size, size} : Rect{};
    };
    place(m_Skip, Is(Variable::UseSkipButton) && Is(Variable::SkipEnabled), area.Right() - margin - size);
    place(m_Action, Is(Variable::ActionEnabled), area.x + margin);
    place(m_Pause, Is(Variable::ControlsEnabled), area.Center().x - size / 2);
}

// The buttons are tested before a tap anywhere counts as a skip, so pausing or acting doesn't end
// the film. A tap that hits nothing and can't skip toggles the buttons; those always shown stay.
void MoviePlayer::Tap(Vector2 point) {
    const bool canSkip = Is(Variable::SkipEnabled) && m_Film->GetPosition() >= m_Delay;
    if (m_Action.place.Contains(point)) {
        JavaWorker::SendMessage(m_Listener, "OnActionFired", "");
    } else if (m_Pause.place.Contains(point)) {
        m_IsPaused = !m_IsPaused;
        m_Film->SetPaused(m_IsPaused);
    } else if (m_Skip.place.Contains(point) || (canSkip && Is(Variable::TapAnywhereSkips))) {
        End("OnMovieSkipped");
    } else {
        m_Skip.isShown = !m_Skip.isShown;
        m_Action.isShown = !m_Action.isShown;
        m_Pause.isShown = !m_Pause.isShown;
    }
}

void MoviePlayer::DrawGround() {
    // Opaque while the picture stays, since the value is then 1 or more and clamped. After 0.55 s
    // it is 1 - 0.2 / 0.4 = 0.5.
    if (!m_Film) return m_Screen->Draw(m_Scale, Clamp01(1.0f - (m_SecondsSinceEnd - StayTime) / FadeTime));
    m_Screen->Show(m_Film->GetPicture());
    if (m_Screen->IsEmpty()) return; // the film is being opened
    m_Screen->Draw(m_Scale);
    // Drawn pixel by pixel, so this is done once, with the first picture of a film, and kept for
    // the player's later films.
    if (!m_SkipPicture) {
        m_SkipPicture = DrawButton(IsSkipSign);
        m_ActionPicture = DrawButton(IsStar);
        m_PausePicture = DrawButton(IsPauseSign);
        m_PlayPicture = DrawButton(IsPlaySign);
    }
    DrawPicture(*m_SkipPicture, m_Skip.place);
    DrawPicture(*m_ActionPicture, m_Action.place);
    DrawPicture(m_IsPaused ? *m_PlayPicture : *m_PausePicture, m_Pause.place);
}

} // namespace Engine
