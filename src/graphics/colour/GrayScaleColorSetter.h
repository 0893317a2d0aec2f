#pragma once
// Colours grey art from one main colour: the highlight is a lighter shade of it, the outline a darker one.
// Works on the renderer beside it; a plain picture takes the main colour alone.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
}

class GrayScaleColorSetter : public Engine::Component {
public:
    static void Describe(Engine::Class<GrayScaleColorSetter>& type);

    Engine::Color GetMainColor() const { return m_MainColor; }
    void SetMainColor(Engine::Color color);
    virtual void UpdateRendererColors();
    virtual void SetColor(Engine::Renderer& renderer, Engine::Color color);

protected:
    void OnStarted() override { UpdateRendererColors(); }

private:
    float m_Intensity = 0.3f; // how far the shades are from the main colour
    Engine::Color m_MainColor;
};
