#pragma once
// Where a scene object stands, how it is turned and how large it is. Every object has exactly one.
// Angles are kept as they were written and read back in [0, 360).

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

template <class T>
class Class;

class Transform : public Component {
public:
    static void Describe(Class<Transform>& type);

    // Inside the parent.
    Vector3 GetLocalPosition() const { return m_Position; }
    void SetLocalPosition(Vector3 position);
    Vector3 GetLocalAngles() const;
    void SetLocalAngles(Vector3 degrees);
    Vector3 GetLocalScale() const { return m_Scale; }
    void SetLocalScale(Vector3 scale);

    // In the world.
    Vector3 GetPosition() const { return GetMatrix().translation; }
    void SetPosition(Vector3 position);
    Vector3 GetAngles() const;
    void SetAngles(Vector3 degrees);
    Quaternion GetRotation() const;
    void SetRotation(const Quaternion& rotation);
    Vector3 GetScale() const; // the product of the local scales
    void SetScale(Vector3 scale);

    Vector3 ToWorld(Vector3 point) const { return GetMatrix().Point(point); }
    Vector3 ToLocal(Vector3 point) const { return GetMatrix().Inverse().Point(point); }
    Vector3 GetRight() const { return GetRotation() * Vector3(1, 0, 0); }
    Vector3 GetUp() const { return GetRotation() * Vector3(0, 1, 0); }
    Vector3 GetForward() const { return GetRotation() * Vector3(0, 0, 1); }
    // Turns about z until "up" points there.
    void SetUp(Vector3 direction);

    // From the object's own space to the world's.
    const Matrix& GetMatrix() const;
    // Changes whenever the matrix may have changed since it was last read: compare it to keep what was derived.
    uint32_t GetVersion() const { return m_Version; }

private:
    friend class SceneFile;
    friend class SceneObject;
    const Transform* Parent() const;
    bool TurnsOnlyAboutZ() const;
    void MarkMoved();

    Vector3 m_Position, m_Angles, m_Scale{1, 1, 1};
    mutable Matrix m_Matrix;
    mutable bool m_IsMatrixCurrent = false;
    uint32_t m_Version = 1;
};

} // namespace Engine
