/*
 * Holds one entry's shown object, and keeps the highlight object and collider in step when a copy
 * replaces it. ReplaceToBeDisplayed finds their counterparts through FindInCopy. The highlight
 * state and the name order serve the list that holds the entry.
 */
#include "input/scrolling/ScrollDataItem.h"

#include "engine/audio/AudioClip.h"
#include "engine/base/Text.h"
#include "engine/data/Describe.h"
#include "engine/physics/Collider.h"

using Engine::SceneObject;

static Engine::EnumMembers MembersOf(ScrollDataItem::eAlignment) {
    using enum ScrollDataItem::eAlignment;
    return {{"CENTER", int(CENTER)}, {"LEFT_OR_BOTTOM", int(LEFT_OR_BOTTOM)}, {"RIGHT_OR_TOP", int(RIGHT_OR_TOP)}};
}

namespace {

// What stands in a copy where this object stands in the original. None if it stands elsewhere.
SceneObject* FindInCopy(const SceneObject& original, SceneObject& copy, const SceneObject* inside) {
    // Climbs by recursion to the original, then descends the copy by the same child places. For
    // child 2 of child 0 it returns the copy's child 0, then that one's child 2. Both trees must
    // therefore have their children in the same order.
    if (!inside || !inside->IsBelow(original)) return nullptr;
    if (inside == &original) return &copy;
    SceneObject* parent = FindInCopy(original, copy, inside->GetParent());
    return parent ? parent->GetChild(inside->GetPlace()) : nullptr;
}

} // namespace

void ScrollDataItem::Describe(Engine::Class<ScrollDataItem>& type) {
    using Self = ScrollDataItem;
    type.Field("itemId", &Self::m_ItemId).Field("toBeDisplayed", &Self::m_ToBeDisplayed);
    type.Field("itemCollider", &Self::m_ItemCollider).Field("sfxTouchBegin", &Self::m_SFXTouchBegin);
    type.Field("sfxTouchEnded", &Self::m_SFXTouchEnded).Field("sfxTap", &Self::m_SFXTap);
    type.Field("alignment", &Self::m_Alignment).Field("alignmentPadding", &Self::m_AlignmentPadding);
    type.Field("highlightItem", &Self::m_HighlightItem).Field("showInTray", &Self::m_ShowInTray);
}

void ScrollDataItem::SetItemCollider(Engine::Collider* collider) {
    m_ItemCollider = collider;
}

void ScrollDataItem::SetToBeDisplayed(SceneObject* object) {
    m_ToBeDisplayed = object;
}

void ScrollDataItem::ReplaceToBeDisplayed(SceneObject& copy) {
    if (m_ToBeDisplayed) {
        const SceneObject& original = *m_ToBeDisplayed;
        if (SceneObject* object = FindInCopy(original, copy, m_HighlightItem.Get())) m_HighlightItem = object;
        // Colliders are components, so the owning object is matched first and its collider
        // fetched. One outside the original stays as it is.
        if (m_ItemCollider)
            if (SceneObject* object = FindInCopy(original, copy, &m_ItemCollider->GetObject()))
                m_ItemCollider = object->GetComponent<Engine::Collider>();
    }
    // Set last, because the searches above need the old object as their root.
    m_ToBeDisplayed = &copy;
}

void ScrollDataItem::HighlightItem(bool isHighlighted) {
    // The state is kept even when there is no object to switch.
    m_ItemIsHighlighted = isHighlighted;
    if (m_HighlightItem) m_HighlightItem->SetActive(isHighlighted);
}

bool ScrollDataItem::ComesBefore(const ScrollDataItem& a, const ScrollDataItem& b) {
    // Equal names give false both ways, as sorting requires.
    return Engine::Text::CompareWords(a.GetObject().GetName(), b.GetObject().GetName()) < 0;
}
