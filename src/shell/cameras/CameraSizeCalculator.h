#pragma once
// Fits cameras to the window's shape: between two limits they see more or less, beyond them the rest stays empty.
// Owned by the camera manager.

#include "engine/data/Asset.h"
#include "engine/data/FieldType.h"

#include <optional>

namespace Engine {
class Camera;
}

// "Templates/Cameras/CameraAspect"
class CameraAspect : public Engine::Asset {
public:
    enum class eDimension { WIDTH, HEIGHT };
    static void Describe(Engine::Class<CameraAspect>& type);

    eDimension FitTo() const { return m_FitTo; }
    float FixedCameraWidth() const { return m_FixedCameraWidth; }
    bool ChangeOrthographicSize() const { return m_ChangeOrthographicSize; }
    // Width by height: the smaller limit, then the larger one.
    Engine::Vector2 Get() const;

private:
    bool m_ChangeOrthographicSize = true;
    Engine::Vector2 m_ScreenSizeTallest{1.0f, 1.0f}, m_ScreenSizeWidest{1.0f, 1.0f};
    eDimension m_FitTo = eDimension::WIDTH;
    float m_FixedCameraWidth = 768.0f;
};
inline Engine::EnumMembers MembersOf(CameraAspect::eDimension) {
    return {{"WIDTH", 0}, {"HEIGHT", 1}};
}

class CameraSizeCalculator {
public:
    // By the window as it is now. Without the asset cameras stay as they are.
    void CalculateAspect();
    void ApplyAspect(Engine::Camera& camera) const;

private:
    void FitWidth(float width, float height);
    void FitHeight(float width, float height);

    std::shared_ptr<CameraAspect> m_AspectLimits;
    std::optional<float> m_OrthographicSize;
    float m_AspectRatio = 1.0f;
    Engine::Rect m_ViewPort{0.0f, 0.0f, 1.0f, 1.0f};
};
