#include "steps/canvases/GreaseStepView.h"

#include "audio/sound/AudioManager.h"
#include "engine/animation/Tweens.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "steps/canvases/RevealingSceneSetup.h"
#include "techniques/canvases/GreaseTool.h"
#include "techniques/canvases/RevealingCanvas.h"

using Engine::Color;
using Engine::Transform;

void GreaseStepView::Describe(Engine::Class<GreaseStepView>& type) {
    type.Base<RevealingStepView>().Field("meltDuration", &GreaseStepView::m_MeltDuration);
}

void GreaseStepView::OnItemDisplayStarted() {
    RevealingStepView::OnItemDisplayStarted();
    for (const auto& canvas : m_Canvas)
        canvas->SetColors(Color::White, Color::White);
}

void GreaseStepView::OnStepStarted() {
    RevealingStepView::OnStepStarted();
    if (auto* butter = dynamic_cast<GreaseTool*>(m_RevealingTool.Get())) butter->SetCanvas(m_Canvas);
}

void GreaseStepView::OnRevealingCompleted() {
    SetCanvasEnabled(false);
    for (const auto& canvas : m_Canvas)
        canvas->Clear(Color::White);
    m_RevealingTool->EnableAppliance(false);
    UnregisterRecipeItem(*m_RevealingTool);
    if (Transform* butter = m_RevealingTool->GetToolVisual())
        Engine::Tweens::Scale(butter->GetObject(), {.scale = {0, 0, 1}, .time = m_MeltDuration});
    OnNextStep();
}

// --- A frying plate

void FryGreaseRecipeStepView::Describe(Engine::Class<FryGreaseRecipeStepView>& type) {
    type.Base<GreaseStepView>().Field("randomSFX", &FryGreaseRecipeStepView::m_RandomSFX);
}

void FryGreaseRecipeStepView::OnStepViewLoaded(const Parameters& parameters) {
    GreaseStepView::OnStepViewLoaded(parameters);
    const RevealingSceneSetup* setup = CustomSceneSetup();
    if (const Transform* anchor = setup ? setup->GetRecipeItemAnchor() : nullptr; anchor && m_TargetItem)
        m_TargetItem->SetupRecipeItem(anchor->GetPosition(), anchor->GetLocalScale(), false, true, true, false);
    StageBackgroundTool();
}

void FryGreaseRecipeStepView::StageBackgroundTool() {
    const auto* setup = dynamic_cast<FryGreaseSceneSetup*>(GetSceneSetup());
    const Transform* anchor = setup ? setup->GetBackgroundToolAnchor() : nullptr;
    if (!anchor) return;
    RecipeManager& manager = RecipeManager::Instance();
    const std::string& kind = static_cast<FryGreaseRecipeStep*>(GetStep())->ApplianceComponentType();
    const std::string* chosen = kind.empty() ? nullptr : manager.CurrentRecipe()->SelectedAppliances().Find(kind);
    m_BackgroundTool = chosen ? manager.GetTool(*chosen) : nullptr;
    if (!m_BackgroundTool) return;
    if (!manager.IsPersistentTool(*chosen)) m_BackgroundTool->GetObject().SetParent(&GetObject(), Engine::Keep::World);
    RegisterRecipeItem(*m_BackgroundTool, anchor->GetPosition(), anchor->GetLocalScale(), true, false);
}

void FryGreaseRecipeStepView::OnDisplayCompleted() {
    GreaseStepView::OnDisplayCompleted();
    if (m_BackgroundTool) // it stands there at once, with a thud
        Engine::Tweens::PunchScale(m_BackgroundTool->GetObject(), {.amount = {0.08f, 0.08f, 0.0f}, .time = 0.6f});
    if (!m_RandomSFX.empty()) AudioManager::Instance().PlayRandomSFX(m_RandomSFX);
}

void FryGreaseRecipeStepView::InitAppliance(ApplianceTool* appliance) {
    GreaseStepView::InitAppliance(appliance);
    const auto* butter = dynamic_cast<FryGreaseTool*>(appliance);
    const RevealingSceneSetup* setup = CustomSceneSetup();
    if (butter && butter->StaticVisuals() && setup && setup->GetToolAnchor())
        butter->StaticVisuals()->SetPosition(setup->GetToolAnchor()->GetPosition());
}
