/*
 * Stores an object's placement inside its parent and works out its placement in the world on
 * demand. The local setters drop the cached matrix here and below, and GetMatrix builds it again
 * through the parents when somebody asks. The world setters convert the wanted value into a local
 * one against the parent and hand it to the local setters, so these changes reach MarkMoved too.
 */
#include "engine/scene/Transform.h"

#include "engine/data/Describe.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

void Transform::Describe(Class<Transform>& type) {
    type.Property("position", &Transform::GetLocalPosition, &Transform::SetLocalPosition);
    type.Property("rotation", &Transform::GetLocalAngles, &Transform::SetLocalAngles);
    type.Property("scale", &Transform::GetLocalScale, &Transform::SetLocalScale);
}

const Transform* Transform::Parent() const {
    const SceneObject* parent = GetObject().GetParent();
    return parent ? &parent->GetTransform() : nullptr;
}

// The early return relies on GetMatrix building the parents' matrices along with its own: below a
// stale matrix there is no current one, so the walk can stop. Two moves without a read in between
// raise the version once.
void Transform::MarkMoved() {
    if (!m_IsMatrixCurrent) return; // nobody has looked since the last change, here or below
    m_IsMatrixCurrent = false;
    ++m_Version;
    for (const auto& child : GetObject().m_Children)
        child->GetTransform().MarkMoved();
}

void Transform::SetLocalPosition(Vector3 position) {
    if (position == m_Position) return;
    m_Position = position;
    MarkMoved();
}

Vector3 Transform::GetLocalAngles() const {
    return {FoldAngle(m_Angles.x), FoldAngle(m_Angles.y), FoldAngle(m_Angles.z)};
}

void Transform::SetLocalAngles(Vector3 degrees) {
    if (degrees == m_Angles) return;
    m_Angles = degrees;
    MarkMoved();
}

void Transform::SetLocalScale(Vector3 scale) {
    if (scale == m_Scale) return;
    m_Scale = scale;
    MarkMoved();
}

const Matrix& Transform::GetMatrix() const {
    if (!m_IsMatrixCurrent) {
        // Without a turn the matrix is plain scale and place, which spares the quaternion.
        if (m_Angles == Vector3())
            m_Matrix = {{m_Scale.x, 0, 0}, {0, m_Scale.y, 0}, {0, 0, m_Scale.z}, m_Position};
        else
            m_Matrix = Matrix::FromPlacement(m_Position, Quaternion::FromEuler(m_Angles), m_Scale);
        if (const Transform* parent = Parent()) m_Matrix = parent->GetMatrix() * m_Matrix;
        m_IsMatrixCurrent = true;
    }
    return m_Matrix;
}

void Transform::SetPosition(Vector3 position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

bool Transform::TurnsOnlyAboutZ() const {
    for (const Transform* transform = this; transform; transform = transform->Parent())
        if (transform->m_Angles.x != 0.0f || transform->m_Angles.y != 0.0f) return false;
    return true;
}

Quaternion Transform::GetRotation() const {
    Quaternion own = Quaternion::FromEuler(m_Angles);
    const Transform* parent = Parent();
    return parent ? parent->GetRotation() * own : own;
}

void Transform::SetRotation(const Quaternion& rotation) {
    const Transform* parent = Parent();
    // A world rotation is the parent's times its own, so its own is the parent's inverse times the
    // wanted one.
    SetLocalAngles((parent ? parent->GetRotation().Inverse() * rotation : rotation).ToEuler());
}

Vector3 Transform::GetAngles() const {
    const Transform* parent = Parent();
    if (!parent) return GetLocalAngles();
    if (!TurnsOnlyAboutZ()) return GetRotation().ToEuler();
    // Turns about z alone add up: 350 above and 20 here make 370, which is read as 10.
    float sum = 0.0f;
    for (const Transform* transform = this; transform; transform = transform->Parent())
        sum += transform->m_Angles.z;
    return {0.0f, 0.0f, FoldAngle(sum)};
}

// Under a parent turned by 90 about z, a wanted 30 is stored as -60; GetAngles adds the two up to
// 30 again.
void Transform::SetAngles(Vector3 degrees) {
    const Transform* parent = Parent();
    Vector3 above = parent ? parent->GetAngles() : Vector3();
    if (above == Vector3())
        SetLocalAngles(degrees);
    else if (degrees.x == 0.0f && degrees.y == 0.0f && parent->TurnsOnlyAboutZ())
        SetLocalAngles({0.0f, 0.0f, degrees.z - above.z});
    else
        SetRotation(Quaternion::FromEuler(degrees));
}

Vector3 Transform::GetScale() const {
    const Transform* parent = Parent();
    return parent ? Vector3::Scale(parent->GetScale(), m_Scale) : m_Scale;
}

void Transform::SetScale(Vector3 scale) {
    const Transform* parent = Parent();
    Vector3 above = parent ? parent->GetScale() : Vector3(1, 1, 1);
    // Under a scale of 2 a wanted 3 becomes 1.5. Under a scale of 0 no local value could reach it,
    // so 0 is stored instead of dividing.
    auto divided = [](float wanted, float by) { return by != 0.0f ? wanted / by : 0.0f; };
    SetLocalScale({divided(scale.x, above.x), divided(scale.y, above.y), divided(scale.z, above.z)});
}

void Transform::SetUp(Vector3 direction) {
    if (direction.XY() == Vector2()) return;
    // An unturned "up" already stands at 90 degrees, hence the subtraction: direction (1, 0) gives
    // 0 - 90 = -90.
    SetAngles({0.0f, 0.0f, std::atan2(direction.y, direction.x) * RadiansToDegrees - 90.0f});
}

} // namespace Engine
