#include "orders/decoration/DecorationController.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "orders/decoration/Decoration.h"
#include "orders/decoration/DecorationAnchor.h"
#include "orders/decoration/DecorationBuilder.h"
#include "orders/decoration/DecorationManager.h"

#include <algorithm>

using namespace Engine;

static std::string WithThreeDigits(size_t number) {
    const std::string digits = Text::From(number);
    return std::string(3 - std::min<size_t>(digits.size(), 3), '0') + digits;
}

void DecorationController::Describe(Class<DecorationController>& type) {
    using Self = DecorationController;
    type.Base<SubjectObserver>().Field("controllerId", &Self::m_ControllerId).Needed();
    type.Field("anchors", &Self::m_Anchors).Field("decorationBuilder", &Self::m_DecorationBuilder);
    type.Field("loadAssetsAutomatically", &Self::m_LoadAssetsAutomatically);
}

void DecorationController::SetDecorationBuilder(DecorationBuilder* builder) {
    m_DecorationBuilder = builder;
}

void DecorationController::OnStarted() {
    SubjectObserver::OnStarted();
    if (m_ControllerId.empty()) Log::Warning("A Decoration Controller needs to have a valid ID.");
    if (m_LoadAssetsAutomatically) InitAnchors(0);
}

void DecorationController::NameAnchors(int controllerIndex) {
    for (size_t i = m_Anchors.size(); i-- > 0;) // one that is listed twice keeps its first place
        m_Anchors[i]->SetAnchorID(m_ControllerId + "_" + WithThreeDigits(size_t(controllerIndex)) + "_" +
                                  WithThreeDigits(i));
}

// An item's template lies in the folder of its own category. What the catalogue no longer has stays in the save.
void DecorationController::InitAnchors(int controllerIndex) {
    NameAnchors(controllerIndex);
    const DecorationManager& manager = DecorationManager::Instance();
    for (const auto& anchor : m_Anchors) {
        const std::string itemId = manager.Load(*anchor);
        if (itemId.empty() || itemId == anchor->ItemID()) continue;
        if (manager.GetAnchorType(itemId) == anchor->AnchorType())
            anchor->SetItem(manager.GetControllerId(itemId), itemId);
        else
            Log::Warning("The saved decoration '{0}' doesn't fit the anchor {1}.", itemId, anchor->AnchorID());
    }
}

std::vector<DecorationAnchor*> DecorationController::GetAnchors(std::string_view anchorType) const {
    std::vector<DecorationAnchor*> found;
    for (const auto& anchor : m_Anchors)
        if (anchor->AnchorType() == anchorType) found.push_back(anchor.Get());
    return found;
}

void DecorationController::ClearAnchors() {
    for (const auto& anchor : m_Anchors)
        anchor->DestroyItem();
}

void DecorationController::EnableAnchors(bool enable) {
    for (const auto& anchor : m_Anchors)
        anchor->SetAcceptsPresses(enable);
}

void DecorationController::OnNotify(ISubject& subject, const Value&) {
    auto* anchor = dynamic_cast<DecorationAnchor*>(&subject);
    if (!anchor) return;
    m_CurrentAnchor = anchor;
    if (m_DecorationBuilder)
        m_DecorationBuilder->Populate(DecorationManager::Instance().GetItems(m_ControllerId, anchor->AnchorType()));
}

void DecorationController::OnItemSelected(DecorationDataItem* item, DecorationAnchor* anchor) {
    if (!item) return;
    if (!anchor && m_CurrentAnchor)
        m_CurrentAnchor = anchor = FindFirstAvailableAnchor(m_CurrentAnchor->AnchorType(), item->ItemID());
    if (!anchor || anchor->AnchorType() != item->AnchorType()) return;
    anchor->SetItem(*item);
    DecorationManager::Instance().Save(*anchor);
}

DecorationAnchor* DecorationController::FindFirstAvailableAnchor(std::string_view anchorType,
                                                                 std::string_view itemId) const {
    auto anchors = GetAnchors(anchorType);
    std::ranges::rotate(anchors, std::ranges::find(anchors, m_CurrentAnchor.Get()));
    const auto available =
        std::ranges::find_if(anchors, [&](const auto* anchor) { return anchor->ItemID() != itemId; });
    return available == anchors.end() ? m_CurrentAnchor.Get() : *available;
}
