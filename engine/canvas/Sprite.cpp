/*
 * Makes sprites from plain pictures or from atlases, depending on the file's ending. A whole
 * picture gets a material of its own, while one from an atlas is made by SpriteAtlas with the
 * material of its page.
 */
#include "engine/canvas/Sprite.h"

#include "engine/base/Log.h"
#include "engine/canvas/SpriteAtlas.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/device/Texture.h"

namespace Engine {

namespace {

std::shared_ptr<Resource> Load(const std::string& file) {
    const size_t mark = file.rfind('#');
    // The ending is tested without the sprite's name: Tray.atlas#Egg is cut into Tray.atlas and
    // Egg. With no mark, npos keeps the whole string.
    if (!file.substr(0, mark).ends_with(".atlas")) {
        auto texture = std::dynamic_pointer_cast<Texture>(Texture::Kind.load(file));
        return texture ? std::make_shared<Sprite>(std::move(texture)) : nullptr;
    }
    const std::string name = mark == std::string::npos ? "" : file.substr(mark + 1);
    const auto atlas = SpriteAtlas::Open(file.substr(0, mark));
    auto sprite = atlas ? atlas->MakeSprite(name) : nullptr;
    if (atlas && !sprite) Log::Error("{0}: there is no sprite of this name.", file);
    return sprite;
}

std::shared_ptr<Material> Show(std::shared_ptr<Texture> texture) {
    auto material = std::make_shared<Material>(Shader::Find("Sprite"));
    material->SetTexture(std::move(texture));
    return material;
}

} // namespace

const ResourceKind Sprite::Kind = {"sprite", {".png", ".jpg", ".atlas"}, &Load};

// Show gets a copy of the pointer, since the size is read from the texture in the same call, in no
// fixed order.
Sprite::Sprite(std::shared_ptr<Texture> texture, float pixelsPerUnit)
    : Sprite(texture->GetName(), Show(texture), {{0, 0, 1, 1}, {0, 0, 1, 1}, texture->GetSize() / pixelsPerUnit}) {}

Sprite::Sprite(std::string_view name, std::shared_ptr<Material> material, const Placement& placement)
    : m_Name(name), m_Material(std::move(material)), m_Placement(placement) {}

} // namespace Engine
