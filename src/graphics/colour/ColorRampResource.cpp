/*
 * Blends between colour keys and draws the result into a small texture. GetTexture calls Evaluate
 * for each pixel with a time taken from x alone, so all rows are alike. A new gradient or size
 * shows at the next GetTexture.
 */
#include "graphics/colour/ColorRampResource.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Texture.h"

void Gradient::Key::Describe(Engine::Class<Key>& type) {
    type.Field("time", &Key::time).Field("color", &Key::color);
}

void Gradient::Describe(Engine::Class<Gradient>& type) {
    type.Field("keys", &Gradient::keys);
}

Engine::Color Gradient::Evaluate(float time) const {
    if (keys.empty()) return Engine::Color::Clear;
    // Finds the first key past the time, which needs the keys in order. Outside the keys, the
    // nearest end colour holds.
    const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
    if (next == keys.begin()) return next->color;
    if (next == keys.end()) return keys.back().color;
    const Key& before = *(next - 1);
    // Keys at 0.2 and 0.6 with a time of 0.3 give 0.25. The divisor is above 0 even if two keys
    // share a time, since next lies past the time and before doesn't.
    return Engine::Lerp(before.color, next->color, (time - before.time) / (next->time - before.time));
}

void ColorRampResource::Describe(Engine::Class<ColorRampResource>& type) {
    type.Base<Engine::Asset>()
        .Field("gradient", &ColorRampResource::m_Gradient)
        .Field("textureWidth", &ColorRampResource::m_TextureWidth)
        .Field("textureHeight", &ColorRampResource::m_TextureHeight);
}

void ColorRampResource::SetSize(int width, int height) {
    m_TextureWidth = width;
    m_TextureHeight = height;
}

std::shared_ptr<Engine::Texture> ColorRampResource::GetTexture() {
    if (m_Gradient.keys.empty()) return nullptr;
    Engine::Image image(std::max(m_TextureWidth, 1), std::max(m_TextureHeight, 1));
    for (int x = 0; x < image.GetWidth(); ++x)
        for (int y = 0; y < image.GetHeight(); ++y)
            image.SetPixel(x, y, m_Gradient.Evaluate(float(x) / float(image.GetWidth())));
    // The same texture object is filled again, so whoever holds it from an earlier call gets the
    // new picture too.
    if (m_Texture)
        m_Texture->SetImage(std::move(image));
    else
        m_Texture = std::make_shared<Engine::Texture>(std::move(image));
    return m_Texture;
}
