/*
 * Moves cut fruit from a bowl to a spot of the pie, one piece at a time. Init deals the cut fruits
 * to the bowl's layers and the spoon, and MoveToContainerAnchor tells the spoon which spot is
 * next. While the add clip plays, UpdateDrop releases pieces at even intervals; each landing comes
 * back through OnObjectDropped, which reveals a piece in the spot. The last landing, not the clip,
 * ends the transfer.
 */
#include "techniques/desserts/pie/FruitSpoonAndBowl.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "techniques/desserts/pie/MixedFruits.h"
#include "techniques/desserts/pie/SweetFruitPieStages.h"

using namespace Engine;

namespace {
constexpr float DropDistance = 100.0f;
constexpr float ShareOfClipForDrops = 0.75f;
} // namespace

// --- The bowl

void SpoonBowlFruits::Describe(Class<SpoonBowlFruits>& type) {
    type.Base<SpoonBowl>().Field("mixedFruitsPacks", &SpoonBowlFruits::m_MixedFruitsPacks);
}

void SpoonBowlFruits::Reset() {
    m_ScoopCount = 0;
    for (const auto& pack : m_MixedFruitsPacks)
        pack->GetObject().SetActive(true);
}

void SpoonBowlFruits::OnScoopAnimation() {
    // Packs vanish in list order, and scoops beyond the last pack change nothing.
    if (m_ScoopCount < m_MixedFruitsPacks.size()) m_MixedFruitsPacks[m_ScoopCount++]->GetObject().SetActive(false);
}

// --- The spot

void FruitTransferAnchor::Describe(Class<FruitTransferAnchor>& type) {
    type.Base<SpoonTransferAnchor>().Field("fruitPack", &FruitTransferAnchor::m_FruitPack).Needed();
}

void FruitTransferAnchor::OnStarted() {
    // FruitSprites gathers only pieces that are switched on, so they must be gathered before they
    // are hidden, as happens here.
    for (const auto& piece : m_FruitPack->FruitSprites())
        piece->GetObject().SetActive(false);
}

void FruitTransferAnchor::ItemDropped(int spriteId) {
    const auto& pieces = m_FruitPack->FruitSprites();
    if (m_RevealCount >= pieces.size()) return;
    ZuvekSprite& piece = *pieces[m_RevealCount++];
    piece.GetObject().SetActive(true);
    // The hidden piece takes on the look of the one that landed, whatever fruit it was dealt
    // before.
    piece.SetSpriteId(spriteId);
}

// --- The spoon

void FruitSpoonTransferAnimation::Describe(Class<FruitSpoonTransferAnimation>& type) {
    type.Base<SpoonTransferAnimation>();
    type.Field("mixedFruitSpoonContent", &FruitSpoonTransferAnimation::m_MixedFruitSpoonContent).Needed();
}

void FruitSpoonTransferAnimation::Initialize() {
    m_MixedFruitSpoonContent->TakeCutFruits();
    // The places must be stored before the first drop, since falling moves the pieces themselves.
    m_MixedFruitSpoonContent->RegisterInitialPosition();
    m_MixedFruitSpoonContent->m_OnFruitDropped = {this, &FruitSpoonTransferAnimation::OnObjectDropped};
}

void FruitSpoonTransferAnimation::ResetAsset() {
    SpoonTransferAnimation::ResetAsset();
    m_MixedFruitSpoonContent->ResetToInitialPosition();
    // Comes after the positions are restored: a shuffled pack also gets new depths here, which the
    // stored positions would overwrite.
    m_MixedFruitSpoonContent->Reset(true);
    m_DropCount = 0;
    m_CurrentTime = 0.0f;
    m_IsDropping = false;
}

void FruitSpoonTransferAnimation::OnAddAnimationStarted() {
    if (!m_AddAnimationName.empty()) PlayAnimationClip(m_AddAnimationName);
    const ClipState* clip = GetAnimator() ? GetAnimator()->GetState(m_AddAnimationName) : nullptr;
    const size_t pieces = std::max<size_t>(m_MixedFruitSpoonContent->FruitSprites().size(), 1);
    // The drops fill the first three quarters of the clip: 2 seconds and 10 pieces give 0.15
    // seconds each, the last leaving at 1.5. Without a clip the interval is 0 and each UpdateDrop
    // releases a piece.
    m_TimeBetweenDrop = clip ? clip->GetLength() / float(pieces) * ShareOfClipForDrops : 0.0f;
    m_IsDropping = true;
    PlayOrderedDropSFX();
    m_OnAddAnimationStarted.Raise();
}

void FruitSpoonTransferAnimation::UpdateDrop() {
    m_CurrentTime += Time::Delta();
    // The first piece waits one full interval. A call releases one piece at most, but as the total
    // time is compared, a long frame is caught up by the calls after it.
    if (m_CurrentTime < m_TimeBetweenDrop * float(m_DropCount + 1)) return;
    m_MixedFruitSpoonContent->DropNextFruit(DropDistance);
    // Ends with the last release, while pieces may still be in the air.
    m_IsDropping = ++m_DropCount < m_MixedFruitSpoonContent->FruitSprites().size();
}

void FruitSpoonTransferAnimation::OnObjectDropped(int spriteId) {
    PlayRandomDropSFX();
    if (m_TransferAnchor) m_TransferAnchor->ItemDropped(spriteId);
    // Pieces not yet dropped or still falling are active, so this passes only at the last landing.
    if (!m_MixedFruitSpoonContent->IsDropFinished()) return;
    if (m_Asset) m_Asset->GetObject().SetActive(false);
    m_OnAddAnimationEnded.Raise(); // first: without a clip for the way back the sequence ends at once
    PlayAnimationClip(m_BackToIdleAnimationName);
}

// --- Both together

void FruitSpoonAndBowl::Describe(Class<FruitSpoonAndBowl>& type) {
    type.Base<BowlAndSpoon>().Field("fruitLayers", &FruitSpoonAndBowl::m_FruitLayers);
}

void FruitSpoonAndBowl::Init(ISpoonTransferReceiver& receiver) {
    BowlAndSpoon::Init(receiver);
    for (const auto& layer : m_FruitLayers)
        layer->TakeCutFruits();
    m_SpoonTransferAnimation->Initialize();
}

void FruitSpoonAndBowl::MoveToContainerAnchor() {
    BowlAndSpoon::MoveToContainerAnchor();
    // A current anchor of another kind gives null, and the landings are then not shown in any
    // spot.
    if (auto* animation = dynamic_cast<FruitSpoonTransferAnimation*>(m_SpoonTransferAnimation.Get()))
        animation->SetCurrentTransferAnchor(dynamic_cast<FruitTransferAnchor*>(m_Receiver->GetCurrentAnchor()));
}

void FruitSpoonAndBowl::OnAddIngredientsAnimationStarted() {
    auto* plate = dynamic_cast<SweetFruitPieTransferPlate*>(m_Receiver.Get());
    const Transform* spoonful = m_SpoonTransferAnimation->GetAsset();
    auto* fruits = spoonful ? spoonful->GetComponent<MixedFruits>() : nullptr;
    // The names are read as the spoonful starts to fall, because ResetAsset may deal it other
    // fruits for the next scoop.
    if (plate && fruits) plate->StartTransfer(fruits->FruitList());
}
