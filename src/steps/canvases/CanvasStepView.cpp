#include "steps/canvases/CanvasStepView.h"

#include "audio/sound/AudioManager.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "input/trays/TrayController.h"
#include "recipes/items/RecipeItem.h"
#include "recipes/run/RecipeManager.h"

#include <algorithm>

void CanvasStepView::Describe(Engine::Class<CanvasStepView>& type) {
    type.Base<BaseRecipeStepView>()
        .Field("loopSFXStart", &CanvasStepView::m_LoopSFXStart)
        .Field("loopSFXLoop", &CanvasStepView::m_LoopSFXLoop)
        .Field("loopSFXEnd", &CanvasStepView::m_LoopSFXEnd)
        .Field("longestBreak", &CanvasStepView::m_LongestBreak)
        .Field("gestureHint", &CanvasStepView::m_GestureHint);
}

void CanvasStepView::LoadTray() {
    RecipeStepView::LoadTray();
    if (GetTray()) GetTray()->SetTrayListener(this);
}

void CanvasStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    m_BreakTime += Engine::Time::Delta();
    if (m_BreakTime > m_LongestBreak) SetPaintingHeard(false);
}

void CanvasStepView::OnStepChanged() {
    RecipeStepView::OnStepChanged();
    StopGestureHint();
    SetPaintingHeard(false);
}

void CanvasStepView::OnDestroyed() {
    RecipeStepView::OnDestroyed();
    SetPaintingHeard(false);
}

RecipeItem* CanvasStepView::StageItem(std::string_view tag, const Engine::Transform* anchor) {
    const std::string id = GetStep() ? GetStep()->RetrieveComponentIDByTag(tag) : "";
    RecipeItem* item = id.empty() ? nullptr : RecipeManager::Instance().GetRecipeItem(id);
    if (item && anchor) RegisterRecipeItem(*item, anchor->GetPosition(), anchor->GetLocalScale(), true, true);
    return item;
}

ScrollDataItem* CanvasStepView::GetSelectedEntry() const {
    return GetTray() ? GetTray()->GetSelectedEntry() : nullptr;
}

// --- Strokes

void CanvasStepView::OnPainted(TouchableComponent::TouchableComponentState state) {
    m_BreakTime = 0.0f;
    SetPaintingHeard(state != TouchableComponent::TouchableComponentState::TouchEnded);
    ResumePrompt();
    if (m_GestureHint && m_IsGestureHintWanted) m_GestureHint->Reset();
}

void CanvasStepView::SetPaintingHeard(bool isHeard) {
    if (std::exchange(m_IsHeard, isHeard) == isHeard || !m_LoopSFXLoop || AudioManager::IsInstanceNull()) return;
    if (isHeard)
        AudioManager::Instance().PlayLoopingSFX(m_LoopTag, m_LoopSFXStart, m_LoopSFXLoop, m_LoopSFXEnd, 1.0f, false);
    else
        AudioManager::Instance().StopLoopingSFX(m_LoopTag, false);
}

void CanvasStepView::StartGestureHint() {
    m_IsGestureHintWanted = true;
    if (m_GestureHint) m_GestureHint->StartAnimation();
}

void CanvasStepView::StopGestureHint() {
    m_IsGestureHintWanted = false;
    if (m_GestureHint) m_GestureHint->StopAnimation();
}

void CanvasStepView::MoveGestureHint(std::span<const Engine::Vector2> places) {
    constexpr float Reach = 110.0f; // of the rubbing hand
    constexpr size_t MostTries = 64;
    if (!m_GestureHint) return;
    Engine::Transform& hint = m_GestureHint->GetTransform();
    float thickest = 0.0f;
    for (size_t i = 0; i < places.size(); i += places.size() / MostTries + 1) {
        float thickness = 0.0f;
        for (const Engine::Vector2 other : places)
            thickness += std::max(Reach * Reach - (other - places[i]).SquareLength(), 0.0f);
        if (thickness <= thickest) continue;
        thickest = thickness;
        hint.SetPosition({places[i], hint.GetPosition().z});
    }
}
