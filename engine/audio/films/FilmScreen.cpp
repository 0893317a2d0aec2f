#include "engine/audio/films/FilmScreen.h"

#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Picture.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Shader.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {
constexpr const char* PlaneNames[] = {"_Brightness", "_Blue", "_Red"};
}

// One of the grey pictures. Its bytes go straight from the film to the device.
class FilmScreen::Plane final : public Texture {
public:
    Plane(int width, int height) : Texture(width, height, TextureFormat::Alpha) {}

    void Show(const uint8_t* bytes, int stride) {
        if (!Device::IsReady()) return;
        glPixelStorei(GL_UNPACK_ROW_LENGTH, stride);
        Define(bytes);
        glPixelStorei(GL_UNPACK_ROW_LENGTH, 0);
    }

protected:
    void Upload() const override {} // only Show has the bytes
};

FilmScreen::FilmScreen() : m_Material(std::make_unique<Material>(Shader::Find("Film"))) {}

FilmScreen::~FilmScreen() = default;

void FilmScreen::Show(std::shared_ptr<const FilmPicture> picture) {
    if (!picture || picture == m_Picture) return;
    m_Picture = std::move(picture);
    for (int i = 0; i < 3; ++i) {
        const int width = i == 0 ? m_Picture->width : (m_Picture->width + 1) / 2;
        const int height = i == 0 ? m_Picture->height : (m_Picture->height + 1) / 2;
        auto& plane = m_Planes[i];
        if (!plane || plane->GetWidth() != width || plane->GetHeight() != height) {
            plane = std::make_shared<Plane>(width, height);
            m_Material->SetTexture(PlaneNames[i], plane);
        }
        plane->Show(m_Picture->planes[i], m_Picture->strides[i]);
    }
    m_Material->SetKeyword("HD_COLOR", m_Picture->isHdColor);
}

void FilmScreen::Draw(FilmScale scale, float opacity) {
    if (opacity >= 1.0f) Picture::Get()->Clear(Color::Black);
    if (!m_Picture) return;
    const Vector2 screen = {float(Screen::GetWidth()), float(Screen::GetHeight())};
    DrawAt(Fit({float(m_Picture->width), float(m_Picture->height)}, screen, scale), opacity);
}

void FilmScreen::DrawAt(Rect place, float opacity) {
    if (!m_Picture) return;
    const float left = place.x, right = place.Right(), bottom = place.y, top = place.Top();
    const Color color(1.0f, 1.0f, 1.0f, opacity);
    const Painter::Vertex corners[] = {// a film's rows run from the top down
                                       {{left, bottom, 0}, {0, 1}, color},
                                       {{left, top, 0}, {0, 0}, color},
                                       {{right, top, 0}, {1, 0}, color},
                                       {{right, bottom, 0}, {1, 1}, color}};
    Picture::Get()->DrawQuads(*m_Material, corners);
}

Rect FilmScreen::Fit(Vector2 film, Vector2 screen, FilmScale scale) {
    const float byWidth = screen.x / film.x, byHeight = screen.y / film.y;
    float size = 1.0f;
    switch (scale) {
    case FilmScale::None:
        break;
    case FilmScale::FitBest:
        size = std::min(byWidth, byHeight);
        break;
    case FilmScale::FitHeight:
        size = byHeight;
        break;
    case FilmScale::FitWidth:
        size = byWidth;
        break;
    case FilmScale::FullScreen:
        size = std::max(byWidth, byHeight);
        break;
    }
    const Vector2 shown = film * size;
    return {(screen.x - shown.x) / 2, (screen.y - shown.y) / 2, shown.x, shown.y};
}

} // namespace Engine
