/*
 * Points the player to what the special order asks for, one wish at a time. The wishes are
 * gathered once at the start; each update picks the first that is still to be shown, runs the
 * inherited animation for it and keeps the hint on the entry or, if that lies in another tab, on
 * the tab's button.
 */
#include "input/trays/WishHint.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIToggleButton.h"
#include "gameui/panels/TabButtonGroup.h"
#include "input/scrolling/ScrollData.h"
#include "input/scrolling/ScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/touch/TouchManager.h"
#include "input/trays/TrayController.h"
#include "input/trays/TrayDataController.h"
#include "input/trays/TraySources.h"

#include <algorithm>

using namespace Engine;

void WishHint::Describe(Class<WishHint>& type) {
    type.Base<PulsingHintAnimation>().Field("tray", &WishHint::m_Tray).Needed();
    type.Field("mostShowings", &WishHint::m_MostShowings);
}

void WishHint::OnStarted() {
    const auto* order = CoreServices::Get<ITrayOrder>();
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    const TrayData* data = recipe ? recipe->GetCurrentTrayData() : nullptr;
    if (!order || !data) return;
    const std::vector<ITrayRequest*> own = order->FindRequestsAccomplishable();
    for (ITrayRequest* request : order->GetRequests()) {
        const bool isForLater = std::ranges::count(own, request) == 0; // as fruit that must be cut for the sticks
        // A request that this step can't fulfil is taken only if its entry is in the tab that is
        // loaded now, so the tray must have its first tab by then.
        if (!isForLater || m_Tray->GetTrayDataController()->FindEntry(request->GetValue()))
            m_Wishes.push_back({request, data->FindTab(request->GetValue()), isForLater});
    }
}

bool WishHint::IsToBeShown(const Wish& wish) const {
    if (!wish.request || wish.request->IsAccomplished()) return false;
    // The limit counts only once something has been chosen; until then the hint goes on.
    if (wish.showings >= m_MostShowings && !m_Tray->GetChosenId().empty()) return false; // he wants something else
    if (m_Tray->GetTrayState() != TrayController::eState::OPENED) return false;
    if (wish.tab != m_Tray->GetSelectedTabIndex()) return true;
    const ScrollDataItem* entry = m_Tray->GetTrayDataController()->FindEntry(wish.request->GetValue());
    return entry && !entry->IsItemHighlighted(); // a colour that is chosen has yet to be painted
}

// None means that the target is out of sight, upon which ShowItems scrolls to it.
const Transform* WishHint::FindPlace(const Wish& wish) const {
    if (wish.tab != m_Tray->GetSelectedTabIndex()) {
        const UIToggleButton* tab = m_Tray->GetTabButtons() ? m_Tray->GetTabButtons()->FindButton(wish.tab) : nullptr;
        return tab ? &tab->GetTransform() : nullptr;
    }
    const TrayDataController& entries = *m_Tray->GetTrayDataController();
    const ScrollDataItem* entry = entries.FindEntry(wish.request->GetValue());
    return entry && entries.IsScrollDataVisible(*entry) ? &entry->GetToBeDisplayed()->GetTransform() : nullptr;
}

void WishHint::OnUpdate() {
    // Choosing such an entry doesn't fulfil its request in this step, so its count is filled up
    // instead, and IsToBeShown turns it down.
    for (Wish& wish : m_Wishes)
        if (wish.isForLater && wish.request && wish.request->GetValue() == m_Tray->GetChosenId())
            wish.showings = m_MostShowings;
    const auto next = std::ranges::find_if(m_Wishes, [this](const Wish& wish) { return IsToBeShown(wish); });
    // Points into m_Wishes, so nothing may be added there while it is in use.
    Wish* wish = next == m_Wishes.end() ? nullptr : &*next;
    // The exchange stands first so that m_Wish is updated in any case. A new wish starts the
    // animation over, and so does each frame in which the player is busy.
    if (std::exchange(m_Wish, wish) != wish || TouchManager::Instance().IsPlayerBusy())
        wish ? StartAnimation() : StopAnimation();
    SetForemost(wish);
    if (!wish) return;
    PulsingHintAnimation::OnUpdate();
    if (const Transform* place = IsHintShown() ? FindPlace(*wish) : nullptr)
        GetTransform().SetPosition({place->GetPosition().XY(), GetTransform().GetPosition().z});
}

// The tray first runs to an entry that is out of sight.
void WishHint::ShowItems() {
    if (FindPlace(*m_Wish)) return PulsingHintAnimation::ShowItems();
    ScrollItemController& carousel = *m_Tray->GetTrayDataController()->GetScrollItemController();
    // The run itself counts as a showing, and the next one can then find the entry in view.
    carousel.ScrollTo(carousel.GetScrollVelocity(), m_Wish->request->GetValue(), true, false);
    OnAnimationComplete();
}

// Needs a wish, which OnUpdate ensures by returning before the inherited update if there is none.
void WishHint::OnAnimationComplete() {
    ++m_Wish->showings;
    Reset();
}
