#include "recipes/pause/PausePanel.h"

#include "audio/sound/AudioManager.h"
#include "audio/voice/VOController.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"
#include "recipes/run/ISpecialOrderItem.h"
#include "recipes/run/ISpecialOrders.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "save/SaveManager.h"
#include "shell/flow/Veil.h"
#include "shell/services/IMoreApps.h"

namespace {

constexpr const char* MoreAppsTemplate = "Templates/MoreApps/MoreAppsInGameButton";

Recipe* GetRecipe() {
    return RecipeManager::IsInstanceNull() ? nullptr : RecipeManager::Instance().CurrentRecipe();
}

} // namespace

void PausePanel::Describe(Engine::Class<PausePanel>& type) {
    type.Base<SidePanel>().Field("overlay", &PausePanel::m_Overlay);
    type.Field("openButtonPanel", &PausePanel::m_OpenButtonPanel)
        .Field("homeButton", &PausePanel::m_HomeButton)
        .Needed();
    type.Field("openClip", &PausePanel::m_OpenClip).Field("closeClip", &PausePanel::m_CloseClip);
    type.Field("specialOrderParent", &PausePanel::m_SpecialOrderParent);
}

void PausePanel::OnCreated() {
    SidePanel::OnCreated();
    ShowOverlay(false);
}

void PausePanel::OnStarted() {
    SidePanel::OnStarted();
    if (m_OpenButtonPanel) m_OpenButtonPanel->Open();
    if (CoreServices::Get<ISpecialOrders>() && GetRecipe()) MakeOrderCard();
}

void PausePanel::OnDestroyed() {
    SidePanel::OnDestroyed();
    if (!PauseManager::IsInstanceNull()) PauseManager::Instance().Resume();
}

// --- Opening and closing

void PausePanel::Open() {
    SidePanel::Open();
    if (m_OpenClip) AudioManager::Instance().PlaySFX(m_OpenClip);
}

void PausePanel::Close() {
    if (GetState() != eState::CLOSED && m_CloseClip) AudioManager::Instance().PlaySFX(m_CloseClip);
    VOController::Instance().StopVO(); // what it had to say ends with it
    ShowOverlay(false);                // as it slides away
    SidePanel::Close();
}

void PausePanel::OnPreOpen() {
    PauseManager::Instance().Pause();
    AudioManager::Instance().ResumeVOSFX(); // the step's own lines have ended: now the panel speaks
    UpdateOrderCard();
    ShowOverlay(true);
    if (CanShowMoreApps()) CoreServices::Get<IMoreApps>()->HideMoreAppsButton();
}

void PausePanel::OnPostClose() {
    if (SaveManager::Instance().IsVOSFXOn())
        VOController::Instance().CreateWindow(false);
    else
        VOController::Instance().RemoveWindow(true, false);
    ShowOverlay(false);
    if (!m_IsHomeButtonPressed && CanShowMoreApps()) // else it would follow the player to the fair
        CoreServices::Get<IMoreApps>()->ShowMoreAppsButton(MORE_APPS_LOCATION, MoreAppsTemplate);
}

void PausePanel::ShowOverlay(bool isShown) {
    if (m_Overlay) Veil::SetShown(*m_Overlay, isShown);
}

bool PausePanel::CanShowMoreApps() {
    const RecipeStep* step = GetRecipe() ? RecipeManager::Instance().GetCurrentRecipeStep() : nullptr;
    return CoreServices::Get<IMoreApps>() && step && step->CanShowMoreApps();
}

void PausePanel::OnNotify(ISubject& subject, const Engine::Value& args) {
    SidePanel::OnNotify(subject, args);
    if (!m_HomeButton || !m_HomeButton->IsFired(subject, args)) return;
    m_IsHomeButtonPressed = true;
    OnNavigationButtonClicked();
}

void PausePanel::OnNavigationButtonClicked() {
    NotifyObservers(ePanelEvent::START_CLOSING);
}

// --- The friend's order

void PausePanel::MakeOrderCard() {
    auto* card = RecipeAssetsLoader::LoadAsset("SpecialOrderItem", "CustomSpecialOrderItem");
    if (!card) return;
    m_SpecialOrderItem = card;
    card->SetParent(m_SpecialOrderParent ? m_SpecialOrderParent.Get() : &GetObject(), Engine::Keep::Nothing);
    UpdateOrderCard();
    if (!m_SpecialOrder) return;
    VOController::Instance().PlayVO({ORDER_INTRO_VO_PATH, "", false, true, VOController::DELAY_BETWEEN_VOS});
    if (!m_SpecialOrder->RewardName().empty() && !m_SpecialOrder->IsAllRequestsAccomplished())
        VOController::Instance().PlayVO({ORDER_HINT_VO_PATH, "", true, false, VOController::DELAY_BETWEEN_VOS});
}

void PausePanel::UpdateOrderCard() {
    if (!m_SpecialOrderItem) return;
    if (!m_SpecialOrder && GetRecipe()) m_SpecialOrder = GetRecipe()->CurrentSpecialOrder();
    if (!m_SpecialOrder) m_SpecialOrder = Recipe::FindNextRecipeOrder();
    m_SpecialOrderItem->SetActive(bool(m_SpecialOrder));
    auto* card = m_SpecialOrderItem->GetComponent<ISpecialOrderItem>();
    if (!m_SpecialOrder || !card) return;
    m_SpecialOrder->UpdateRequestAccomplishment();
    card->UpdateItem(*m_SpecialOrder, false, false);
}
