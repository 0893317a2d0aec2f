#pragma once
// A texture that is drawn into: paint canvases, photos, the picture that all cameras share.
// It keeps what was drawn until someone clears it, and starts transparent.

#include "engine/graphics/device/Painter.h"
#include "engine/graphics/device/Texture.h"

namespace Engine {

class RenderTexture final : public Texture {
public:
    RenderTexture(int width, int height, TextureFormat format = TextureFormat::Color);
    ~RenderTexture() override;

    // The colour is taken as it is: multiply it by its alpha first.
    void Clear(Color color);
    // At once, over what is there: four corners for each quad, in pixels from the lower left.
    void DrawQuads(const Material& material, std::span<const Painter::Vertex> corners);
    // Takes the place of everything: the whole source, drawn through the material as its main texture.
    void DrawFiltered(const std::shared_ptr<Texture>& source, Material& material);
    // What is drawn next goes in here. False without a device.
    bool BeginDrawing();
    unsigned GetFramebuffer() const;

protected:
    void Upload() const override;

private:
    mutable unsigned m_Framebuffer = 0;
    mutable uint32_t m_FramebufferContext = 0;
};

} // namespace Engine
