#include "steps/canvases/SprinklesStepView.h"

#include "engine/data/Describe.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "input/scrolling/ItemContainer.h"
#include "input/scrolling/ScrollData.h"
#include "input/trays/SprinklesDataItem.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "recipes/items/RecipeItem.h"
#include "techniques/canvases/SprinklesCanvas.h"

using TouchState = TouchableComponent::TouchableComponentState;

void SprinklesSceneSetup::Describe(Engine::Class<SprinklesSceneSetup>& type) {
    type.Base<SceneSetup>();
    type.Field("dessertAnchor", &SprinklesSceneSetup::m_DessertAnchor).Needed();
    type.Field("overrideAnchorScale", &SprinklesSceneSetup::m_OverrideAnchorScale);
}

float SprinklesSceneSetup::InitScale() const {
    if (!m_DessertAnchor) return 1.0f;
    return m_OverrideAnchorScale != 1.0f ? m_OverrideAnchorScale : m_DessertAnchor->GetLocalScale().x;
}

// --- The screen's life

void SprinklesStepView::Describe(Engine::Class<SprinklesStepView>& type) {
    type.Base<CanvasStepView>();
}

void SprinklesStepView::OnStepViewLoaded(const Parameters& parameters) {
    CanvasStepView::OnStepViewLoaded(parameters);
    const auto* setup = dynamic_cast<SprinklesSceneSetup*>(GetSceneSetup());
    if (setup) m_CanvasScale = setup->InitScale();
    m_SprinkleItem = StageItem(SprinklesRecipeStep::ITEM_TAG, setup ? setup->GetDessertAnchor() : nullptr);
}

void SprinklesStepView::OnItemDisplayStarted() {
    CanvasStepView::OnItemDisplayStarted();
    FindCanvas();
    ClearCanvas();
}

void SprinklesStepView::OnStepStarted() {
    CanvasStepView::OnStepStarted();
    // Only now has the dish the size by which the brush is measured.
    if (const SprinklesDataItem* sprinkles = FindFirstSprinkles()) SetCurrentSprinklesItem(*sprinkles);
    SetCanvasEnabled(true);
    ShowNextButton();
    if (GetTray()) GetTray()->OpenTray();
    StartCanvasHint();
}

void SprinklesStepView::OnPreviousStep() {
    CanvasStepView::OnPreviousStep();
    ClearCanvas();
}

void SprinklesStepView::OnStepChanged() {
    CanvasStepView::OnStepChanged();
    SetCanvasEnabled(false);
    StopCanvasHint();
}

void SprinklesStepView::OnDestroyed() {
    CanvasStepView::OnDestroyed();
    for (const auto& canvas : std::exchange(m_Canvas, {}))
        if (canvas) canvas->UnregisterObserver(*this);
}

// --- Canvases

void SprinklesStepView::FindCanvas() {
    const std::string& parentName = static_cast<SprinklesRecipeStep*>(GetStep())->CanvasParent();
    std::vector<SprinklesCanvas*> found;
    if (parentName.empty())
        found = Engine::Scenes::FindAll<SprinklesCanvas>();
    else if (const auto* parent = m_SprinkleItem ? m_SprinkleItem->GetObject().FindBelow(parentName) : nullptr)
        found = parent->GetComponentsInChildren<SprinklesCanvas>(Engine::Inactive::LeftOut);
    m_Canvas.assign(found.begin(), found.end());
    for (SprinklesCanvas* canvas : found) {
        canvas->RegisterObserver(*this);
        canvas->Initialize();
    }
}

void SprinklesStepView::ClearCanvas() {
    for (const auto& canvas : m_Canvas)
        canvas->Clear();
    SetCanvasEnabled(false);
}

void SprinklesStepView::SetCanvasEnabled(bool isEnabled) {
    for (const auto& canvas : m_Canvas)
        if (canvas) canvas->SetPaintingEnabled(isEnabled);
}

void SprinklesStepView::StartCanvasHint() {
    for (const auto& canvas : m_Canvas)
        canvas->StartHint();
    StartGestureHint();
}

void SprinklesStepView::StopCanvasHint() {
    for (const auto& canvas : m_Canvas)
        if (canvas) canvas->StopHint();
}

// --- Choosing

// The tray's selected entry, unless that is the one that clears.
SprinklesDataItem* SprinklesStepView::FindFirstSprinkles() const {
    const auto asSprinkles = [](ScrollDataItem* entry) {
        return entry && entry->GetItemId() != CLEAR_BUTTON_ITEMID ? dynamic_cast<SprinklesDataItem*>(entry) : nullptr;
    };
    ScrollDataItem* selected = GetSelectedEntry();
    SprinklesDataItem* sprinkles = asSprinkles(selected);
    const ScrollData* list = selected ? GetTray()->GetTrayDataController()->CurrentScrollData() : nullptr;
    for (int i = 0; !sprinkles && list && i < list->CountItems(); ++i)
        sprinkles = asSprinkles(list->GetItem(i));
    return sprinkles;
}

void SprinklesStepView::SetCurrentSprinklesItem(const SprinklesDataItem& sprinklesDataItem) {
    for (const auto& canvas : m_Canvas) {
        canvas->SetBrushTexture(sprinklesDataItem.GetBrushTexture());
        canvas->SetPixelPerfectBrushScale(sprinklesDataItem.GetBrushScale() * m_CanvasScale);
    }
    m_CurrentSprinklesItem = sprinklesDataItem.GetItemId();
    GetTray()->HighlightItem(m_CurrentSprinklesItem);
}

void SprinklesStepView::OnItemTouchTap(ItemContainer& container) {
    if (StepState() != eStepState::PLAYING) return;
    if (container.GetItemId() == CLEAR_BUTTON_ITEMID)
        StartOver();
    else if (const auto* sprinkles = dynamic_cast<SprinklesDataItem*>(container.GetScrollDataItem()))
        SetCurrentSprinklesItem(*sprinkles);
}

// The kind in hand stays there, so that the next finger strews again.
void SprinklesStepView::StartOver() {
    ClearCanvas();
    ClearAddedItems();
    UpdateSpecialOrderRequests();
    SetCanvasEnabled(true);
    GetTray()->HighlightItem(m_CurrentSprinklesItem);
}

// --- Strewing

void SprinklesStepView::OnNotify(ISubject& subject, const Engine::Value& args) {
    CanvasStepView::OnNotify(subject, args);
    auto* canvas = dynamic_cast<SprinklesCanvas*>(&subject);
    const auto* state = canvas ? args.Get<TouchState>() : nullptr;
    if (!state) return;
    if (canvas->HasPainted()) OnPainted(*state);
    if (*state == TouchState::TouchBegan) OnCanvasTouched(*canvas);
    if (*state != TouchState::TouchEnded && canvas->HasPainted()) CountSprinkles();
}

void SprinklesStepView::CountSprinkles() {
    if (m_CurrentSprinklesItem.empty() || GetStep()->AddedItems().Has(m_CurrentSprinklesItem)) return;
    StopGestureHint();
    AddItem(m_CurrentSprinklesItem, 1.0f);
}
