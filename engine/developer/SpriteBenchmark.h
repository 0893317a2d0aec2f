#pragma once
// What a busy screen costs: one full picture, 300 turning sprites of one page, and a filter over all of it.
// Stands beside the camera of the scene "SpriteBenchmark"; run that with --stats. It draws what a known engine was
// measured with, so its numbers can be laid side by side.

#include "engine/scene/Component.h"

#include <memory>
#include <vector>

namespace Engine {

class Material;
class Mesh;
template <class T>
class Class;

class SpriteBenchmark : public Component {
public:
    static void Describe(Class<SpriteBenchmark>& type);

protected:
    void OnStarted() override;
    void OnUpdate() override;
    void OnCameraRendered() override;

private:
    void AddBackground();
    std::shared_ptr<Material> MakePage() const;
    std::shared_ptr<Mesh> MakeSprite(int index) const;

    int m_Count = 300;
    float m_Size = 150.0f;             // of a sprite, in pixels
    std::vector<Transform*> m_Sprites; // its children, which go with it
    std::shared_ptr<Material> m_Filter;
    int m_Frame = 0;
};

} // namespace Engine
