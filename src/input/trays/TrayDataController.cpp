/*
 * Turns one tab of a step's tray into a live list of entries and looks after it until another tab
 * replaces it. Loading tears the old list down, makes a new one, hangs the entries under it, and
 * only then feeds it, clips it and hands it to the scroll controller, so the order of these steps
 * matters. Searching, hints and highlights work on that same list and do nothing while there is
 * none. Clipping writes the ends of the tray's band into the materials of what the entries show.
 */
#include "input/trays/TrayDataController.h"

#include "core/singletons/CoreServices.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/renderers/MeshRenderer.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/PulseHint.h"
#include "graphics/drawing/Canvas.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "graphics/sprites/ZuvekSpriteAtlasData.h"
#include "input/dragout/DraggableScrollDataItem.h"
#include "input/scrolling/ScrollItemController.h"
#include "input/scrolling/ScrollTouchController.h"
#include "input/trays/InGameScrollData.h"
#include "input/trays/TraySources.h"

#include <algorithm>
#include <cstdio>

using Engine::Inactive;
using Engine::SceneObject;

namespace {

// A part of a tray from its template; none, with an error in the log, if there is none or it lacks the component.
template <class T>
T* MakePart(const char* folder, const std::string& name, SceneObject* parent = nullptr) {
    const std::string path = std::string("Templates/GameScene/Tray/") + folder + "/" + name;
    const auto source = Engine::Resources::Load<Engine::Template>(path);
    if (!source) {
        Engine::Log::Error("Resource doesn't exist in this path {0}", path);
        return nullptr;
    }
    SceneObject& object = source->Make(parent);
    T* part = object.GetComponent<T>();
    // The object has been made by now, so without the wanted component it must go again, or it
    // would stay behind in the scene or under the list.
    if (!part) Engine::Destroy(&object);
    return part;
}

// No name means no atlas, and UpdateItem then leaves the template's own icon in place.
std::shared_ptr<ZuvekSpriteAtlasData> LoadIconAtlas(const std::string& name) {
    return name.empty() ? nullptr
                        : Engine::Resources::Load<ZuvekSpriteAtlasData>("SpriteCollections/Tray/Icons/" + name);
}

} // namespace

void TrayDataController::Describe(Engine::Class<TrayDataController>& type) {
    type.Field("scrollItemController", &TrayDataController::m_ScrollItemController).Needed();
    type.Field("scrollTouchController", &TrayDataController::m_ScrollTouchController);
    type.Field("clippingShader", &TrayDataController::m_ClippingShader);
}

// Covers a list that is there already; SetScrollData clips each later one itself.
void TrayDataController::OnStarted() {
    ClipAll();
}

void TrayDataController::InitTrayData() {
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    m_TrayData = recipe ? recipe->GetCurrentTrayData() : nullptr;
    // Must be read before the first tab is loaded, because SetScrollData overwrites the padding.
    // Tabs with a spacing of 0 or less come back to this value.
    if (m_ScrollItemController) m_DefaultTraySpacing = m_ScrollItemController->GetFixedPadding();
    if (m_TrayData) SetScrollData(0);
}

// --- Loading a tab

void TrayDataController::UnloadScrollData() {
    if (!m_ScrollItemController) return;
    // The scroll controller is cleared before the list is destroyed, since SetScrollData gave it a
    // pointer to that list.
    m_ScrollItemController->ClearScrollController();
    if (m_ScrollData) Engine::Destroy(&m_ScrollData->GetObject()); // its entries go with it
    m_ScrollData = nullptr;
}

void TrayDataController::SetScrollData(int tabIndex) {
    if (!m_ScrollItemController) return;
    // Unloading comes before the index is checked, so a wrong index leaves the tray empty and not
    // on its former tab.
    UnloadScrollData();
    if (!m_TrayData || tabIndex < 0 || tabIndex >= int(m_TrayData->ScrollDatas().size())) {
        Engine::Log::Error("The tray '{0}' has no tab {1}; it stays empty.", GetObject().GetPath(), tabIndex);
        return;
    }
    const StepScrollData& tab = m_TrayData->ScrollDatas()[tabIndex];
    // Set for every tab, as the one before may have left its own spacing. A tab that names none
    // has the 120 of StepScrollData; only 0 or less brings back the tray's.
    m_ScrollItemController->SetFixedPadding(tab.Spacing() > 0.0f ? tab.Spacing() : m_DefaultTraySpacing);
    m_ScrollData = MakePart<ScrollData>("ScrollData", tab.ScrollDataTemplate());
    if (!m_ScrollData) {
        Engine::Log::Error("Could not load ScrollData named : {0}", tab.ScrollDataTemplate());
        return;
    }
    LoadClearItem(tab);
    LoadStaticScrollDataItems(tab);
    LoadDynamicScrollDataItems(tab);
    // Comes after the three loaders, so that the list is fed with all that they have hung under
    // it.
    m_ScrollData->FeedComponentList();
    ClipAll();
    m_ScrollItemController->GetObject().SetActive(true);
    if (m_ScrollTouchController) m_ScrollTouchController->GetObject().SetActive(true);
    m_ScrollData->GetObject().SetParent(&GetObject(), Engine::Keep::Local);
    m_ScrollItemController->SetScrollData(m_ScrollData.Get());
    // Other kinds of list have no such switch, so the tab's setting has no effect on them;
    // HighlightItem makes the same cast.
    if (auto* inGame = dynamic_cast<InGameScrollData*>(m_ScrollData.Get()))
        inGame->SetHighlightSelectedItem(tab.HightlightSelectedItem());
}

void TrayDataController::LoadClearItem(const StepScrollData& tab) {
    if (!tab.UseClearItem()) return;
    auto* entry = MakePart<ScrollDataItem>("ScrollDataItem", tab.ClearItemTemplate(), &m_ScrollData->GetObject());
    if (!entry) return;
    // The id is fixed, whatever template the tab names, so the entry can be found by it.
    entry->SetItemId(CLEAR_ID);
    entry->GetObject().SetName("0"); // lists sort by name: before "000_", and before every word
}

void TrayDataController::LoadStaticScrollDataItems(const StepScrollData& tab) {
    const auto atlas = LoadIconAtlas(tab.IconAtlasPath());
    for (const auto& item : tab.ScrollItems())
        if (ScrollDataItem* entry = ScrollItemToScrollDataItem(item, tab)) UpdateItem(*entry, atlas);
}

// The item has to be one of the given tab's own, because its place there becomes its number. For
// items of an earlier step that is the source tab, whose entry template is then used as well.
ScrollDataItem* TrayDataController::ScrollItemToScrollDataItem(const StepScrollData::sScrollItem& item,
                                                               const StepScrollData& tab) {
    auto* entry = MakePart<ScrollDataItem>("ScrollDataItem", tab.ScrollItemTemplate(), &m_ScrollData->GetObject());
    if (!entry) return nullptr;
    entry->SetItemId(item.m_ItemId);
    // Lists sort by name, which so keeps the order of the file.
    const auto& items = tab.ScrollItems();
    char number[16];
    // The third item "salt" is named "002_salt"; the leading zeros put "010_" after "009_" in a
    // sort by text. An id that is listed twice finds its first place both times. The buffer has
    // room for any int with the underscore.
    std::snprintf(number, sizeof number, "%03d_", int(std::ranges::find(items, item) - items.begin()));
    entry->GetObject().SetName(number + item.m_ItemId);
    return entry;
}

// The items that were added in an earlier step come as they stood in that step's tray.
void TrayDataController::LoadDynamicScrollDataItems(const StepScrollData& tab) {
    const auto* recipe = CoreServices::Get<ITrayRecipe>();
    const std::string& nickName = tab.LoadScrollDataFromItemsAddedInStep();
    const auto step = recipe && !nickName.empty() ? recipe->FindStep(nickName) : std::nullopt;
    // An empty nickname, an unknown step and a step without a tray all end here, and the tab keeps
    // just its own entries.
    if (!step || !step->tray) return;
    for (const StepScrollData& source : step->tray->ScrollDatas()) {
        // This tab's atlas goes before the source's, so icons can be redrawn for the new step; the
        // source's is used only if this tab names none.
        const auto atlas = LoadIconAtlas(tab.IconAtlasPath().empty() ? source.IconAtlasPath() : tab.IconAtlasPath());
        // The loops below run over the source's entries and only ask this about each, so an item
        // that the player added twice doesn't come twice for that.
        auto wasAdded = [&](const std::string& id) {
            return std::ranges::find(step->addedItems, id) != step->addedItems.end();
        };
        for (const auto& item : source.ScrollItems())
            if (wasAdded(item.m_ItemId))
                if (ScrollDataItem* entry = ScrollItemToScrollDataItem(item, source)) UpdateItem(*entry, atlas);
        // A tab that lists no items may have them in its list template instead. That list is then
        // made as a whole, and the wanted entries are moved out of it.
        if (!source.ScrollItems().empty() || source.ScrollDataTemplate().empty()) continue;

        ScrollData* list = MakePart<ScrollData>("ScrollData", source.ScrollDataTemplate());
        if (!list) continue;
        // Has to be fed first, as the loop goes through its entries by index.
        list->FeedComponentList();
        for (int i = 0; i < list->CountItems(); ++i) {
            ScrollDataItem* entry = list->GetItem(i);
            if (!entry || !wasAdded(entry->GetItemId())) continue;
            // The move must come before the source list is destroyed, which takes along whatever
            // still hangs under it.
            entry->GetObject().SetParent(&m_ScrollData->GetObject(), Engine::Keep::Local);
            UpdateItem(*entry, atlas);
        }
        Engine::Destroy(&list->GetObject()); // with the entries that nobody wants
    }
}

void TrayDataController::UpdateItem(ScrollDataItem& entry, const std::shared_ptr<ZuvekSpriteAtlasData>& atlas) const {
    SceneObject* shown = entry.GetToBeDisplayed();
    // Inactive objects are searched, too, since an entry may not have been shown yet. Its id also
    // serves as the name of the sprite in the atlas.
    ZuvekSprite* sprite = shown ? shown->GetComponentInChildren<ZuvekSprite>(Inactive::Included) : nullptr;
    if (atlas && sprite) sprite->SwitchCollectionAndSprite(atlas, entry.GetItemId());
}

// --- The band

void TrayDataController::ClipAll() const {
    if (!m_ScrollData) return;
    // Entries that are inactive now are included, so they have their limits before they first come
    // into view.
    for (const auto* entry : m_ScrollData->GetComponentsInChildren<ScrollDataItem>(Inactive::Included))
        if (entry->GetToBeDisplayed()) RefreshAssetClipping(*entry->GetToBeDisplayed(), true);
}

void TrayDataController::RefreshAssetClipping(SceneObject& shown, bool isClipped) const {
    const ScrollItemController* tray = m_ScrollItemController.Get();
    if (!tray || !tray->GetBeginClippingPoint() || !tray->GetEndClippingPoint()) return;
    constexpr float Everywhere = 1000.0f;
    // Drawing whole keeps the clipping shader and only moves its limits out to -1000 and 1000.
    float bottom = -Everywhere, top = Everywhere;
    if (isClipped) {
        const Engine::Vector3 begin = tray->GetBeginClippingPoint()->GetTransform().GetPosition();
        const Engine::Vector3 end = tray->GetEndClippingPoint()->GetTransform().GetPosition();
        // One pair of limits serves both directions. A vertical tray begins at its top, so begin.y
        // is the upper limit; a horizontal one begins at the left. With begin.x = -300 and end.x =
        // 300, bottom is -300 and top is 300. The positions are those at the time of this call,
        // and the limits stay until the next one.
        bottom = tray->IsVertical() ? end.y : begin.x;
        top = tray->IsVertical() ? begin.y : end.x;
    }
    for (auto* renderer : shown.GetComponentsInChildren<Engine::MeshRenderer>(Inactive::Included)) {
        // An entry that has never been in view has no material yet; its sprite will put its page into this one.
        if (!renderer->GetSharedMaterial() && m_ClippingShader && renderer->GetComponent<ZuvekSprite>())
            renderer->SetSharedMaterial(std::make_shared<Engine::Material>(m_ClippingShader));
        // Asked for after the step above, so that a material made just now gets its limits in the
        // same pass.
        Engine::Material* material = renderer->GetMaterial();
        if (!material || renderer->GetComponent<Canvas>()) continue; // one that is painted later needs its own shader
        if (m_ClippingShader && material->GetShader() != m_ClippingShader) material->SetShader(m_ClippingShader);
        // Without a clipping shader the material keeps its own, which may lack these properties;
        // the entry is then left uncut.
        if (material->HasProperty("_PositionTop") && material->HasProperty("_PositionBottom")) {
            material->SetNumber("_PositionTop", top);
            material->SetNumber("_PositionBottom", bottom);
        }
        // Else the next icon would bring its own material back.
        if (auto* sprite = renderer->GetComponent<ZuvekSprite>()) sprite->CheckForOriginalMaterial();
    }
}

ScrollDataItem* TrayDataController::FindEntry(std::string_view itemId) const {
    return m_ScrollData ? m_ScrollData->GetScrollDataItemItemByItemId(itemId) : nullptr;
}

bool TrayDataController::IsScrollDataVisible(const ScrollDataItem& entry) const {
    const ScrollItemController* tray = m_ScrollItemController.Get();
    if (!tray || !entry.GetToBeDisplayed() || !tray->GetBeginClippingPoint() || !tray->GetEndClippingPoint())
        return false;
    // Goes by the position of what is shown, not its extent, so an entry that is partly cut off
    // can still count as visible.
    return entry.GetToBeDisplayed()->IsActive() &&
           tray->IsInBand(entry.GetToBeDisplayed()->GetTransform().GetPosition());
}

// --- Hints

template <class Visit>
void TrayDataController::ForEachPulseHint(Visit visit) const {
    // The list is tested in the condition, so without one the loop doesn't run. Entries that show
    // nothing or have no hint are passed over.
    for (int i = 0; m_ScrollData && i < m_ScrollData->CountItems(); ++i) {
        ScrollDataItem* entry = m_ScrollData->GetItem(i);
        SceneObject* shown = entry ? entry->GetToBeDisplayed() : nullptr;
        if (auto* hint = shown ? shown->GetComponentInChildren<PulseHint>(Inactive::Included) : nullptr)
            visit(*entry, *hint);
    }
}

void TrayDataController::PulseItem(std::string_view itemId, bool stopOthers) {
    ForEachPulseHint([&](const ScrollDataItem& entry, PulseHint& hint) {
        // An empty id matches no entry, so together with stopOthers it stops the hints of the
        // whole tab. Without stopOthers the other hints go on as they were.
        if (!itemId.empty() && entry.GetItemId() == itemId)
            hint.StartPulsing(true, false);
        else if (stopOthers)
            hint.StopPulsing(false, false, nullptr);
    });
}

void TrayDataController::PulseRandomItem() {
    // A highlighted entry is the player's choice, and no random hint competes with it.
    if (!m_ScrollData || !m_ScrollData->GetHighlightedItemId().empty()) return;
    std::vector<const ScrollDataItem*> visible;
    for (int i = 0; i < m_ScrollData->CountItems(); ++i)
        if (const ScrollDataItem* entry = m_ScrollData->GetItem(i); entry && IsScrollDataVisible(*entry))
            visible.push_back(entry);
    // The pick is passed on by id, so entries that share it throb together, while the hints of the
    // rest are stopped.
    if (!visible.empty()) PulseItem(visible[Engine::Random::Range(0, int(visible.size()))]->GetItemId(), true);
}

void TrayDataController::StopPulsingItems(bool forceStop, bool tapInput, const SceneObject* container) {
    // Each hint gets the same arguments, whichever entry was touched; what to make of the
    // container is left to the hint.
    ForEachPulseHint([&](const ScrollDataItem&, PulseHint& hint) { hint.StopPulsing(forceStop, tapInput, container); });
}

void TrayDataController::HighlightItem(std::string_view itemId) {
    auto* inGame = dynamic_cast<InGameScrollData*>(m_ScrollData.Get());
    // Takes effect only if the tab asked for highlighting when it was loaded.
    if (inGame && inGame->HighlightsSelectedItem()) inGame->HighlightItem(itemId);
}

void TrayDataController::SetTopItem(std::string_view itemId) {
    // A negative index, as without a list, leaves the tray where it is.
    const int index = m_ScrollData ? m_ScrollData->GetIndex(itemId) : -1;
    if (index >= 0 && m_ScrollItemController) m_ScrollItemController->SnapToItem(index);
}
