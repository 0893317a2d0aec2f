/*
 * Fills the panel with the buttons of one tab and turns their presses into changes on the booth. A
 * change of tab goes through SwitchCategory, which destroys the old buttons and makes new ones, so
 * a button's pointer doesn't outlast its tab. Presses arrive in OnNotify and count once SetActive
 * has let them. Two timed hints can also turn the tabs, one at a time; a press stops them, and
 * m_TabToEndOn remembers where the tour was heading. The booth must be set before Initialize,
 * because the checkmarks are compared with it.
 */
#include "orders/decoration/StallDecorationItemManager.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/ToggleButtonGroup.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "orders/decoration/DecorationManager.h"
#include "orders/decoration/StallDecorationController.h"
#include "orders/decoration/StallDecorationDataItem.h"

using namespace Engine;
using Category = StallDecorationItemManager::eDecorationCategories;
using BoothEvent = StallDecorationController::eStallDecorationControllerEvent;

namespace {

// Counted from the last member, 4 + 1 = 5, so Flags has to stay last and the ids have to run
// without gaps.
constexpr int CategoryCount = int(Category::Flags) + 1;

int FindCategory(std::string_view name) {
    return int(ParseEnum<Category>(name).value_or(Category::Mascots));
}

} // namespace

// The names are parsed by FindCategory and, through CurrentCategory, sent to the catalogue as
// controller ids; changing one changes what its tab asks for.
EnumMembers MembersOf(Category) {
    return {{"Mascots", 0}, {"Stickers", 1}, {"Balloons", 2}, {"Lights", 3}, {"Flags", 4}};
}

void StallDecorationItemManager::Describe(Class<StallDecorationItemManager>& type) {
    using Self = StallDecorationItemManager;
    type.Base<DecorationItemManager>().Field("categoryButtons", &Self::m_CategoryButtons).Needed();
    type.Field("decorationAnchors", &Self::m_DecorationAnchors).Needed();
    type.Field("stallStyleAnchors", &Self::m_StallStyleAnchors);
    type.Field("panels", &Self::m_Panels).Field("hintDelay", &Self::m_HintDelay);
}

void StallDecorationItemManager::Initialize() {
    m_CategoryButtons->RegisterObserver(*this);
    SetActive(false);
    SwitchCategory(0);
}

// The styles lie beside the panel, where nothing should wait that can't be pressed.
void StallDecorationItemManager::SetActive(bool isActive) {
    m_IsActive = isActive;
    for (const auto& slot : m_StallStyleAnchors)
        slot->SetActive(isActive);
}

StallDecorationController& StallDecorationItemManager::GetBooth() const {
    return *Ref(dynamic_cast<StallDecorationController*>(GetDecorationController()));
}

// --- Presses

void StallDecorationItemManager::OnNotify(ISubject& subject, const Value& args) {
    DecorationItemManager::OnNotify(subject, args);
    if (const int* tab = &subject == m_CategoryButtons.Get() ? args.Get<int>() : nullptr) {
        // While the panel is inactive the tab group is set back to the category that is shown, and
        // the buttons stay as they are.
        if (!m_IsActive) return SetupTabs(); // the tab has switched itself on
        m_Hint.Stop();
        // Otherwise the next release of a button would leave the tab just chosen for the one the
        // tour was to end on.
        m_TabToEndOn.reset();
        SwitchCategory(*tab);
    } else if (const auto* button = dynamic_cast<UIButton*>(&subject); m_IsActive && button) {
        if (button->IsDown(subject, args)) m_Hint.Stop(); // which would take it away from under the finger
        auto* item = button->GetComponent<StallDecorationDataItem>();
        // This comes before the check of m_TabToEndOn: choosing an unlocked item clears it and so
        // stays on this tab, while a locked item or a canceled press goes back to the tour's last
        // tab.
        if (item && button->IsFired(subject, args)) OnItemPressed(*item);
        // The finger that stopped it has chosen nothing.
        if (m_TabToEndOn && (button->IsFired(subject, args) || button->IsCanceled(subject, args)))
            SwitchCategory(*std::exchange(m_TabToEndOn, std::nullopt));
    }
}

void StallDecorationItemManager::OnItemPressed(StallDecorationDataItem& item) {
    // Set ahead of the notices, so that an observer who asks for LastSelectedDecoration gets this
    // button.
    m_LastSelectedDecoration = &item;
    if (!item.IsLocked()) m_TabToEndOn.reset();
    StallDecorationController& booth = GetBooth();
    // Read before the booth changes, since it decides between putting on and taking off and is
    // what a revert brings back.
    const std::string shown = booth.GetItemId(item.AnchorType());
    if (item.IsLocked()) {
        booth.NotifyObservers(BoothEvent::LOCKED_ITEM_CLICKED);
    } else if (shown == item.ItemID()) {
        // Sent while the item is still on the booth; the notice of a new item follows after it has
        // been placed.
        booth.NotifyObservers(BoothEvent::SELECTED_ITEM_CLICKED);
        booth.EmptyAnchor(item.AnchorType());
    } else {
        // Empty if the place was free. Taking an item off records nothing: if B replaced A and is
        // then taken off, a revert brings back A.
        m_PreviousItemId = shown;
        m_PreviousAnchorType = item.AnchorType();
        booth.OnItemSelected(&item, nullptr);
        booth.NotifyObservers(BoothEvent::NEW_ITEM_SELECTED);
    }
    UpdateCheckmarks();
}

void StallDecorationItemManager::RevertPreviousSelection() {
    // No type means that nothing has been placed yet. The two fields stay as they are afterwards,
    // so a second call restores the same state again.
    if (m_PreviousAnchorType.empty()) return;
    if (m_PreviousItemId.empty())
        GetBooth().EmptyAnchor(m_PreviousAnchorType);
    else
        GetBooth().OnItemSelected(DecorationManager::Instance().GetControllerId(m_PreviousItemId), m_PreviousAnchorType,
                                  m_PreviousItemId);
    UpdateCheckmarks();
}

// --- Tabs

std::string StallDecorationItemManager::CurrentCategory() const {
    const bool isKnown = m_SelectedCategoryID >= 0 && m_SelectedCategoryID < CategoryCount;
    // An id outside the five becomes its number as text, 7 giving "7".
    return isKnown ? std::string(EnumToText(Category(m_SelectedCategoryID))) : Text::From(m_SelectedCategoryID);
}

// The id is set first, as the tabs and the new items are chosen by it. The checkmarks come last,
// when the new buttons are in m_Items.
void StallDecorationItemManager::SwitchCategory(int categoryID) {
    m_SelectedCategoryID = categoryID;
    Clear();
    SetupTabs();
    Populate(MakeItems());
    UpdateCheckmarks();
}

// Those that restyle the booth belong to every tab.
std::vector<DecorationDataItem*> StallDecorationItemManager::MakeItems() const {
    const DecorationManager& catalogue = DecorationManager::Instance();
    std::vector<DecorationDataItem*> items = catalogue.GetItems(CurrentCategory(), "");
    for (DecorationDataItem* style : catalogue.GetItems(STALL_STYLE_CONTROLLER_ID, STALL_STYLE_ANCHOR_TYPE_NAME))
        items.push_back(style);
    return items;
}

void StallDecorationItemManager::SwitchCategory(std::string_view categoryName, const OnCategorySelected& callback) {
    SwitchCategory(FindCategory(categoryName));
    // By now the tab is filled, so the receiver can look up its button. It gets the name as it was
    // passed, even if that fell back to the first tab.
    callback(std::string(categoryName));
}

void StallDecorationItemManager::SetupTabs() {
    m_CategoryButtons->SetActiveButton(m_SelectedCategoryID);
    for (size_t i = 0; i < m_Panels.size(); ++i) {
        Transform& backdrop = m_Panels[i]->GetTransform();
        // The shown backdrop moves to a depth of -1 and the others return to 0; x and y are kept.
        backdrop.SetLocalPosition({backdrop.GetLocalPosition().XY(), int(i) == m_SelectedCategoryID ? -1.0f : 0.0f});
    }
}

void StallDecorationItemManager::CycleCategories(std::string_view categoryName) {
    StartHint(ShowHint(FindCategory(categoryName)));
    m_TabToEndOn = FindCategory(categoryName);
}

void StallDecorationItemManager::CycleToCategory(std::string_view categoryName, OnCategorySelected callback) {
    StartHint(ScrollToCategory(FindCategory(categoryName), std::move(callback)));
}

void StallDecorationItemManager::StartHint(Routine hint) {
    // Two hints at once would both turn the tabs. A scroll that is stopped here never reaches its
    // callback.
    m_Hint.Stop();
    m_Hint = StoppableRoutine(*this, std::move(hint), true);
}

Routine StallDecorationItemManager::ShowHint(int startIndex) {
    // Both ends are included: from 3 it shows 3, 4, 0, 1, 2 and 3 again. Six waits of the default
    // 0.5 make three seconds.
    for (int i = 0; i <= CategoryCount; ++i) {
        co_await Seconds(m_HintDelay);
        SwitchCategory((startIndex + i) % CategoryCount);
    }
    m_TabToEndOn.reset();
}

Routine StallDecorationItemManager::ScrollToCategory(int categoryID, OnCategorySelected callback) {
    // Starting two further on leads through the other tabs before the goal: for 1 it shows 3, 4, 0
    // and 1. If the goal is already shown, the callback runs at once. The goal has to be a valid
    // id, which FindCategory ensures, or the loop would not end.
    for (int next = categoryID + 2; m_SelectedCategoryID != categoryID; ++next) {
        co_await Seconds(m_HintDelay);
        SwitchCategory(next % CategoryCount);
    }
    callback(CurrentCategory());
}

// --- The buttons

void StallDecorationItemManager::Clear() {
    for (const auto& item : m_Items)
        if (item) Destroy(&item->GetObject());
    m_Items.clear();
}

void StallDecorationItemManager::Populate(const std::vector<DecorationDataItem*>& items) {
    size_t styles = 0, decorations = 0;
    for (DecorationDataItem* item : items) {
        const bool isStyle = item->AnchorType() == STALL_STYLE_ANCHOR_TYPE_NAME;
        const auto& slots = isStyle ? m_StallStyleAnchors : m_DecorationAnchors;
        // Styles and decorations are counted apart, each for its own slots. The count also rises
        // for an item that is turned down, so its slot stays empty and the next one doesn't move
        // up.
        const size_t slot = (isStyle ? styles : decorations)++;
        auto* button = item->GetComponent<UIButton>();
        auto* stallItem = dynamic_cast<StallDecorationDataItem*>(item);
        if (slot >= slots.size() || !button || !stallItem) {
            Log::Error("{0} can't offer '{1}': it is no button for a booth, or its tab is full.", GetObject().GetPath(),
                       item->ItemID());
            // It never gets into m_Items, so Clear would not find it later.
            Destroy(&item->GetObject());
            continue;
        }
        button->RegisterObserver(*this);
        item->GetObject().SetParent(slots[slot].Get(), Keep::Nothing);
        m_Items.emplace_back(stallItem);
    }
}

// Styles get none: the whole booth shows which it is.
void StallDecorationItemManager::UpdateCheckmarks() {
    for (const auto& item : m_Items)
        item->EnableCheckmark(item->AnchorType() != STALL_STYLE_ANCHOR_TYPE_NAME &&
                              GetBooth().GetItemId(item->AnchorType()) == item->ItemID());
}

// Searches the tab that is shown and gives null for an item of another one, so the right category
// has to be switched to first.
StallDecorationDataItem* StallDecorationItemManager::GetDecorationDataItemByID(std::string_view itemId) const {
    for (const auto& item : m_Items)
        if (item->ItemID() == itemId) return item.Get();
    return nullptr;
}

StallDecorationDataItem* StallDecorationItemManager::GetDecorationDataItem(std::string_view anchorType) const {
    // The first in the order of the slots wins, locked or not.
    for (const auto& item : m_Items)
        if (item->AnchorType() == anchorType) return item.Get();
    return nullptr;
}

StallDecorationDataItem* StallDecorationItemManager::FindItemForEmptyPlace() const {
    // A style is passed over even if the booth has none.
    for (const auto& item : m_Items)
        if (!item->IsLocked() && item->AnchorType() != STALL_STYLE_ANCHOR_TYPE_NAME &&
            GetBooth().GetItemId(item->AnchorType()).empty())
            return item.Get();
    return nullptr;
}

// --- A plain button for a category

void StallDecoratingCategoryButton::Describe(Class<StallDecoratingCategoryButton>& type) {
    type.Base<UIButton>().Field("categoryID", &StallDecoratingCategoryButton::m_CategoryID);
    type.Field("selectionSprite", &StallDecoratingCategoryButton::m_SelectionSprite);
}

void StallDecoratingCategoryButton::ShowSelection(bool isShown) {
    if (m_SelectionSprite) m_SelectionSprite->GetObject().SetActive(isShown);
}
