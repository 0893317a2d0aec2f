#include "engine/base/Math.h"

namespace Engine {

Quaternion Quaternion::FromEuler(Vector3 degrees) {
    Vector3 half = degrees * (0.5f * DegreesToRadians);
    Quaternion aboutX{std::sin(half.x), 0, 0, std::cos(half.x)};
    Quaternion aboutY{0, std::sin(half.y), 0, std::cos(half.y)};
    Quaternion aboutZ{0, 0, std::sin(half.z), std::cos(half.z)};
    return aboutY * aboutX * aboutZ;
}

Vector3 Quaternion::ToEuler() const {
    float sinX = 2.0f * (w * x - y * z);
    Vector3 radians;
    if (std::abs(sinX) > 0.99999f) { // looking straight up or down: all turning is told as y
        radians.x = std::copysign(Pi * 0.5f, sinX);
        radians.y = 2.0f * std::atan2(y, w);
    } else {
        radians.x = std::asin(sinX);
        radians.y = std::atan2(2.0f * (w * y + x * z), 1.0f - 2.0f * (x * x + y * y));
        radians.z = std::atan2(2.0f * (w * z + x * y), 1.0f - 2.0f * (x * x + z * z));
    }
    return {FoldAngle(radians.x * RadiansToDegrees), FoldAngle(radians.y * RadiansToDegrees),
            FoldAngle(radians.z * RadiansToDegrees)};
}

Quaternion Quaternion::operator*(const Quaternion& o) const {
    return {w * o.x + x * o.w + y * o.z - z * o.y, w * o.y + y * o.w + z * o.x - x * o.z,
            w * o.z + z * o.w + x * o.y - y * o.x, w * o.w - x * o.x - y * o.y - z * o.z};
}

Vector3 Quaternion::operator*(Vector3 v) const {
    Vector3 axis{x, y, z};
    Vector3 twice = Cross(axis, v) * 2.0f;
    return v + twice * w + Cross(axis, twice);
}

Matrix Matrix::FromPlacement(Vector3 position, const Quaternion& rotation, Vector3 scale) {
    return {rotation * Vector3(scale.x, 0, 0), rotation * Vector3(0, scale.y, 0), rotation * Vector3(0, 0, scale.z),
            position};
}

Matrix Matrix::operator*(const Matrix& o) const {
    return {Direction(o.right), Direction(o.up), Direction(o.forward), Point(o.translation)};
}

Matrix Matrix::Inverse() const {
    Vector3 rowX = Cross(up, forward), rowY = Cross(forward, right), rowZ = Cross(right, up);
    float determinant = Dot(right, rowX);
    if (determinant != 0.0f) {
        float inverse = 1.0f / determinant;
        rowX *= inverse;
        rowY *= inverse;
        rowZ *= inverse;
    } else {
        auto divided = [](Vector3 axis) {
            float square = axis.SquareLength();
            return square > 0.0f ? axis / square : Vector3();
        };
        rowX = divided(right);
        rowY = divided(up);
        rowZ = divided(forward);
    }
    Matrix result{{rowX.x, rowY.x, rowZ.x}, {rowX.y, rowY.y, rowZ.y}, {rowX.z, rowY.z, rowZ.z}, {}};
    result.translation = -result.Direction(translation);
    return result;
}

void Matrix::ToColumns(float (&columns)[16]) const {
    const Vector3 axes[4] = {right, up, forward, translation};
    for (int column = 0; column < 4; ++column) {
        columns[column * 4 + 0] = axes[column].x;
        columns[column * 4 + 1] = axes[column].y;
        columns[column * 4 + 2] = axes[column].z;
        columns[column * 4 + 3] = column == 3 ? 1.0f : 0.0f;
    }
}

} // namespace Engine
