/*
 * Gives a canvas its camera and render mode, lets its touches be switched through a CanvasGroup,
 * and fits a touch blocker's collider to its rect.
 */
#include "toolkit/widgets/ZUICanvas.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "input/touch/GameCameras.h"
#include "shell/cameras/CameraManager.h"

void ZUICanvas::Describe(Engine::Class<ZUICanvas>& type) {
    type.Field("renderModeWhenEnabled", &ZUICanvas::m_RenderModeWhenEnabled);
}

void ZUICanvas::OnCreated() {
    m_Canvas = GetComponent<Engine::Canvas>();
    // An Engine::Canvas must sit on the same object, as it is used unchecked here.
    m_Canvas->SetCamera(CameraManager::IsInstanceNull() ? GameCameras::GetMain()
                                                        : CameraManager::Instance().GUICamera());
}

void ZUICanvas::OnEnabled() {
    if (!m_Canvas) return;
    m_Canvas->SetRenderMode(m_RenderModeWhenEnabled);
    // Only the depth is reset; x and y stay as they were.
    GetTransform().SetLocalPosition({GetTransform().GetLocalPosition().XY(), 0.0f});
}

bool ZUICanvas::IsTouchable() const {
    const auto* group = GetComponent<Engine::CanvasGroup>();
    return !group || group->ReceivesHits();
}

void ZUICanvas::SetTouchable(bool isTouchable) {
    // Without a group this changes nothing, and IsTouchable goes on answering true.
    if (auto* group = GetComponent<Engine::CanvasGroup>()) group->SetReceivesHits(isTouchable);
}

void ZUITouchBlocker::OnCreated() {
    auto* collider = GetComponent<Engine::BoxCollider>();
    const auto* rect = Engine::RectTransform::Of(GetObject());
    // The size is taken once, at creation, so a later change of the rect is not followed.
    if (collider && rect) collider->SetSize({rect->GetSize(), 0.0f});
}
