#pragma once
// Shows a canvas through a shader that is dear for each pixel, such as "Painted Icing", but runs that only when
// something was painted: in all other frames it costs what a sprite costs. Owned by its scene object, in place of a
// MeshRenderer.

#include "engine/graphics/renderers/MeshRenderer.h"

namespace Engine {
class RenderTexture;
}

class PaintRenderer : public Engine::MeshRenderer {
public:
    static void Describe(Engine::Class<PaintRenderer>& type);

    void Draw(Engine::Painter& painter, const Engine::Camera& camera) override;

protected:
    void OnLateUpdate() override;
    void OnDestroyed() override;

private:
    int m_Size = 256; // pixels of what it keeps, from left to right and from bottom to top

    std::shared_ptr<Engine::RenderTexture> m_Picture;
    std::shared_ptr<Engine::Material> m_Shown; // the picture as a sprite
    int64_t m_ShownVersion = -1;
};
