#include "techniques/canvases/GreaseTool.h"

#include "audio/sound/AudioManager.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "techniques/canvases/RevealingCanvas.h"

using Engine::Vector2;
using Engine::Vector3;

void GreaseTool::Describe(Engine::Class<GreaseTool>& type) {
    type.Base<RevealingTool>();
}

// --- Butter

void GreaseButter::Describe(Engine::Class<GreaseButter>& type) {
    type.Base<GreaseTool>()
        .Field("butterTouchBeganSFX", &GreaseButter::m_ButterTouchBeganSFX)
        .Field("butterTouchMovedNormalSFX", &GreaseButter::m_ButterTouchMovedNormalSFX)
        .Field("minLocalScale", &GreaseButter::m_MinLocalScale);
}

void GreaseButter::OnStarted() {
    GreaseTool::OnStarted();
    if (GetToolVisual()) m_OriginalToolScale = GetToolVisual()->GetLocalScale();
}

void GreaseButter::OnDestroyed() {
    GreaseTool::OnDestroyed();
    SetRubbing(false);
}

bool GreaseButter::OnTouchBegan(const TouchEvent& evt) {
    if (!GreaseTool::OnTouchBegan(evt)) return false;
    if (!std::exchange(m_IsLifted, true))
        GetTransform().SetPosition(GetTransform().GetPosition() + Vector3(0, 0, DEPTH_OFFSET));
    if (m_ButterTouchBeganSFX) AudioManager::Instance().PlaySFX(m_ButterTouchBeganSFX);
    if (GetToolVisual()) m_LastTouchPosition = GetToolVisual()->GetPosition().XY();
    m_Travel = 0.0f;
    m_Timer = Engine::Time::Game() - INTERVAL_BETWEEN_REFRESH;
    return true;
}

void GreaseButter::OnTouchMoved(const TouchEvent& evt) {
    GreaseTool::OnTouchMoved(evt);
    Engine::Transform* visual = GetToolVisual();
    if (!visual || !IsDragging()) return;
    const float size = Engine::Lerp(1.0f, m_MinLocalScale, GetProgress());
    visual->SetLocalScale({m_OriginalToolScale.XY() * size, m_OriginalToolScale.z});
    const Vector2 place = visual->GetPosition().XY();
    m_Travel += Distance(std::exchange(m_LastTouchPosition, place), place);
    m_ButterMoving = true;
}

void GreaseButter::OnTouchEnded(const TouchEvent& evt) {
    GreaseTool::OnTouchEnded(evt);
    if (IsDragging()) return;
    m_ButterMoving = false;
    SetRubbing(false);
}

// It squeaks as soon as it rubs, and falls silent when it has stood still for a while.
void GreaseButter::OnUpdate() {
    GreaseTool::OnUpdate();
    if (!m_ButterMoving || PauseManager::Instance().IsPaused()) return;
    const bool hasMoved = IsPainting() && m_Travel > TOUCH_MOVED_NORMAL_SFX_THRESHOLD;
    if (hasMoved) SetRubbing(true);
    if (Engine::Time::Game() - m_Timer < INTERVAL_BETWEEN_REFRESH) return;
    SetRubbing(hasMoved);
    m_Travel = 0.0f;
    m_Timer = Engine::Time::Game();
}

float GreaseButter::GetProgress() const {
    float progress = 0.0f;
    for (const auto& canvas : GetCanvas())
        if (const CanvasEvaluation* evaluation = canvas ? canvas->Evaluation() : nullptr)
            if (evaluation->GetCompleteRatio() > 0.0f)
                progress += evaluation->GetPercentage() / (float(GetCanvas().size()) * evaluation->GetCompleteRatio());
    return Engine::Clamp01(progress);
}

void GreaseButter::SetRubbing(bool isRubbing) {
    if (std::exchange(m_IsRubbing, isRubbing) == isRubbing || !m_ButterTouchMovedNormalSFX) return;
    if (isRubbing)
        AudioManager::Instance().PlayLoopingSFX(NORMAL_SFX_TAG, m_ButterTouchMovedNormalSFX, 1.0f, false);
    else if (!AudioManager::IsInstanceNull())
        AudioManager::Instance().StopLoopingSFX(NORMAL_SFX_TAG, false);
}

// --- Butter on a plate

void FryGreaseTool::Describe(Engine::Class<FryGreaseTool>& type) {
    type.Base<GreaseButter>()
        .Field("hint", &FryGreaseTool::m_Hint)
        .Field("plate", &FryGreaseTool::m_Plate)
        .Field("plateHiddenAnchor", &FryGreaseTool::m_PlateHiddenAnchor)
        .Field("staticVisuals", &FryGreaseTool::m_StaticVisuals)
        .Field("originCollider", &FryGreaseTool::m_OriginCollider);
}

void FryGreaseTool::OnStarted() {
    GreaseButter::OnStarted();
    if (m_Hint) m_Hint->StartAnimation();
}

void FryGreaseTool::OnTouchMoved(const TouchEvent& evt) {
    GreaseButter::OnTouchMoved(evt);
    if (m_HasLeftOrigin) return;
    if (m_OriginCollider && GetToolVisual()) {
        const Engine::Bounds origin = m_OriginCollider->GetBounds();
        if (origin.Contains({GetToolVisual()->GetPosition().XY(), origin.center.z})) return;
    }
    m_HasLeftOrigin = true;
    if (m_Hint) m_Hint->StopAnimation();
    if (m_Plate && m_PlateHiddenAnchor)
        Engine::Tweens::Move(m_Plate->GetObject(),
                             {.position = m_PlateHiddenAnchor->GetPosition(), .time = PLATE_MOVEMENT_DURATION});
}
