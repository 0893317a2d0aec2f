#pragma once
// Steps a picture through a list of sprites, round and round. Owned by its scene object.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {
class ImageGraphic;
class Sprite;
} // namespace Engine

class SpriteSwapper : public Engine::Component {
public:
    static void Describe(Engine::Class<SpriteSwapper>& type);
    static int Modulo(int x, int n) { return (x % n + n) % n; }

    void Next() { Step(1); }
    void Previous() { Step(-1); }
    void UpdateImage();

private:
    void Step(int by);

    Engine::Ref<Engine::ImageGraphic> m_Image;
    std::vector<std::shared_ptr<Engine::Sprite>> m_Sprites;
    int m_Index = 0;
};
