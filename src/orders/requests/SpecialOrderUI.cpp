/*
 * Opens and closes the small order card, and keeps a single copy of it for reuse. The controller
 * is made on first use and loads the card when it is first asked for; after an unload the next
 * request loads it afresh. Show judges the order's wishes anew before it fills the card, while
 * UpdateRequests alone shows the stored verdicts.
 */
#include "orders/requests/SpecialOrderUI.h"

#include "core/loading/RecipeAssetsLoader.h"
#include "engine/base/Static.h"
#include "engine/data/Describe.h"
#include "gameui/panels/SidePanel.h"
#include "orders/requests/OrderHelpers.h"
#include "orders/requests/SpecialOrderItem.h"
#include "orders/requests/SpecialOrderManager.h"
#include "recipes/run/Recipe.h"
#include "recipes/run/RecipeManager.h"

using namespace Engine;

void SpecialOrderUI::Describe(Class<SpecialOrderUI>& type) {
    type.Field("sidePanel", &SpecialOrderUI::m_SidePanel).Needed();
    type.Field("specialOrderItem", &SpecialOrderUI::m_SpecialOrderItem);
}

void SpecialOrderUI::Show() {
    const Recipe* recipe = OrderHelpers::FindRunningRecipe();
    Show(recipe ? SpecialOrderManager::Instance().FindFirstIncompleteSpecialOrder(recipe->RecipeName()) : nullptr);
}

void SpecialOrderUI::Show(SpecialOrder* order) {
    if (order) order->UpdateRequestAccomplishment();
    UpdateRequests(order);
    // The panel opens even without an order, and the item then keeps what it showed last.
    m_SidePanel->Open();
}

void SpecialOrderUI::UpdateRequests(SpecialOrder* order) {
    if (order && m_SpecialOrderItem) m_SpecialOrderItem->UpdateItem(order, false);
}

void SpecialOrderUI::Hide() {
    m_SidePanel->Close();
}

void SpecialOrderUI::HideImmediate() {
    const float duration = m_SidePanel->GetTransitionDuration();
    // The duration is zero just for this one Close and is then put back, so that the next opening
    // slides at its usual pace.
    m_SidePanel->SetTransitionDuration(0.0f);
    m_SidePanel->Close();
    m_SidePanel->SetTransitionDuration(duration);
}

// --- Its controller

static Static<Ref<SpecialOrderUIController>> s_Controller;

SpecialOrderUIController& SpecialOrderUIController::Instance() {
    // Callers that merely want to look should ask IsInstanceNull first, because this call creates
    // the controller, and needs the recipe manager for it.
    if (IsInstanceNull())
        *s_Controller = &SceneObject::Create("SpecialOrderUIController", &RecipeManager::Instance().GetObject())
                             .AddComponent<SpecialOrderUIController>();
    return **s_Controller;
}

bool SpecialOrderUIController::IsInstanceNull() {
    return !*s_Controller;
}

SpecialOrderUI* SpecialOrderUIController::GetSpecialOrderUI() {
    if (!m_SpecialOrderUI) {
        // A failed load leaves the reference empty, so the next call tries again.
        m_SpecialOrderUI = RecipeAssetsLoader::LoadAsset<SpecialOrderUI>("SpecialOrderUI", "SpecialOrders");
        if (m_SpecialOrderUI) m_SpecialOrderUI->GetObject().SetParent(&GetObject(), Keep::World);
    }
    return m_SpecialOrderUI.Get();
}

void SpecialOrderUIController::UnloadSpecialOrderPanel() {
    if (m_SpecialOrderUI) Destroy(&m_SpecialOrderUI->GetObject());
    // Cleared at once, so that GetSpecialOrderUI doesn't hand out a card that is about to go.
    m_SpecialOrderUI = nullptr;
}
