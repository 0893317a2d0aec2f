#include "steps/baking/BakingConventionnalStepView.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/effects/Afterimage.h"
#include "input/gestures/TouchableObject.h"
#include "recipes/run/RecipeManager.h"
#include "shell/services/IAdvertisements.h"
#include "steps/baking/BakingConventionnalSceneSetup.h"
#include "techniques/ovens/BakingConventionnalTimerHandle.h"
#include "techniques/ovens/IBakingItem.h"
#include "techniques/ovens/OvenConventionnal.h"
#include "techniques/ovens/OvenConventionnalCloseUp.h"

using namespace Engine;

namespace {
constexpr const char* AdvertisementLocation = "InGame";
constexpr float DepthBehindKnob = 64.0f; // which rises and covers it
} // namespace

void BakingConventionnalStepView::Describe(Class<BakingConventionnalStepView>& type) {
    type.Base<BaseRecipeStepView>();
    type.Field("zoomInView", &BakingConventionnalStepView::m_ZoomInView).Needed();
    type.Field("zoomOutView", &BakingConventionnalStepView::m_ZoomOutView).Needed();
    type.Field("bakeDurationFactor", &BakingConventionnalStepView::m_BakeDurationFactor);
}

BakingConventionnalSceneSetup* BakingConventionnalStepView::CustomSceneSetup() const {
    return dynamic_cast<BakingConventionnalSceneSetup*>(GetSceneSetup());
}

IBakingItem* BakingConventionnalStepView::GetBakingItem() const {
    return dynamic_cast<IBakingItem*>(m_Dessert.Get());
}

// --- Setting up

void BakingConventionnalStepView::LoadStep() {
    RecipeStepView::LoadStep();
    Init();
}

void BakingConventionnalStepView::Init() {
    const std::string id = GetStep()->RetrieveComponentIDByTag(BakingConventionnalRecipeStep::ITEM_TAG);
    m_Dessert = RecipeManager::Instance().GetRecipeItem(id);
    if (IBakingItem* item = GetBakingItem()) item->Reset(); // unbaked, and in the shape that the player gave it
    if (m_Dessert) ShowWhileChoosing(*m_Dessert);
    DisplayView(eZoomView::ZOOM_OUT);
}

void BakingConventionnalStepView::DisplayView(eZoomView view) {
    if (std::exchange(m_CurrentZoomView, view) == view) return;
    m_ZoomOutView->SetActive(view == eZoomView::ZOOM_OUT);
    m_ZoomInView->SetActive(view == eZoomView::ZOOM_IN);
    ResumePrompt();
}

void BakingConventionnalStepView::InitAppliance(ApplianceTool* appliance) {
    m_SelectedOven = dynamic_cast<OvenConventionnal*>(appliance);
    if (m_SelectedOven) {
        SendEvent(EVENT_APPLIANCE_CHOOSEN);
        SetSelectedOven();
        SetSelectedOvenCloseUp();
        SetTimer();
        DisplayView(eZoomView::ZOOM_IN);
    }
    RecipeStepView::InitAppliance(appliance);
}

void BakingConventionnalStepView::SetSelectedOven() {
    m_SelectedOven->RegisterObserver(*this);
    m_SelectedOven->GetObject().SetParent(m_ZoomOutView.Get(), Keep::World);
    Transform& oven = m_SelectedOven->GetTransform();
    if (const auto* setup = CustomSceneSetup()) {
        oven.SetPosition(setup->ToolAnchor().GetPosition());
        oven.SetLocalScale(setup->ToolAnchor().GetLocalScale());
    }
    RegisterRecipeItem(*m_SelectedOven, oven.GetPosition(), oven.GetLocalScale(), true,
                       true); // to slide off in the end
    SetDessert();
}

void BakingConventionnalStepView::SetDessert() {
    if (!GetBakingItem()) return;
    UnregisterRecipeItem(*m_Dessert); // the oven will take it along
    for (auto* touchable : m_Dessert->GetComponentsInChildren<TouchableObject>(Inactive::Included))
        touchable->SetActive(false);
    Transform& dessert = m_Dessert->GetTransform();
    dessert.SetPosition({dessert.GetPosition().XY(), DepthBehindKnob});
}

void BakingConventionnalStepView::PutDessertIntoOven() {
    const IBakingItem* item = GetBakingItem();
    if (!item) return;
    SceneObject& dessert = m_Dessert->GetObject();
    dessert.SetActive(true);
    dessert.SetParent(&m_SelectedOven->BakeDessertAnchor().GetObject(), Keep::Nothing);
    dessert.GetTransform().SetLocalScale(item->ScaleInOven());
}

void BakingConventionnalStepView::SetSelectedOvenCloseUp() {
    m_SelectedOvenCloseUp = RecipeAssetsLoader::LoadAssetItem<OvenConventionnalCloseUp>(
        m_SelectedOven->ItemID() + BakingConventionnalRecipeStep::CLOSEUP_SUFFIX, "ApplianceTool");
    if (!m_SelectedOvenCloseUp) return;
    m_SelectedOvenCloseUp->RegisterObserver(*this);
    m_SelectedOvenCloseUp->GetObject().SetParent(m_ZoomInView.Get(), Keep::Local);
    m_SelectedOvenCloseUp->Init(GetRecipeStep()->BakeDuration());
}

void BakingConventionnalStepView::SetTimer() {
    m_BakingTimer.emplace(GetRecipeStep()->BakeDuration() * m_BakeDurationFactor *
                          m_SelectedOven->OvenBakeDurationFactor());
    m_BakingTimer->m_OnDone.Add(this, &BakingConventionnalStepView::OnBakingTimeOut);
}

void BakingConventionnalStepView::OnStepStarted() {
    if (auto* ads = CoreServices::Get<IAdvertisements>()) ads->PreloadAdvertisement(AdvertisementLocation);
    RecipeStepView::OnStepStarted();
    if (!GetStep()) return;
    if (m_Dessert && !GetBakingItem()) {
        Log::Error(Text::Format("{0}: {1} is nothing that an oven can bake.", GetStep()->Place(), m_Dessert->ItemID()));
        ShowNextButton();
    } else if (!m_SelectedOvenCloseUp) {
        Log::Error(Text::Format("{0}: baking needs an oven with its close-up.", GetStep()->Place()));
        ShowNextButton();
    }
}

// --- Baking

void BakingConventionnalStepView::OnNotify(ISubject& subject, const Value& args) {
    RecipeStepView::OnNotify(subject, args);
    if (m_CurrentZoomView == eZoomView::ZOOM_IN && args == Value(BakingConventionnalTimerHandle::events::TIMER_SET))
        OnTimerSet();
    else if (args == Value(OvenConventionnal::eOvenConventionnalEvent::COOLDOWN_ENDED))
        OnOvenCooldownEnded();
}

void BakingConventionnalStepView::OnTimerSet() {
    PutDessertIntoOven();
    Afterimage::Leave(); // the whole oven reaches higher than its close-up
    DisplayView(eZoomView::ZOOM_OUT);
    PausePrompt(); // there is nothing left to ask for
    m_SelectedOven->Init(GetRecipeStep()->BakeDuration());
    if (IBakingItem* item = GetBakingItem()) item->Reset();
    m_BakingTimer->Start();
}

void BakingConventionnalStepView::OnUpdate() {
    RecipeStepView::OnUpdate();
    if (!m_BakingTimer || PauseManager::Instance().IsPaused()) return;
    m_BakingTimer->Update();
    // An oven that has cooled down would be hot again.
    if (m_SelectedOven && !m_BakingTimer->IsDone()) m_SelectedOven->UpdateRatio(m_BakingTimer->Ratio());
    if (IBakingItem* item = GetBakingItem()) item->OnBaking(m_BakingTimer->Ratio());
}

void BakingConventionnalStepView::OnBakingTimeOut() {
    if (IBakingItem* item = GetBakingItem()) item->OnBaked();
    m_SelectedOven->UpdateRatio(1.0f);
    m_SelectedOven->End();
}

// --- Going on

void BakingConventionnalStepView::OnStepFinish() {
    auto* ads = CoreServices::Get<IAdvertisements>();
    if (ads && StepState() == eStepState::PLAYING) ads->ShowAdvertisement(AdvertisementLocation);
    RecipeStepView::OnStepFinish();
}

void BakingConventionnalStepView::OnViewClosed() {
    RecipeStepView::OnViewClosed();
    if (m_Dessert) m_Dessert->GetObject().SetParent(&RecipeManager::Instance().GetObject(), Keep::World);
}
