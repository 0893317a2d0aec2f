#include "engine/canvas/Sprite.h"

#include "engine/graphics/Material.h"
#include "engine/graphics/Shader.h"
#include "engine/graphics/Texture.h"

namespace Engine {

const ResourceKind Sprite::Kind = {
    "sprite", {".png", ".jpg"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        auto texture = std::dynamic_pointer_cast<Texture>(Texture::Kind.load(file));
        return texture ? std::make_shared<Sprite>(std::move(texture)) : nullptr;
    }};

Sprite::Sprite(std::shared_ptr<Texture> texture, float pixelsPerUnit)
    : Sprite(texture, {0.0f, 0.0f, float(texture->GetWidth()), float(texture->GetHeight())}, {0.5f, 0.5f},
             pixelsPerUnit) {}

Sprite::Sprite(std::shared_ptr<Texture> texture, Rect part, Vector2 pivot, float pixelsPerUnit)
    : m_Name(texture->GetName()), m_Texture(std::move(texture)), m_Part(part), m_Pivot(pivot),
      m_PixelsPerUnit(pixelsPerUnit), m_Material(std::make_shared<Material>(Shader::Find("Sprite"))) {
    m_Material->SetTexture(m_Texture);
}

Rect Sprite::GetCoordinates() const {
    const float width = float(m_Texture->GetWidth()), height = float(m_Texture->GetHeight());
    return {m_Part.x / width, m_Part.y / height, m_Part.width / width, m_Part.height / height};
}

} // namespace Engine
