#pragma once
// What makes a scene object visible: the base of meshes, texts, lines and particles. Cameras draw those whose object is
// active, from the farthest to the nearest, and of equally far ones the older first.

#include "engine/scene/Component.h"

#include "engine/base/Math.h"

#include <memory>
#include <vector>

namespace Engine {

class Camera;
class Material;
class Painter;
template <class T>
class Class;

class Renderer : public Component {
public:
    static void Describe(Class<Renderer>& type);
    Renderer();

    // The box around all that it shows, in the world, as things stand now. It is right for objects that are switched
    // off and for those that were never drawn, too.
    virtual Bounds GetBounds() const = 0;
    virtual void Draw(Painter& painter, const Camera& camera) = 0;

    // What it shares with others. None without a material.
    const std::shared_ptr<Material>& GetSharedMaterial() const { return m_Material; }
    virtual void SetSharedMaterial(std::shared_ptr<Material> material);
    // Its own: copied at the first request, and from then on what "shared" answers, too. None without a material.
    Material* GetMaterial();

    // Those that are switched on, in the order of their creation.
    static const std::vector<Renderer*>& GetAll();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // From a file or from the object that this one is a copy of, which keeps its own material for itself.
    void TakeMaterial(std::shared_ptr<Material> material);

    std::shared_ptr<Material> m_Material;
    bool m_IsMaterialOwn = false;
    int64_t m_Order;
};

} // namespace Engine
