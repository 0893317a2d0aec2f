#include "engine/phone/AdSurface.h"

#include "engine/base/Time.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"
#include "engine/phone/NativeBrush.h"

#include <algorithm>
#include <utility>

namespace Engine {

namespace {

// For a screen whose shorter side has 768 units.
constexpr float Margin = 20.0f, ButtonSize = 88.0f, OpenWidth = 300.0f, OpenHeight = 68.0f, TextSize = 29.0f;
// A finger that was on its way to the game must not count as interest.
constexpr float ClickDelay = 0.7f;

constexpr Color Ground = Color::FromBytes(74, 38, 70), Paper = Color::FromBytes(255, 246, 226);
constexpr Color Quiet = Color::FromBytes(112, 70, 106), CloseColor = Color::FromBytes(236, 76, 92);

void WriteInto(NativeBrush& brush, Rect place, std::string_view words, float size, Color color) {
    const TextBlock text = brush.Arrange(words, size, place.width * 2.0f, FontStyle::Bold);
    brush.Write(text, size, {place.Center().x, place.Center().y + brush.GetHeight(text, size) / 2.0f}, color);
}

} // namespace

AdSurface::AdSurface(Words words) : m_Words(std::move(words)) {
    m_Buttons.push_back({m_Words.close, [this] { CloseAsked.Raise(); }, {}});
    const auto click = [this] {
        if (m_SecondsShown >= ClickDelay) Clicked.Raise();
    };
    if (!m_Words.open.empty()) m_Buttons.push_back({m_Words.open, click, {}});
}

AdSurface::AdSurface(Words words, Image picture) : AdSurface(std::move(words)) {
    const auto texture = std::make_shared<Texture>(std::move(picture));
    texture->SetFilter(TextureFilter::Mipmaps);
    m_Size = texture->GetSize();
    m_Picture = std::make_shared<Material>(Shader::Find("Sprite"));
    m_Picture->SetTexture(texture);
    Arrange();
}

AdSurface::AdSurface(Words words, const std::string& film, const std::string& sound, float volume)
    : AdSurface(std::move(words)) {
    m_Film = std::make_unique<Film>(film, sound);
    m_Film->MakeForeign();
    m_Film->SetVolume(volume);
    m_Screen = std::make_unique<FilmScreen>();
    Arrange();
}

void AdSurface::SetPaused(bool isPaused) {
    m_SecondsShown = 0.0f;
    if (m_Film) m_Film->SetPaused(isPaused);
}

void AdSurface::Update() {
    m_SecondsShown += Time::Delta();
    if (m_Film) m_Film->Update();
    if (m_Film && m_Film->GetPicture())
        m_Size = {float(m_Film->GetPicture()->width), float(m_Film->GetPicture()->height)};
    Arrange();
    if (m_Film && m_Film->GetState() == Film::State::Ended && !std::exchange(m_IsCompleted, true)) Completed.Raise();
}

// The label and the close button above, the other button below, and between them as much of the ad as there is room.
void AdSurface::Arrange() {
    const Rect area = Screen::GetSafeArea();
    const float unit = float(std::min(Screen::GetWidth(), Screen::GetHeight())) / 768.0f;
    const float margin = Margin * unit, button = ButtonSize * unit, width = OpenWidth * unit;
    const float bottom = area.y + (OpenHeight * unit + 2.0f * margin), top = area.Top() - button - 1.6f * margin;
    m_Place = FilmScreen::Fit(m_Size, {area.width - 2.0f * margin, top - bottom}, FilmScale::FitBest);
    m_Place.x += area.x + margin;
    m_Place.y += bottom;
    m_Buttons[0].place = {area.Right() - margin - button, area.Top() - margin - button, button, button};
    m_LabelPlace = {area.Center().x - width / 2.0f, m_Buttons[0].place.y, width, button};
    if (m_Buttons.size() > 1) m_Buttons[1].place = {m_LabelPlace.x, area.y + margin, width, OpenHeight * unit};
}

void AdSurface::DrawGround() {
    Picture::Get()->Clear(Ground);
    if (m_Film) {
        m_Screen->Show(m_Film->GetPicture());
        return m_Screen->DrawAt(m_Place);
    }
    const Painter::Vertex corners[] = {{{m_Place.x, m_Place.y, 0}, {0, 0}, Color::White},
                                       {{m_Place.x, m_Place.Top(), 0}, {0, 1}, Color::White},
                                       {{m_Place.Right(), m_Place.Top(), 0}, {1, 1}, Color::White},
                                       {{m_Place.Right(), m_Place.y, 0}, {1, 0}, Color::White}};
    Picture::Get()->DrawQuads(*m_Picture, corners);
}

void AdSurface::Draw(NativeBrush& brush) {
    const float unit = brush.GetUnit(), rim = 6.0f * unit;
    WriteInto(brush, m_LabelPlace, m_Words.label, TextSize * 1.2f * unit, Paper);
    const Rect close = m_Buttons[0].place;
    brush.Fill(close, Paper, close.width / 2.0f);
    brush.Fill({close.x + rim, close.y + rim, close.width - 2.0f * rim, close.height - 2.0f * rim}, CloseColor,
               close.width / 2.0f - rim);
    WriteInto(brush, close, "×", close.height, Paper);
    if (m_Buttons.size() < 2) return;
    brush.Fill(m_Buttons[1].place, Quiet, m_Buttons[1].place.height / 2.0f);
    WriteInto(brush, m_Buttons[1].place, m_Words.open, TextSize * unit, Paper);
}

} // namespace Engine
