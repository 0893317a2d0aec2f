/*
 * Gives a texture a framebuffer of its own and draws into it. BeginDrawing points the device at
 * it, after which Clear works directly and the two Draw methods run a whole pass of the shared
 * Painter. They must therefore not be called between someone else's Begin and Finish, whose pieces
 * would be lost.
 */
#include "engine/graphics/device/RenderTexture.h"

#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/Material.h"

#include <GLES3/gl3.h>

namespace Engine {

RenderTexture::RenderTexture(int width, int height, TextureFormat format) : Texture(width, height, format) {}

RenderTexture::~RenderTexture() {
    Device::DeleteFramebuffer(m_FramebufferContext, m_Framebuffer);
}

void RenderTexture::Clear(Color color) {
    if (!BeginDrawing()) return;
    glClearColor(color.r, color.g, color.b, color.a);
    glClear(GL_COLOR_BUFFER_BIT);
}

void RenderTexture::DrawQuads(const Material& material, std::span<const Painter::Vertex> corners) {
    if (!BeginDrawing()) return;
    Painter& painter = Painter::Get();
    painter.BeginPixels(GetSize());
    Color tint = material.GetTint();
    // Corners that don't fill a quad are left out: 10 corners make 2 quads from the first 8.
    Painter::Vertex* vertex = painter.AddQuads(material, corners.size() / 4);
    for (const Painter::Vertex& corner : corners.first(corners.size() / 4 * 4)) {
        *vertex = corner;
        vertex->color = corner.color * tint;
        ++vertex;
    }
    painter.Finish();
}

// The source must be another texture, as GL leaves undefined what is read from the one being drawn
// into.
void RenderTexture::DrawFiltered(const std::shared_ptr<Texture>& source, Material& material) {
    material.SetTexture(source);
    if (!BeginDrawing()) return;
    float right = GetWidth(), top = GetHeight();
    Color tint = material.GetTint();
    const Painter::Vertex corners[] = {
        {{0, 0}, {0, 0}, tint}, {{0, top}, {0, 1}, tint}, {{right, top}, {1, 1}, tint}, {{right, 0}, {1, 0}, tint}};
    Painter& painter = Painter::Get();
    painter.BeginPixels(GetSize());
    painter.ReplaceColors();
    std::copy(std::begin(corners), std::end(corners), painter.AddQuads(material, 1));
    painter.Finish();
}

bool RenderTexture::BeginDrawing() {
    RaiseVersion();
    if (!Device::IsReady()) return false;
    Device::UseFramebuffer(GetFramebuffer());
    Device::UseViewport(0, 0, GetWidth(), GetHeight());
    return true;
}

unsigned RenderTexture::GetFramebuffer() const {
    // The handle comes first, since making the texture runs Upload, which sets m_Framebuffer.
    return GetHandle() ? m_Framebuffer : 0;
}

// New storage has no defined content, so it is cleared here. This can happen in the middle of a
// pass, when Shader::Use asks for the handle of a texture, so the framebuffer in use before is put
// back.
void RenderTexture::Upload() const {
    Define(nullptr);
    unsigned before = Device::GetFramebuffer();
    glGenFramebuffers(1, &m_Framebuffer);
    m_FramebufferContext = Device::GetContext();
    Device::UseFramebuffer(m_Framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, GetHandle(), 0);
    glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
    glClear(GL_COLOR_BUFFER_BIT);
    Device::UseFramebuffer(before);
}

} // namespace Engine
