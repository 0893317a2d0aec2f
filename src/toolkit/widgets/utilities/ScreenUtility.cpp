/*
 * Measures the screen through the interface's camera, and fits objects to the safe area or the
 * orientation. Both components act once, in OnCreated, and change what their object already has,
 * so they don't follow a later rotation. Without a camera both halves are 0.
 */
#include "toolkit/widgets/utilities/ScreenUtility.h"

#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"
#include "native/ScreenSafeArea.h"

float ScreenUtility::HalfScreenHeight() {
    const Engine::Camera* camera = GameCameras::GetInterface();
    return camera ? camera->GetOrthographicSize() : 0.0f;
}

float ScreenUtility::HalfScreenWidth() {
    const Engine::Camera* camera = GameCameras::GetInterface();
    return camera ? camera->GetOrthographicSize() * camera->GetAspect() : 0.0f;
}

bool ScreenUtility::IsPointOnScreen(Engine::Vector3 point, float edgeBuffer) {
    // Takes the screen as centred on the origin. With an orthographic size of 5, an aspect of 1.5
    // and a buffer of 1, x may reach 8.5 and y 6.
    return std::abs(point.x) <= HalfScreenWidth() + edgeBuffer && std::abs(point.y) <= HalfScreenHeight() + edgeBuffer;
}

Engine::Vector2 SafeAreaPadding::GetSafePaddingRatio() {
    return ScreenSafeArea::GetNormalizedSymmetricInsets();
}

void SafeAreaPadding::ApplyPadding(Engine::RectTransform* rect) {
    const Engine::Vector2 ratio = GetSafePaddingRatio();
    // Moves both corners inwards: anchors 0 and 1 with a ratio of 0.05 become 0.05 and 0.95. A
    // second call would narrow the rectangle again.
    if (rect) rect->SetAnchors(rect->GetAnchorMin() + ratio, rect->GetAnchorMax() - ratio);
}

void SafeAreaPadding::OnCreated() {
    ApplyPadding(Engine::RectTransform::Of(GetObject()));
}

void OrientationSpecificScaler::Describe(Engine::Class<OrientationSpecificScaler>& type) {
    type.Field("orientation", &OrientationSpecificScaler::m_Orientation);
    type.Field("scale", &OrientationSpecificScaler::m_Scale);
}

bool OrientationSpecificScaler::IsEqualToScreenOrientation(eOrientation orientation) {
    const int width = Engine::Screen::GetWidth(), height = Engine::Screen::GetHeight();
    return orientation == eOrientation::PORTRAIT ? width < height : width > height;
}

void OrientationSpecificScaler::OnCreated() {
    if (IsEqualToScreenOrientation(m_Orientation))
        GetTransform().SetLocalScale(Engine::Vector3::Scale(GetTransform().GetLocalScale(), m_Scale));
}
