/*
 * Fits four texts and an arrow around the place where the phone's popup will stand, then asks for
 * the camera. The placing is done when the view is loaded, the request only once it has opened.
 * The answer comes back by name to OnPermissionsComplete, which closes the view; a camera granted
 * earlier takes the same way out without a question.
 */
#include "parents/gate/PermissionsGuide.h"

#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "parents/gate/AgeGateBuilder.h"
#include "parents/gate/Permissions.h"
#include "shell/cameras/CameraManager.h"

#include <numbers>

using namespace Engine;

// Describe registers the method under this name, and the requests hand the same name to the phone.
// If the two differed, the answer wouldn't find its method and the view would stay open.
static constexpr const char* AnswerMethod = "OnPermissionsComplete";

// Moves in x and y only, so that a text keeps its depth. The size is made positive because a
// difference of two edges may fall below 0.
static void Place(BoxCollider& text, Vector2 middle, Vector2 size) {
    text.GetTransform().SetPosition({middle.x, middle.y, text.GetTransform().GetPosition().z});
    text.SetSize({std::abs(size.x), std::abs(size.y), 1.0f});
}

void PermissionsGuide::Describe(Class<PermissionsGuide>& type) {
    using Self = PermissionsGuide;
    type.Base<View>().Field("arrow", &Self::m_Arrow).Method(AnswerMethod, &Self::OnPermissionsComplete);
    type.Field("topText", &Self::m_TopText).Needed().Field("leftText", &Self::m_LeftText).Needed();
    type.Field("rightText", &Self::m_RightText).Needed().Field("bottomText", &Self::m_BottomText).Needed();
}

// Not earlier: the cameras are fitted to the screen only now.
void PermissionsGuide::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    PlaceTexts();
    if (m_Arrow) PlaceArrow();
}

void PermissionsGuide::PlaceTexts() {
    const Camera* camera = CameraManager::Instance().GUICamera();
    const Vector3 low = camera->ViewportToWorld({0, 0, 0}), high = camera->ViewportToWorld({1, 1, 1});
    // Each text fills the strip between the popup and one edge of the view. In a view of 1024 by
    // 768 around the origin the popup reaches 300 and 185, so the top text is 199 high with its
    // middle at 284.5, and the left one is 212 wide with its middle at -406.
    const Bounds popup = Permissions::NativePopupBounds();
    const Vector3 from = popup.Min(), to = popup.Max();
    Place(*m_TopText, {0, (high.y + to.y) / 2}, {high.x - low.x, high.y - to.y});
    Place(*m_LeftText, {(low.x + from.x) / 2, 0}, {from.x - low.x, popup.Size().y});
    Place(*m_RightText, {(high.x + to.x) / 2, 0}, {high.x - to.x, popup.Size().y});
    Place(*m_BottomText, {0, (low.y + from.y) / 2}, {high.x - low.x, from.y - low.y});
}

// Level with the button: the other answer lies close below it.
void PermissionsGuide::PlaceArrow() {
    const Bounds button = Permissions::NativeOkButtonBounds();
    Transform& arrow = m_Arrow->GetTransform();
    arrow.SetPosition({button.Min().x - 20.0f, button.center.y, arrow.GetPosition().z});
    // Read after the move, since the angle depends on where the arrow now stands. From x -340 to a
    // button centered on 0 at the same height, atan2(-340, 0) gives -90 degrees, which turns the
    // upward arrow to the right.
    const Vector3 way = button.center - arrow.GetPosition();
    arrow.SetAngles({0, 0, std::atan2(-way.x, way.y) * 180.0f / std::numbers::pi_v<float>});
}

// Not earlier: while it is still on its way in, the flow refuses to close it.
void PermissionsGuide::OnViewOpened() {
    View::OnViewOpened();
    if (Permissions::GetDeviceStatus(Permissions::eMediaType::CAMERA) == Permissions::eStatusType::GRANTED)
        OnPermissionsComplete();
    else
        Permissions::RequestPermission(Permissions::eMediaType::CAMERA, GetObject().GetName(), AnswerMethod);
}

void PermissionsGuide::RequestMicPermission() {
    // This answer goes to the same method, so it closes the view as well.
    Permissions::RequestPermission(Permissions::eMediaType::MIC, GetObject().GetName(), AnswerMethod);
}

void PermissionsGuide::OnPermissionsComplete() {
    AgeGateBuilder::TriggerFlowAction("CLOSE");
}
