/*
 * Turns the window's shape into an aspect, a viewport and, in some cases, an orthographic size,
 * and hands them to cameras. CalculateAspect() has to run first: it loads the limits and fills the
 * members that ApplyAspect() passes on, so one calculation can serve several cameras. As long as
 * the limits have not been loaded, ApplyAspect() leaves the camera alone.
 */
#include "shell/cameras/CameraSizeCalculator.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"

void CameraAspect::Describe(Engine::Class<CameraAspect>& type) {
    type.Base<Engine::Asset>()
        .Field("changeOrthographicSize", &CameraAspect::m_ChangeOrthographicSize)
        .Field("screenSizeTallest", &CameraAspect::m_ScreenSizeTallest)
        .Field("screenSizeWidest", &CameraAspect::m_ScreenSizeWidest)
        .Field("fitTo", &CameraAspect::m_FitTo)
        .Field("fixedCameraWidth", &CameraAspect::m_FixedCameraWidth);
}

Engine::Vector2 CameraAspect::Get() const {
    const float tallest = m_ScreenSizeTallest.x / m_ScreenSizeTallest.y;
    const float widest = m_ScreenSizeWidest.x / m_ScreenSizeWidest.y;
    // Sorted, because std::clamp in CalculateAspect() needs its lower bound first, whichever way
    // round the asset has the two sizes.
    return {std::min(tallest, widest), std::max(tallest, widest)};
}

void CameraSizeCalculator::CalculateAspect() {
    if (!m_AspectLimits) m_AspectLimits = Engine::Resources::Load<CameraAspect>("Templates/Cameras/CameraAspect");
    // Cleared first, so that a size from an earlier window does not survive a change to fitting by
    // height.
    m_OrthographicSize.reset();
    if (!m_AspectLimits) return;

    const auto [smallest, largest] = m_AspectLimits->Get();
    const float width = float(Engine::Screen::GetWidth()), height = float(Engine::Screen::GetHeight());
    const float screen = width / height;
    m_ViewPort = {0.0f, 0.0f, 1.0f, 1.0f};
    m_AspectRatio = std::clamp(screen, smallest, largest);
    // Between the limits the viewport stays whole either way; the choice then only decides whether
    // the orthographic size may change.
    const bool fitsWidth =
        m_AspectLimits->FitTo() == CameraAspect::eDimension::WIDTH ? screen <= largest : screen < smallest;
    fitsWidth ? FitWidth(width, height) : FitHeight(width, height);
}

// Bars above and below, if the window is too tall.
void CameraSizeCalculator::FitWidth(float width, float height) {
    if (m_AspectLimits->ChangeOrthographicSize())
        m_OrthographicSize = m_AspectLimits->FixedCameraWidth() / m_AspectRatio * 0.5f;
    // A window of 1000 x 1000 held to an aspect of 1.25 gets a height of 1000 / 1.25 / 1000 = 0.8,
    // and y = 0.1 centres it.
    m_ViewPort.height = width / m_AspectRatio / height;
    m_ViewPort.y = (1.0f - m_ViewPort.height) * 0.5f;
}

// Bars left and right, if it is too wide.
void CameraSizeCalculator::FitHeight(float width, float height) {
    m_ViewPort.width = m_AspectRatio * height / width;
    m_ViewPort.x = (1.0f - m_ViewPort.width) * 0.5f;
}

void CameraSizeCalculator::ApplyAspect(Engine::Camera& camera) const {
    if (!m_AspectLimits) return;
    if (m_OrthographicSize) camera.SetOrthographicSize(*m_OrthographicSize);
    camera.SetAspect(m_AspectRatio);
    camera.SetViewport(m_ViewPort);
}
