#pragma once
// Settings: a row of colours that go over into each other, and the small texture that shaders read them from.
// Shared by all that use it.

#include "engine/base/Math.h"
#include "engine/data/Asset.h"

#include <vector>

namespace Engine {
template <class T>
class Class;
class Texture;
} // namespace Engine

struct Gradient {
    struct Key {
        static void Describe(Engine::Class<Key>& type);
        float time = 0.0f; // 0 to 1
        Engine::Color color;
    };
    static void Describe(Engine::Class<Gradient>& type);

    Engine::Color Evaluate(float time) const; // clear without a key

    std::vector<Key> keys; // by time
};

class ColorRampResource : public Engine::Asset {
public:
    static void Describe(Engine::Class<ColorRampResource>& type);

    const Gradient& GetGradient() const { return m_Gradient; }
    void SetGradient(Gradient gradient) { m_Gradient = std::move(gradient); }
    void SetSize(int width, int height);
    // Drawn anew by each call. None without a gradient.
    std::shared_ptr<Engine::Texture> GetTexture();

private:
    Gradient m_Gradient;
    int m_TextureWidth = 256, m_TextureHeight = 1;
    std::shared_ptr<Engine::Texture> m_Texture;
};
