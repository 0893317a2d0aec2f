#pragma once
// Repeats a texture along the longer side so that it keeps its proportions, once, when it is created.
// Owned by the object that it stands on.

#include "engine/scene/Component.h"

#include <string>

class RendererRatioToUV : public Engine::Component {
public:
    static void Describe(Engine::Class<RendererRatioToUV>& type);
    void ApplyTiling();

protected:
    void OnCreated() override { ApplyTiling(); }

private:
    std::string m_TexturePropertyName = "_MainTex";
    bool m_UseScaleInsteadOfBounds = false;
};
