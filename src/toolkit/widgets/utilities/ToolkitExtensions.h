#pragma once
// Small operations on colours and textures that the toolkit's widgets share.

#include "engine/base/Math.h"
#include "engine/canvas/Sprite.h"

namespace Extensions {
class ColorExtensions {
public:
    static Engine::Color Invert(Engine::Color color, bool includeAlpha) {
        return {1.0f - color.r, 1.0f - color.g, 1.0f - color.b, includeAlpha ? 1.0f - color.a : color.a};
    }
};
} // namespace Extensions

// Colours of eight bits for each channel.
class Color32Extensions {
public:
    // What is finer is cut off.
    static Engine::Color From(Engine::Color color) {
        auto toByte = [](float channel) { return int(Engine::Clamp01(channel) * 255.0f + 1e-3f); };
        return Engine::Color::FromBytes(toByte(color.r), toByte(color.g), toByte(color.b), toByte(color.a));
    }
    static Engine::Color Invert(Engine::Color color, bool includeAlpha) {
        return From(Extensions::ColorExtensions::Invert(color, includeAlpha));
    }
};

class Texture2DExtensions {
public:
    // All of it, named like it; none for none.
    static std::shared_ptr<Engine::Sprite> ToSprite(const std::shared_ptr<Engine::Texture>& texture) {
        return texture ? std::make_shared<Engine::Sprite>(texture) : nullptr;
    }
};
