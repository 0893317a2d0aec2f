#include "steps/canvases/RevealingStepView.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "graphics/effects/Afterimage.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/trays/TrayController.h"
#include "native/HardwareManager.h"
#include "shell/appliances/ApplianceButton.h"
#include "steps/canvases/RevealingSceneSetup.h"
#include "techniques/canvases/RevealingCanvas.h"
#include "techniques/canvases/RevealingTool.h"

#include <algorithm>

using Engine::Inactive;
using Engine::Transform;
using Engine::Vector3;
using TouchState = TouchableComponent::TouchableComponentState;

void RevealingStepView::Describe(Engine::Class<RevealingStepView>& type) {
    type.Base<CanvasStepView>()
        .Field("yButtonPhoneOffset", &RevealingStepView::m_YButtonPhoneOffset)
        .Field("paddingBetweenButtonPhone", &RevealingStepView::m_PaddingBetweenButtonPhone)
        .Field("phoneButtonScale", &RevealingStepView::m_PhoneButtonScale)
        .Field("scaleButtonsForPhone", &RevealingStepView::m_ScaleButtonsForPhone)
        .Field("percentageConsideredColorUsed", &RevealingStepView::m_PercentageConsideredColorUsed);
}

RevealingSceneSetup* RevealingStepView::CustomSceneSetup() const {
    return dynamic_cast<RevealingSceneSetup*>(GetSceneSetup());
}

// --- The screen's life

void RevealingStepView::OnStepViewLoaded(const Parameters& parameters) {
    CanvasStepView::OnStepViewLoaded(parameters);
    if (!GetStep()) return;
    const RevealingSceneSetup* setup = CustomSceneSetup();
    m_TargetItem = StageItem(GetRecipeStep()->GetItemTag(), setup ? setup->GetRecipeItemAnchor() : nullptr);
}

void RevealingStepView::OnItemDisplayStarted() {
    CanvasStepView::OnItemDisplayStarted();
    FindCanvas();
    ClearCanvas();
    if (ScrollDataItem* entry = GetSelectedEntry()) {
        SetCanvasColor(*entry);
        GetTray()->HighlightItem(entry->GetItemId());
    }
}

void RevealingStepView::InitAppliance(ApplianceTool* appliance) {
    m_RevealingTool = dynamic_cast<RevealingTool*>(appliance);
    PlaceTool();
    CanvasStepView::InitAppliance(appliance);
}

void RevealingStepView::OnStepStarted() {
    CanvasStepView::OnStepStarted();
    if (!GetStep()) return;
    FindCanvas();
    SetRevealingMode();
    GenerateCheckpoints();
    if (!CanBePainted()) {
        Engine::Log::Error("{0}: '{1}' can't be painted. It takes a revealing tool, and canvases with checkpoints.",
                           GetStep()->Place(), GetStep()->RetrieveComponentIDByTag(GetRecipeStep()->GetItemTag()));
        ShowNextButton();
        return;
    }
    SetCanvasEnabled(true);
    if (GetStep()->Appliances().size() > 1) LoadAndPlaceButtons();
    StartCanvasHint();
    PointAtWhatIsBare();
    StartGestureHint();
    if (GetTray()) GetTray()->OpenTray();
}

bool RevealingStepView::CanBePainted() const {
    const auto isJudged = [](const auto& canvas) {
        return canvas->Evaluation() && canvas->Evaluation()->CheckpointsHaveBeenGenerated();
    };
    if (!m_RevealingTool || m_Canvas.empty()) return false;
    return GetRecipeStep()->CompleteOnAllCanvasFilled() ? std::ranges::all_of(m_Canvas, isJudged)
                                                        : std::ranges::any_of(m_Canvas, isJudged);
}

void RevealingStepView::OnPreviousStep() {
    CanvasStepView::OnPreviousStep();
    ClearCanvas();
}

void RevealingStepView::OnStepChanged() {
    SetRevealingToolExitPath();
    CanvasStepView::OnStepChanged();
    StopCanvasHint(true);
    SetCanvasEnabled(false);
    if (m_RevealingTool) m_RevealingTool->EnableAppliance(false);
    for (const auto& animation : m_ApplianceButtonAnimations)
        if (animation) animation->StopAnimation(false);
    for (const auto& button : m_ApplianceButtons) {
        if (!button) continue;
        Afterimage::LeaveOf(button->GetObject());
        button->GetObject().SetActive(false);
    }
}

void RevealingStepView::OnDestroyed() {
    CanvasStepView::OnDestroyed();
    for (const auto& canvas : std::exchange(m_Canvas, {}))
        if (canvas) canvas->UnregisterObserver(*this);
}

// --- Canvases

void RevealingStepView::FindCanvas() {
    if (!m_TargetItem) return;
    const std::string& parentName = GetRecipeStep()->CanvasParent();
    Engine::SceneObject& item = m_TargetItem->GetObject();
    const Engine::SceneObject* parent = parentName.empty() ? &item : item.FindBelow(parentName);
    if (!parent) return;
    const auto found =
        parent->GetComponentsInChildren<RevealingCanvas>(parentName.empty() ? Inactive::Included : Inactive::LeftOut);
    m_Canvas.assign(found.begin(), found.end());
    for (RevealingCanvas* canvas : found)
        canvas->RegisterObserver(*this);
}

void RevealingStepView::ClearCanvas() {
    for (const auto& canvas : m_Canvas) {
        canvas->Clear({0, 0, 0, 0});
        if (canvas->Evaluation()) canvas->Evaluation()->Reset();
        canvas->SetPaintingEnabled(false);
    }
}

void RevealingStepView::GenerateCheckpoints() {
    for (const auto& canvas : m_Canvas)
        canvas->GenerateCheckpoints();
}

void RevealingStepView::SetCanvasEnabled(bool isEnabled) {
    for (const auto& canvas : m_Canvas)
        if (canvas) canvas->SetPaintingEnabled(isEnabled);
}

void RevealingStepView::StartCanvasHint() {
    for (const auto& canvas : m_Canvas)
        canvas->StartHint();
}

void RevealingStepView::StopCanvasHint(bool force) {
    if (!force) return;
    for (const auto& canvas : m_Canvas)
        if (canvas) canvas->StopHint();
}

void RevealingStepView::SetRevealingMode() {
    if (!m_RevealingTool) return;
    for (const auto& canvas : m_Canvas) {
        canvas->SetBrushScale(m_RevealingTool->GetInLineBrushScale(), m_RevealingTool->GetOutLineBrushScale());
        canvas->SetBrushTexture(m_RevealingTool->GetBrushTexture());
    }
}

// --- Tools

void RevealingStepView::PlaceTool() {
    if (!m_RevealingTool) return;
    m_RevealingTool->GetObject().SetParent(&GetObject(), Engine::Keep::Nothing);
    const RevealingSceneSetup* setup = CustomSceneSetup();
    const Transform* anchor = setup ? setup->GetToolAnchor() : nullptr;
    if (!anchor) return;
    m_RevealingTool->RestAt(anchor->GetPosition());
    RegisterRecipeItem(*m_RevealingTool, anchor->GetPosition(), anchor->GetLocalScale(), true, true);
}

void RevealingStepView::LoadAndPlaceButtons() {
    const RevealingSceneSetup* setup = CustomSceneSetup();
    if (!setup || !setup->GetApplianceButtonsAnchor()) return;
    const std::vector<std::string>& names = GetStep()->Appliances();
    for (size_t i = 0; i < names.size(); ++i) {
        auto* button = RecipeAssetsLoader::LoadAssetItem<ApplianceButton>(names[i], "ApplianceButton");
        if (!button) continue;
        button->Init(names[i]);
        button->RegisterObserver(*this);
        m_ApplianceButtons.emplace_back(button);
        PlaceButton(*button, int(i), int(names.size()));
    }
    MarkSelectedButton();
}

// It grows out of the column's middle to its own slot.
void RevealingStepView::PlaceButton(ApplianceButton& button, int index, int count) {
    const Engine::BoxCollider& column = *CustomSceneSetup()->GetApplianceButtonsAnchor();
    Transform& transform = button.GetTransform();
    button.GetObject().SetParent(&column.GetObject(), Engine::Keep::Local);

    const Engine::Bounds bounds = column.GetBounds();
    const float slot = (bounds.Size().y - float(count - 1) * PADDING_BETWEEN_BUTTONS) / float(count);
    const bool isPhone = m_ScaleButtonsForPhone && HardwareManager::Instance().IsIPhoneOrIPod();
    const float offset = isPhone ? (slot + m_PaddingBetweenButtonPhone) * float(index) - m_YButtonPhoneOffset
                                 : (slot + PADDING_BETWEEN_BUTTONS) * float(index);
    Vector3 position = column.GetTransform().GetPosition();
    position.y = bounds.Max().y - slot / 2.0f - offset;

    const auto* collider = button.GetComponent<Engine::Collider>();
    const float height = collider ? collider->GetBounds().Size().y : 0.0f;
    const float fit = height > 0.0f ? slot / height : 1.0f;
    const Vector3 scale(isPhone ? m_PhoneButtonScale.XY() : transform.GetLocalScale().XY() * fit, 1.0f);
    transform.SetLocalScale({0, 0, 1});

    auto& animation =
        InterpolationAnimation::InterpolateObject(button.GetObject(), position, {}, scale, BUTTON_PLACEMENT_DURATION,
                                                  InterpolationAnimation::EaseInOutType::Quad, nullptr);
    animation.SetLocal(false);
    animation.StartAnimation();
    m_ApplianceButtonAnimations.emplace_back(&animation);
}

void RevealingStepView::MarkSelectedButton() {
    for (const auto& button : m_ApplianceButtons)
        button->SetSelected(m_RevealingTool && button->ApplianceName() == m_RevealingTool->ItemID());
}

void RevealingStepView::SetTool(std::string_view applianceName) {
    if (m_RevealingTool && applianceName != m_RevealingTool->ItemID()) {
        ApplianceTool* loaded = LoadApplianceTool(applianceName);
        if (auto* tool = dynamic_cast<RevealingTool*>(loaded)) {
            UnregisterRecipeItem(*m_RevealingTool);
            Engine::DestroyNow(&m_RevealingTool->GetObject());
            m_RevealingTool = tool;
            PlaceTool();
            SetRevealingMode();
        } else if (loaded) {
            Engine::Log::Error("{0}: '{1}' is no tool to paint with.", GetStep()->Place(), applianceName);
            Engine::Destroy(&loaded->GetObject());
        }
    }
    MarkSelectedButton();
}

void RevealingStepView::SetRevealingToolExitPath() {
    if (m_RevealingTool && m_RevealingTool->GetToolVisual())
        m_RevealingTool->SetDisplayFromLeftSide(m_RevealingTool->GetToolVisual()->GetPosition().x <= 0.0f);
}

// --- Painting

void RevealingStepView::OnItemTouchTap(ItemContainer& container) {
    if (ScrollDataItem* entry = container.GetScrollDataItem()) SetCanvasColor(*entry);
}

void RevealingStepView::OnNotify(ISubject& subject, const Engine::Value& args) {
    CanvasStepView::OnNotify(subject, args);
    if (auto* button = dynamic_cast<ApplianceButton*>(&subject)) {
        if (button->IsFired(subject, args) && StepState() == eStepState::PLAYING) SetTool(button->ApplianceName());
    } else if (auto* canvas = dynamic_cast<RevealingCanvas*>(&subject)) {
        const auto* state = args.Get<TouchState>();
        if (state && canvas->HasPainted()) OnPainted(*state);
        if (!state)
            CheckCompletion();
        else if (*state == TouchState::TouchBegan)
            OnCanvasTouched(*canvas);
        else if (*state == TouchState::TouchEnded)
            OnCanvasTouchEnded(*canvas);
    }
}

void RevealingStepView::SetPaintingHeard(bool isHeard) {
    CanvasStepView::SetPaintingHeard(isHeard);
    if (m_RevealingTool) m_RevealingTool->SetPainting(isHeard);
}

void RevealingStepView::OnCanvasTouchEnded(RevealingCanvas& canvas) {
    EvaluateColors(canvas);
    PointAtWhatIsBare();
}

void RevealingStepView::PointAtWhatIsBare() {
    if (m_IsCompleted) return;
    m_BarePlaces.clear();
    for (const auto& canvas : m_Canvas)
        if (const CanvasEvaluation* evaluation = canvas->Evaluation(); evaluation && !evaluation->IsCompleted())
            evaluation->CollectMissedPlaces(m_BarePlaces);
    MoveGestureHint(m_BarePlaces);
}

void RevealingStepView::EvaluateColors(RevealingCanvas& canvas) {
    if (m_PercentageConsideredColorUsed <= 0.0f) {
        if (!m_CurrentRevealColor.empty() && canvas.HasPainted()) AddItem(m_CurrentRevealColor, 1.0f);
        return;
    }
    ClearAddedItems();
    if (!canvas.Evaluation()) return;
    for (const auto& [id, share] : canvas.Evaluation()->GetPointValues())
        if (const auto name = id.Or<std::string>(""); share > m_PercentageConsideredColorUsed && !name.empty())
            AddItem(name, 1.0f);
}

void RevealingStepView::CheckCompletion() {
    if (m_IsCompleted || StepState() != eStepState::PLAYING) return;
    const auto isDone = [](const auto& canvas) { return canvas->Evaluation() && canvas->Evaluation()->IsCompleted(); };
    m_IsCompleted = GetRecipeStep()->CompleteOnAllCanvasFilled() ? std::ranges::all_of(m_Canvas, isDone)
                                                                 : std::ranges::any_of(m_Canvas, isDone);
    if (!m_IsCompleted) return;
    StopGestureHint();
    OnRevealingCompleted();
}

void RevealingStepView::OnRevealingCompleted() {
    ShowNextButton();
}
