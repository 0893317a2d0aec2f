#pragma once
// A picture with a name that cameras draw into, authored as "Textures/NAME.asset". Shared like every resource.

#include "engine/data/Asset.h"

namespace Engine {
template <class T>
class Class;
class RenderTexture;
} // namespace Engine

class RenderTarget : public Engine::Asset {
public:
    static void Describe(Engine::Class<RenderTarget>& type);
    const std::shared_ptr<Engine::RenderTexture>& GetTexture();

private:
    int m_Width = 256, m_Height = 256;
    std::shared_ptr<Engine::RenderTexture> m_Texture;
};
