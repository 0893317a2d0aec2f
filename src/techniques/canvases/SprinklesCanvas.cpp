#include "techniques/canvases/SprinklesCanvas.h"

#include "engine/data/Describe.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/RenderTexture.h"
#include "engine/graphics/renderers/Renderer.h"
#include "gameui/hints/KabobCanvasSprinkleHint.h"
#include "input/touch/GameCameras.h"
#include "native/HardwareManager.h"
#include "techniques/canvases/RevealingCanvas.h"

using Engine::Material;
using Engine::Vector2;

void SprinklesCanvas::Describe(Engine::Class<SprinklesCanvas>& type) {
    type.Base<TouchableCanvas>()
        .Field("touchThreshold", &SprinklesCanvas::m_TouchThreshold)
        .Field("enabledOnLowEndDevices", &SprinklesCanvas::m_EnabledOnLowEndDevices)
        .Field("useMultiTouches", &SprinklesCanvas::m_UseMultiTouches)
        .Field("hint", &SprinklesCanvas::m_Hint)
        .Field("hideHintOnTouch", &SprinklesCanvas::m_HideHintOnTouch)
        .Field("showHintOnTouchEnd", &SprinklesCanvas::m_ShowHintOnTouchEnd)
        .Field("icingCanvas", &SprinklesCanvas::m_IcingCanvas)
        .Field("gameplayScale", &SprinklesCanvas::m_GameplayScale);
}

void SprinklesCanvas::OnStarted() {
    TouchableCanvas::OnStarted();
    GetTouchHandler()->SetHandleMultipleTouch(m_UseMultiTouches);
    GetTouchHandler()->SetTakesPassingTouches(true);
    if (!m_EnabledOnLowEndDevices && HardwareManager::Instance().IsLowEndDevice()) GetObject().SetActive(false);
}

// --- What the step sets

void SprinklesCanvas::Initialize() {
    if (m_Renderer) m_Renderer->SetEnabled(true);
    if (m_IcingCanvas) SetIcingTexture(m_IcingCanvas->GetCanvasTexture(), m_IcingCanvas->GetTextureScale());
}

void SprinklesCanvas::SetIcingTexture(const std::shared_ptr<Engine::Texture>& icingTexture, Vector2 textureScale) {
    if (Material* material = m_Renderer ? m_Renderer->GetMaterial() : nullptr) {
        material->SetTexture(IcingTexture, icingTexture);
        material->SetTextureScale(IcingTexture, textureScale);
    }
    if (m_Hint) m_Hint->SetTexture(icingTexture, textureScale);
}

void SprinklesCanvas::SetPixelPerfectBrushScale(float brushScale) {
    if (!m_Renderer || !GetCanvasTexture()) return;
    const Engine::Vector3 size = m_Renderer->GetBounds().Size();
    if (const float longerSide = std::max(size.x, size.y); longerSide > 0.0f)
        SetBrushScale(m_GameplayScale * float(GetCanvasTexture()->GetWidth()) / longerSide * brushScale);
}

bool SprinklesCanvas::ShowsPaintAt(Vector2 place) const {
    return !m_IcingCanvas || m_IcingCanvas->ShowsPaintAt(place);
}

void SprinklesCanvas::StartHint() {
    if (m_Hint) m_Hint->SetHintActive(true);
}

void SprinklesCanvas::StopHint() {
    if (m_Hint) m_Hint->SetHintActive(false);
}

// --- Touches

bool SprinklesCanvas::OnTouchBegan(const TouchEvent& evt) {
    if (!IsPaintingEnabled()) return false;
    if (m_HideHintOnTouch) StopHint();
    m_DistanceSinceLastRender = 0.0f;
    return TouchableCanvas::OnTouchBegan(evt);
}

void SprinklesCanvas::OnTouchMoved(const TouchEvent& evt) {
    Finger* finger = FindFinger(evt);
    if (!finger) return;
    bool isInside;
    const Vector2 place = ToTexturePosition(evt.position, GetSelectedCamera(), isInside);
    if (isInside) {
        m_DistanceSinceLastRender += Distance(finger->canvasPosition, place);
        if (m_DistanceSinceLastRender > m_TouchThreshold) {
            RenderLine(place, place);
            finger->hasPainted = finger->hasPainted || ShowsPaintAt(GameCameras::ToWorld(evt.position).XY());
            m_DistanceSinceLastRender = 0.0f;
        }
    }
    finger->canvasPosition = place;
    Tell(TouchableComponent::TouchableComponentState::TouchMoved, finger);
}

void SprinklesCanvas::OnTouchEnded(const TouchEvent& evt) {
    TouchableCanvas::OnTouchEnded(evt);
    if (m_ShowHintOnTouchEnd && IsPaintingEnabled()) StartHint();
}

// --- On a kabob

void KabobSprinkleCanvas::Describe(Engine::Class<KabobSprinkleCanvas>& type) {
    type.Base<SprinklesCanvas>();
}

void KabobSprinkleCanvas::SetIcingTexture(const std::shared_ptr<Engine::Texture>& icingTexture, Vector2 textureScale) {
    SprinklesCanvas::SetIcingTexture(icingTexture, textureScale);
    // Only a mirrored picture runs out to the left, and has to be brought back.
    if (Material* material = m_Renderer ? m_Renderer->GetMaterial() : nullptr)
        material->SetTextureOffset(IcingTexture, {std::max(-textureScale.x, 0.0f), 0.0f});
    if (auto* hint = dynamic_cast<KabobCanvasSprinkleHint*>(Hint())) hint->ResetMainTextureProperties();
}
