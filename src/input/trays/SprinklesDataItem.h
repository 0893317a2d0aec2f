#pragma once
// An entry that is a kind of sprinkles: the brush that strews them.

#include "input/scrolling/ScrollDataItem.h"

namespace Engine {
class Texture;
}

class SprinklesDataItem : public ScrollDataItem {
public:
    static void Describe(Engine::Class<SprinklesDataItem>& type);

    const std::shared_ptr<Engine::Texture>& GetBrushTexture() const { return m_BrushTexture; }
    float GetBrushScale() const { return m_BrushScale; }

private:
    std::shared_ptr<Engine::Texture> m_BrushTexture;
    float m_BrushScale = 1.0f;
};
