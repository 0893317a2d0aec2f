/*
 * Takes a piece through its looks by switching parts on and off: all are hidden at creation, the
 * burn fades in while grilling, the marks appear at the flip and the canvases at the end. OnReset
 * takes back the burn, the marks and the mirroring, but leaves the canvases as they are.
 */
#include "techniques/threading/KabobThreadableObject.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "input/scrolling/ItemContainer.h"
#include "techniques/canvases/RevealingCanvas.h"
#include "techniques/canvases/SprinklesCanvas.h"

using namespace Engine;

// A part that isn't set is skipped, so a piece may lack any of them.
static void Show(const Component* part, bool isShown) {
    if (part) part->GetObject().SetActive(isShown);
}

void KabobThreadableObject::Describe(Class<KabobThreadableObject>& type) {
    using Self = KabobThreadableObject;
    type.Base<NonRotatingThreadableObject>().Field("cookThreshold", &Self::m_CookThreshold);
    type.Field("burnedAsset", &Self::m_BurnedAsset).Field("grilledAsset", &Self::m_GrilledAsset);
    type.Field("glazeCanvas", &Self::m_GlazeCanvas).Field("sprinkleCanvas", &Self::m_SprinkleCanvas);
}

void KabobThreadableObject::OnCreated() {
    NonRotatingThreadableObject::OnCreated();
    Show(m_BurnedAsset.Get(), false);
    Show(m_GrilledAsset.Get(), false);
    Show(m_GlazeCanvas.Get(), false);
    Show(m_SprinkleCanvas.Get(), false);
}

void KabobThreadableObject::CloneStateTo(ITrayPiece& copy) const {
    NonRotatingThreadableObject::CloneStateTo(copy);
    copy.SetTrayScale(m_TrayScale);
}

void KabobThreadableObject::SetGameplayScale(float scale) {
    if (const SceneObject* parent = GetObject().GetParent(); parent && parent->GetComponent<ItemContainer>())
        GetTransform().SetLocalScale(m_TrayScale);
    else
        NonRotatingThreadableObject::SetGameplayScale(scale);
}

// --- On the grill

void KabobThreadableObject::OnGrilling(float ratio) {
    if (!m_BurnedAsset) return;
    Show(m_BurnedAsset.Get(), true);
    // With a threshold of 0.5, a ratio of 0.75 gives 0.25 / 0.5 = 0.5. The first case also keeps a
    // threshold of 1 from dividing by zero at a ratio of 1.
    m_BurnedAsset->ChangeAlpha(
        ratio <= m_CookThreshold ? 0.0f : Clamp01((ratio - m_CookThreshold) / (1.0f - m_CookThreshold)));
}

void KabobThreadableObject::OnFlipping() {
    Show(m_GrilledAsset.Get(), true);
    if (m_BurnedAsset) m_BurnedAsset->ChangeAlpha(0.0f);
    // Mirrors the piece top to bottom; a second flip turns it back.
    GetTransform().SetLocalScale(Vector3::Scale(GetTransform().GetLocalScale(), {1, -1, 1}));
}

void KabobThreadableObject::OnReset() {
    Show(m_GrilledAsset.Get(), false);
    Show(m_BurnedAsset.Get(), false);
    const Vector3 scale = GetTransform().GetLocalScale();
    // Upright again after an odd or even number of flips, with its size kept.
    GetTransform().SetLocalScale({scale.x, std::abs(scale.y), scale.z});
}

void KabobThreadableObject::OnGrillFinished() {
    Show(m_GlazeCanvas.Get(), true);
    Show(m_SprinkleCanvas.Get(), true);
    if (m_GlazeCanvas) m_GlazeCanvas->Clear();
    if (m_SprinkleCanvas) m_SprinkleCanvas->Clear();
    GetObject().SetLayerWithChildren(Layers::Find("Eatable"));
}
