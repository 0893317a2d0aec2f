#pragma once
// What is done to a remote picture once it is loaded; and the one thing that is: resampling it, smoothly but not
// blurred, to the size at which it is drawn. Owned by a texture provider.

#include "engine/graphics/device/Texture.h"

class ITexture2DProcessor {
public:
    virtual ~ITexture2DProcessor() = default;
    // The texture to keep: a new one, or the same.
    virtual std::shared_ptr<Engine::Texture> Process(std::shared_ptr<Engine::Texture> texture) = 0;
};

class BicubicTexture2DProcessor final : public ITexture2DProcessor {
public:
    explicit BicubicTexture2DProcessor(Engine::Vector2 size) : m_Size(size) {}

    Engine::Vector2 Size() const { return m_Size; }
    std::shared_ptr<Engine::Texture> Process(std::shared_ptr<Engine::Texture> texture) override;

    // The size for this screen of an icon that has this many pixels on a plain tablet, in steps of 128.
    static Engine::Vector2 GetIconSize(int standardImageResolution);

private:
    static Engine::Image SampleBicubic(const Engine::Image& source, Engine::Vector2 size);

    Engine::Vector2 m_Size;
};
