/*
 * Describes a picture's size as data and makes its texture only when it is first asked for.
 */
#include "graphics/effects/RenderTarget.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/RenderTexture.h"

void RenderTarget::Describe(Engine::Class<RenderTarget>& type) {
    type.Base<Engine::Asset>().Field("width", &RenderTarget::m_Width).Field("height", &RenderTarget::m_Height);
}

// Width and height count only at the first call; later calls return the same texture.
const std::shared_ptr<Engine::RenderTexture>& RenderTarget::GetTexture() {
    if (!m_Texture) m_Texture = std::make_shared<Engine::RenderTexture>(m_Width, m_Height);
    return m_Texture;
}
