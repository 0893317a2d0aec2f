#pragma once
// What is done to a remote picture once it is decoded; and the one thing that is: resampling it, smoothly but not
// blurred, to the size at which it is drawn. Shared by a texture provider and its jobs on other threads.

#include "engine/graphics/device/Image.h"

class ITexture2DProcessor {
public:
    virtual ~ITexture2DProcessor() = default;
    // The picture to keep, its colours multiplied by their alpha as in a texture: a new one, or the same.
    virtual Engine::Image Process(Engine::Image picture) const = 0;
};

class BicubicTexture2DProcessor final : public ITexture2DProcessor {
public:
    explicit BicubicTexture2DProcessor(Engine::Vector2 size) : m_Size(size) {}

    Engine::Vector2 Size() const { return m_Size; }
    Engine::Image Process(Engine::Image picture) const override;

    // The size for this screen of an icon that has this many pixels on a plain tablet, in steps of 128.
    static Engine::Vector2 GetIconSize(int standardImageResolution);

private:
    static Engine::Image SampleBicubic(const Engine::Image& source, Engine::Vector2 size);

    Engine::Vector2 m_Size;
};
