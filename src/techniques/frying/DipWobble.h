#pragma once
// Lets a bowl give a little each time that something is dipped into it. It lies on the bowl's scene object.

#include "engine/scene/Component.h"
#include "techniques/frying/DippingTool.h"

class DipWobble : public Engine::Component, public IDippingContainer {
public:
    static void Describe(Engine::Class<DipWobble>& type);

    void OnObjectDipped() override;

private:
    Engine::Vector3 m_Amount = {0.05f, -0.04f, 0.0f}; // added to its scale, at the most
    float m_Duration = 0.6f;
};
