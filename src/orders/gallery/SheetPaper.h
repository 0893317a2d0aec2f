#pragma once
// The page of a recipe sheet, which is as long as its text: it hangs from its own place. Placed in the sheet's scene.

#include "engine/scene/Component.h"

class SheetPaper : public Engine::Component {
public:
    static void Describe(Engine::Class<SheetPaper>& type);

    // Its foot begins at this height of the world, unless that would make it shorter than the scene has it.
    void LengthenTo(float y);

private:
    Engine::Ref<Engine::SceneObject> m_Foot;
    std::vector<Engine::Ref<Engine::SceneObject>> m_Stretched; // pictures that grow by as much as the foot sinks
};
