/*
 * Lets an anchor hold one decoration at a time and report presses to its observers. SetItem
 * removes the old decoration, loads the new one and fits it under the anchor; StallStyleAnchor
 * also shows its plain parts while there is none. Presses arrive through a ButtonComponent that
 * lives from OnCreated to OnDestroyed, so the code that uses it checks that it exists.
 */
#include "orders/decoration/DecorationAnchor.h"

#include "audio/sound/AudioManager.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "orders/decoration/Decoration.h"

using namespace Engine;

void DecorationAnchor::Describe(Class<DecorationAnchor>& type) {
    type.Base<BaseTouchable>().Field("anchorType", &DecorationAnchor::m_AnchorType).Needed();
    type.Field("anchorID", &DecorationAnchor::m_AnchorID).Field("item", &DecorationAnchor::m_Item);
    type.Field("isEnabled", &DecorationAnchor::m_IsEnabled).Field("buttonFireSFX", &DecorationAnchor::m_ButtonFireSFX);
}

void StallDecorationMenuAnchor::Describe(Class<StallDecorationMenuAnchor>& type) {
    type.Base<DecorationAnchor>().Field("anchorCategory", &StallDecorationMenuAnchor::m_AnchorCategory).Needed();
}

void StallStyleAnchor::Describe(Class<StallStyleAnchor>& type) {
    type.Base<StallDecorationAnchor>().Field("plain", &StallStyleAnchor::m_PlainParts).Needed();
}

// --- Its decoration

std::string DecorationAnchor::ItemID() const {
    return m_Item ? m_Item->ItemID() : "";
}

void DecorationAnchor::SetItem(const DecorationDataItem& item) {
    SetItem(item.ControllerId(), item.AnchorType(), item.ItemID());
}

void DecorationAnchor::SetItem(std::string_view controllerId, std::string_view anchorType, std::string_view itemID) {
    // The old decoration goes even if the new one can't be loaded; the anchor is then empty. The
    // texts are read after this, so they must not point into the old decoration.
    DestroyItem();
    m_Item = DecorationAssetLoader::LoadDecoration(controllerId, anchorType, itemID);
    if (!m_Item) return;
    // The parent comes first, because the position below is relative to it.
    m_Item->GetObject().SetParent(&GetObject(), Keep::Nothing);
    m_Item->GetObject().SetLayerWithChildren(GetObject().GetLayer());
    m_Item->GetTransform().SetLocalPosition({0.0f, 0.0f, -1.0f});
    // From now on ItemID gives the catalogue's id instead of falling back on the name of the
    // copy's object.
    m_Item->SetItemID(itemID);
}

void DecorationAnchor::DestroyItem() {
    if (m_Item) Destroy(&m_Item->GetObject());
    // Cleared at once, so ItemID returns an empty text from here on and a second call does
    // nothing.
    m_Item = nullptr;
}

void StallStyleAnchor::SetItem(std::string_view controllerId, std::string_view anchorType, std::string_view itemID) {
    StallDecorationAnchor::SetItem(controllerId, anchorType, itemID);
    // Asked after the load rather than hiding the parts outright: if the load fails, they must
    // stay visible.
    ShowPlainParts(IsEmpty());
}

void StallStyleAnchor::DestroyItem() {
    StallDecorationAnchor::DestroyItem();
    ShowPlainParts(true);
}

void StallStyleAnchor::ShowPlainParts(bool areShown) const {
    for (const auto& part : m_PlainParts)
        part->SetActive(areShown);
}

// --- Presses

void DecorationAnchor::OnCreated() {
    m_ButtonController = std::make_unique<ButtonComponent>(*this);
    m_ButtonController->RegisterTouchComponent(TouchHandler::Priority::Medium);
}

void DecorationAnchor::OnDestroyed() {
    // The base class finishes first, while the button controller still exists.
    BaseTouchable::OnDestroyed();
    m_ButtonController.reset();
}

void DecorationAnchor::SetState(ButtonComponent::ButtonState state) {
    if (m_ButtonController) m_ButtonController->SetState(state);
}

bool DecorationAnchor::OnButtonDown() {
    // False means that the press isn't taken, and the button keeps its look.
    if (!IsActive() || !m_IsEnabled) return false;
    SetState(ButtonComponent::ButtonState::ButtonDown);
    return true;
}

void DecorationAnchor::OnButtonFire() {
    // Tested again, since the anchor may have been disabled after the press began.
    if (!m_IsEnabled) return;
    SetState(ButtonComponent::ButtonState::ButtonFire);
    // Set before the observers are told: they find the anchor deactivated, and a state that one of
    // them sets isn't overwritten afterwards.
    m_State = BaseTouchableState::isDeactive;
    NotifyObservers({});
    if (m_ButtonFireSFX) AudioManager::Instance().PlayUISFX(m_ButtonFireSFX, true);
}

void DecorationAnchor::CancelButton() {
    if (!m_ButtonController) return;
    // Gives up the claimed touches before the cancel is handled.
    m_ButtonController->GetTouchHandler().ClearClaimedTouches();
    OnButtonCancel();
}
