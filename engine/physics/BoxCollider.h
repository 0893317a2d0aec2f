#pragma once
// A box, moved, turned and scaled with its object. It may be flat; without any area it is never hit.
// Until it is given a size it takes that of the picture, mesh or text beside it.

#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider : public Collider {
public:
    static void Describe(Class<BoxCollider>& type);

    // Inside its object's space.
    Vector3 GetCenter() const { return GetBox().center; }
    void SetCenter(Vector3 center);
    Vector3 GetSize() const { return GetBox().Size(); }
    void SetSize(Vector3 size);

    Bounds GetBounds() const override;
    bool IsHitBy(const Ray& ray, float& distance) const override;

private:
    Bounds GetBox() const;

    static constexpr float Fitting = -1.0f; // as large as what is beside it
    Vector3 m_Center, m_Size{Fitting, Fitting, Fitting};
};

// The box around what the object shows, in the object's own space; of size 0 if it shows nothing.
Bounds MeasureShown(const SceneObject& object);

} // namespace Engine
