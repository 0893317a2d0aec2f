/*
 * Leads a mixing tool through its stay in the bowl. Init records the mixture's state, and
 * MoveToolToBowl starts a chain of tweens whose ends call the next stage: above the mixture, into
 * it, ready to be stirred. The tool's events then drive the contents, the fade anchor, the shaking
 * and the sounds, and are passed on to this controller's own observers. An explosion waits in
 * OnUpdate, restores the recorded state and sends the tool through the same way in again.
 * MixingExit takes it out, or stops it if it isn't in yet.
 */
#include "cooking/tools/MixingToolController.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/bowls/BowlContentController.h"
#include "cooking/bowls/SpecialIngredient.h"
#include "cooking/mixtures/ScalableMixture.h"
#include "cooking/mixtures/Volume.h"
#include "cooking/tools/AutomaticMixingTool.h"
#include "cooking/tools/MixingSceneSetup.h"
#include "core/pause/PauseManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Tweens.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/InactivityManager.h"
#include "graphics/effects/Flash.h"
#include "graphics/sprites/ZuvekAnimationCurveSprite.h"
#include "recipes/run/BakingUtils.h"

using namespace Engine;

// The three methods are found by the names that MoveTool hands to its tweens, so a new name has to
// be changed in both places.
void MixingToolController::Describe(Class<MixingToolController>& type) {
    type.Base<SubjectObserver>()
        .Field("toolMovementVelocity", &MixingToolController::m_ToolMovementVelocity)
        .Field("explosionOnFail", &MixingToolController::m_ExplosionOnFail)
        .Field("explosionAnimation", &MixingToolController::m_ExplosionAnimation)
        .Field("explosionAnimationName", &MixingToolController::m_ExplosionAnimationName)
        .Field("explosionSFX", &MixingToolController::m_ExplosionSFX)
        .Field("timeBetweenFailAndReset", &MixingToolController::m_TimeBetweenFailAndReset)
        .Field("flashAnimation", &MixingToolController::m_FlashAnimation)
        .Field("mixingSFX", &MixingToolController::m_MixingSFX)
        .Field("randomSFX", &MixingToolController::m_RandomSFX)
        .Method("OnToolPositionnedOverMixture", &MixingToolController::OnToolPositionnedOverMixture)
        .Method("OnToolPositionnedInMixture", &MixingToolController::OnToolPositionnedInMixture)
        .Method("OnToolRemovedFromBowl", &MixingToolController::OnToolRemovedFromBowl);
}

void MixingToolController::OnCreated() {
    SubjectObserver::OnCreated();
    m_Bowl = GetComponent<Bowl>();
}

void MixingToolController::OnDestroyed() {
    SubjectObserver::OnDestroyed();
    // The tool can outlive the bowl and would go on notifying a controller that is gone.
    if (m_MixingTool) m_MixingTool->UnregisterObserver(*this);
}

// Null when the bowl has no contents or holds something other than a scalable mixture.
ScalableMixture* MixingToolController::GetScalableMixture() const {
    const auto* contents = GetComponent<BowlContentController>();
    return contents ? dynamic_cast<ScalableMixture*>(contents->CurrentBowlContent()) : nullptr;
}

float MixingToolController::MixingRatio() const {
    return m_MixingTool ? m_MixingTool->MixedRatio() : 0.0f;
}

float MixingToolController::GetVolumeRatio() const {
    const ScalableMixture* mixture = GetScalableMixture();
    if (!mixture) return 0.0f;
    // Liquid goes before powder. The powder's answer is the width scale of its picture, not its
    // ratio; the ratio only tells whether there is any.
    if (mixture->LiquidVolume()->Ratio() > 0.0f) return mixture->LiquidVolume()->Ratio();
    const Volume* powder = mixture->MixedPowderVolume();
    return powder && powder->Ratio() > 0.0f ? powder->Level().GetLocalScale().x : 0.0f;
}

void MixingToolController::Init(MixingTool* tool) {
    // Everything up to the tool check is the state to which an explosion returns, so this must run
    // before stirring changes it. The content has to be a scalable mixture by now.
    m_Mixture = GetScalableMixture();
    m_InitialBowlPosition = GetTransform().GetPosition();
    const auto snapshot = [](Volume* volume) {
        // A missing volume leaves an empty entry, which ResetMixture skips.
        return volume ? VolumeSnapshot{volume, volume->IsMixedVolume(), volume->Ratio()} : VolumeSnapshot{};
    };
    Volume* mixedPowder = m_Mixture->MixedPowderVolume();
    m_InitialVolumes = {snapshot(m_Mixture->LiquidVolume()), snapshot(m_Mixture->PowderVolume()),
                        snapshot(mixedPowder)};
    // Kept apart from the ratio, because a volume already marked as mixed doesn't scale its
    // picture when its ratio is set.
    if (mixedPowder) m_InitialMixedPowderLocalScale = mixedPowder->Level().GetLocalScale();
    m_InitiallyWholeIngredients.clear();
    // The last piece stands for the whole ingredient: at 0 nothing of it had been mixed when this
    // step began.
    for (const auto& [id, pieces] : m_Bowl->GetBowlContentController()->SpecialIngredients())
        if (pieces.back()->MixedRatio() == 0.0f) m_InitiallyWholeIngredients.push_back(id);
    if (!tool) return;
    m_MixingTool = tool;
    // Only ever switches it on; a tool set to explode by its own data keeps that setting.
    if (m_ExplosionOnFail) tool->SetExplosionOnFail(true);
    tool->RegisterObserver(*this);
}

// --- The tool's way in

void MixingToolController::MoveToolToBowl(MixingSceneSetup& sceneSetup) {
    // Kept for later: the fade anchor, the reset and the way out all need it.
    m_SceneSetup = &sceneSetup;
    PositionToolToBowlTop();
}

void MixingToolController::StopToolTween() {
    if (m_MixingTool) Tweens::Stop(m_MixingTool->GetObject());
}

void MixingToolController::MoveTool(Vector3 target, const char* onArrived) {
    // The old movement has to go first, or two tweens would pull the tool to different places.
    StopToolTween();
    Tweens::Move(m_MixingTool->GetObject(), {.position = target,
                                             .speed = m_ToolMovementVelocity,
                                             .easeType = Ease::QuadInOut,
                                             .onComplete = onArrived,
                                             .onCompleteTarget = &GetObject()});
}

void MixingToolController::PositionToolToBowlTop() {
    // The tool's height extent is added to keep it above the mixture while it travels. The depth
    // comes from the ingredient anchor where the bowl has one.
    Vector3 target = m_Mixture->GetTransform().GetPosition() + m_MixingTool->GetMixingOffset();
    target.y += BakingUtils::GetHeightExtent(m_MixingTool->GetObject());
    if (m_Bowl->AddIngredientAnchor()) target.z = m_Bowl->AddIngredientAnchor()->GetPosition().z;
    MoveTool(target, "OnToolPositionnedOverMixture");
}

void MixingToolController::OnToolPositionnedOverMixture() {
    MixingTool& tool = *m_MixingTool;
    if (Transform* anchor = m_SceneSetup->m_MixToolFadeAnchor.Get(); anchor && tool.UsesFading()) {
        // Placed for the tool's final position before it goes down, so that the part below the
        // surface is hidden from the start of the descent.
        anchor->SetPosition(GetMixingToolFadeAnchorDestinationInBowl(tool));
        tool.SetAssetFadeAnchor(anchor);
    }
    tool.SetInsideBowl(true);
    // Comes before the rotation below, because MoveTool stops the tweens on the tool and would end
    // the turn as well.
    MoveTool(GetMixingToolDestinationInBowl(tool), "OnToolPositionnedInMixture");
    // An automatic tool keeps its angle.
    if (dynamic_cast<AutomaticMixingTool*>(&tool)) return;
    Tweens::Rotate(tool.GetObject(), {.rotation = {tool.GetTransform().GetLocalAngles().XY(), MIXING_TOOL_START_ANGLE},
                                      .speed = TOOL_ROTATION_VELOCITY,
                                      .easeType = Ease::QuadInOut,
                                      .isLocal = true});
}

void MixingToolController::OnToolPositionnedInMixture() {
    Volume* volume = m_Mixture->GetHighestContentVolumeBetweenLiquidAndMixedPowder();
    // The mixture first: SetMixtureVolume asks it for its size.
    m_MixingTool->SetScalableMixture(m_Mixture.Get());
    m_MixingTool->SetMixtureVolume(volume);
    // As a child of the volume the tool follows its movement; keeping the world placement avoids a
    // jump. Without a volume it hangs on the mixture itself.
    m_MixingTool->GetObject().SetParent(volume ? &volume->GetObject() : &m_Mixture->GetObject(), Keep::World);
    m_MixingTool->EnableAppliance(true);
    UpdateFadeAnchorOnTool();
    InactivityManager::Instance().StartInactivityObject();
    // Told last, when the tool can already be touched and its fade anchor is in place.
    NotifyObservers(eMixingEvent::MixingToolReady);
}

Vector3 MixingToolController::GetSurfacePosition() const {
    const Volume* volume = m_Mixture->GetHighestContentVolumeBetweenLiquidAndMixedPowder();
    // A mixture with neither liquid nor mixed powder has no level, so its own position stands in.
    return (volume ? volume->Level() : m_Mixture->GetTransform()).GetPosition();
}

Vector3 MixingToolController::GetMixingToolDestinationInBowl(const MixingTool& tool) const {
    return GetSurfacePosition() + Vector3(0.0f, 0.0f, tool.GetMixingOffset().z);
}

Vector3 MixingToolController::GetMixingToolFadeAnchorDestinationInBowl(const MixingTool& tool) const {
    const float level = m_Mixture->GetHighestRatioBetweenLiquidAndMixedPowder();
    const float depth = tool.GetFadingStartHeight() - tool.ToolBottomPosition().y;
    const Vector3 offset = tool.GetMixingOffset();
    // The height comes to -(1 - level) * (depth + offset.y) from the surface. With a depth of 40,
    // an offset of 100 and a level of 0.5 it is 70 below; at level 1 it lies on the surface.
    return GetSurfacePosition() + Vector3(offset.x, level * depth - (1.0f - level) * offset.y - depth, offset.z);
}

Vector3 MixingToolController::UpdateMixingToolFadeAnchor() const {
    const Vector3 bottom = m_MixingTool->ToolBottomPosition();
    const float level = m_Mixture->GetHighestRatioBetweenLiquidAndMixedPowder();
    // In the bowl the tool's actual place counts: with its bottom at 10 and the fading start at
    // 50, a level of 0.25 puts the anchor at 20.
    return {bottom.x, Lerp(bottom.y, m_MixingTool->GetFadingStartHeight(), level), bottom.z};
}

void MixingToolController::UpdateFadeAnchorOnTool() {
    if (m_SceneSetup && m_SceneSetup->m_MixToolFadeAnchor && m_MixingTool && m_MixingTool->UsesFading())
        m_SceneSetup->m_MixToolFadeAnchor->SetPosition(UpdateMixingToolFadeAnchor());
}

// --- Stirring

void MixingToolController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    const auto* event = args.Get<eMixingEvent>();
    // Other subjects and other kinds of arguments end here; they are neither handled nor passed
    // on.
    if (!event || &subject != m_MixingTool.Get()) return;
    switch (*event) {
    case eMixingEvent::MixingBegan:
        StopMixingSounds();
        UpdateFadeAnchorOnTool(); // it has come to the finger
        break;
    case eMixingEvent::Mixing:
        OnMixing();
        break;
    case eMixingEvent::MixingEnd:
        OnMixingEnd();
        break;
    case eMixingEvent::MixingFinished:
        if (m_ExplosionOnFail) Shake();
        break;
    case eMixingEvent::MixingExplosion:
        if (!m_IsExploding) Explode();
        break;
    case eMixingEvent::MixingExit:
        // A tool still above the bowl has nothing to leave, so its approach is simply halted.
        m_MixingTool->IsInsideBowl() ? RemoveToolFromBowl() : StopToolTween();
        break;
    default:
        StopMixingSounds();
        break;
    }
    // Passed on after the handling above, so observers hear MixingToolReadyToExit before the
    // MixingEnd that caused it.
    NotifyObservers(args);
}

void MixingToolController::OnMixing() {
    // The contents come first, since the fade anchor is then placed by the level they have
    // reached.
    m_Bowl->GetBowlContentController()->OnMixingAction(MixingRatio());
    UpdateFadeAnchorOnTool();
    AudioManager& audio = AudioManager::Instance();
    if (m_MixingSFX && !audio.IsSFXPlaying(m_MixingSFX)) audio.PlaySFX(m_MixingSFX);
    PlayRandomSFX();
}

void MixingToolController::OnMixingEnd() {
    // No speed and no angle: the mixture learns that the stirring has ceased while its progress
    // stays.
    m_Mixture->Mix(0.0f, 0.0f, MixingRatio());
    StopShaking();
    StopMixingSounds();
    if (MixingRatio() >= 1.0f) NotifyObservers(eMixingEvent::MixingToolReadyToExit);
}

// --- Too much of it

void MixingToolController::Shake() {
    const float total = m_MixingTool->TotalAngle();
    // Runs from 0 at completion to 1 at the explosion: 4680 degrees with 3600 needed and 2160
    // extra give 0.5, half the full swing.
    const float excess = (total - m_MixingTool->DegreesAmountCompletion()) / m_MixingTool->ExtraDegreesForExplosion();
    Vector3 place = GetTransform().GetPosition();
    // Measured from the recorded position, not the present one, so the swings don't add up and
    // carry the bowl away.
    place.x = m_InitialBowlPosition.x + excess * SHAKE_AMPLITUDE_MODIFIER * std::sin(total * SHAKE_SPEED_MODIFIER);
    GetTransform().SetPosition(place);
    m_IsShaking = true;
}

void MixingToolController::StopShaking() {
    // The bowl goes back only if it was shaken; otherwise its position is left to whoever set it.
    if (std::exchange(m_IsShaking, false)) GetTransform().SetPosition(m_InitialBowlPosition);
}

void MixingToolController::Explode() {
    m_IsExploding = true;
    m_ReplayabilityResetTimer = m_TimeBetweenFailAndReset;
    // Needed here because the tool sends no MixingEnd after an explosion.
    StopShaking();
    StopMixingSounds();
    if (m_ExplosionSFX) AudioManager::Instance().PlaySFX(m_ExplosionSFX);
    // Without an animation the timer alone decides when the reset comes.
    if (!m_ExplosionAnimation) return;
    m_ExplosionAnimation->GetObject().SetActive(true);
    m_ExplosionAnimation->Play(m_ExplosionAnimationName);
    OnPlayExplosionAnimation();
}

void MixingToolController::OnPlayExplosionAnimation() {
    // Full alpha keeps the splash opaque even if the bowl's tint is translucent.
    const Color tint = m_Bowl->GetAverageTint().WithAlpha(1.0f);
    for (auto* sprite : m_ExplosionAnimation->GetComponentsInChildren<ZuvekAnimationCurveSprite>(Inactive::Included))
        sprite->SetColor(tint);
}

void MixingToolController::OnUpdate() {
    if (!m_IsExploding || PauseManager::Instance().IsPaused()) return;
    // The timer stands still while the animation plays: 2 seconds of animation and a wait of 1
    // make about 3 in all.
    if (m_ExplosionAnimation && m_ExplosionAnimation->IsPlaying()) return;
    if (m_ReplayabilityResetTimer <= 0.0f) {
        ResetMixture();
        // Clears the exploding flag, so this runs once for each explosion.
        Reset();
    }
    m_ReplayabilityResetTimer -= Time::Delta();
}

void MixingToolController::ResetMixture() {
    for (const auto& [volume, isMixed, ratio] : m_InitialVolumes) {
        if (!volume) continue;
        // Before the ratio: a volume still marked as mixed would store the ratio without moving
        // its picture.
        volume->SetMixedVolume(isMixed);
        volume->SetRatio(ratio);
    }
    // Also covers powder that was mixed before this step, whose picture SetRatio leaves alone.
    if (Volume* mixedPowder = m_Mixture->MixedPowderVolume())
        mixedPowder->Level().SetLocalScale(m_InitialMixedPowderLocalScale);
    m_Mixture->Mix(0.0f, 0.0f, 0.0f);
    UpdateFadeAnchorOnTool();
    m_Bowl->GetBowlContentController()->ResetSpecialIngredientsFromPreviousStep();
    for (const std::string& id : m_InitiallyWholeIngredients) // they may have come in any step before
        m_Bowl->ResetMixingIngredient(id);
}

void MixingToolController::Reset() {
    // Observers are told before the tool starts its way in, so their own reset doesn't fall into
    // the new round.
    NotifyObservers(eMixingEvent::Reset);
    m_MixingTool->Reset();
    // Takes the tool off the volume that it was hung on, so that it no longer moves with the
    // level.
    m_MixingTool->GetObject().SetParent(&m_SceneSetup->GetObject(), Keep::World);
    PositionToolToBowlTop();
    EndExplosion();
    if (m_FlashAnimation) m_FlashAnimation->Play();
}

void MixingToolController::EndExplosion() {
    m_IsExploding = false;
    if (!m_ExplosionAnimation) return;
    m_ExplosionAnimation->Stop();
    m_ExplosionAnimation->GetObject().SetActive(false);
}

// --- The tool's way out

void MixingToolController::RemoveToolFromBowl() {
    if (!m_MixingTool || !m_SceneSetup) return;
    // Stopping the explosion here keeps OnUpdate from running that reset.
    EndExplosion(); // its reset would bring the tool back in
    m_MixingTool->EnableAppliance(false);
    m_MixingTool->GetObject().SetParent(nullptr, Keep::World);
    // The offset's x and y lead out from wherever the tool was left; the depth is that of the
    // start anchor.
    const Vector3 target = m_MixingTool->GetTransform().GetPosition() + m_MixingTool->GetMixingOffset();
    MoveTool({target.XY(), m_SceneSetup->m_MixToolStartAnchor->GetPosition().z}, "OnToolRemovedFromBowl");
}

void MixingToolController::OnToolRemovedFromBowl() {
    // Before anybody is told: they go on to hide it, or to destroy it.
    m_MixingTool->SetInsideBowl(false);
    StopRandomSFX();
    // A tool that is already being hidden needs no further notice.
    if (!m_MixingTool->MarkedAsHiding()) NotifyObservers(eMixingEvent::MixingToolRemoved);
}

void MixingToolController::UnloadMixingTool() {
    if (!m_MixingTool) return;
    // Has to end first, because a pending reset would use the tool that is destroyed next.
    EndExplosion();
    DestroyNow(&m_MixingTool->GetObject());
    // From here on MixingRatio gives 0 and the checks for a tool hold.
    m_MixingTool = nullptr;
}

// --- Sounds

void MixingToolController::StopMixingSounds() {
    if (m_MixingSFX) AudioManager::Instance().StopSFX(m_MixingSFX);
    StopRandomSFX();
}

void MixingToolController::PlayRandomSFX() {
    // The flag marks a random sound as under way, so further moves start no second one until the
    // callback clears it.
    if (m_RandomSFX.empty() || std::exchange(m_PlayingRandomSFX, true)) return;
    AudioManager::Instance().PlayRandomSFX(m_RandomSFX, {this, &MixingToolController::PlayNextRandomSFX});
}

void MixingToolController::PlayNextRandomSFX() {
    m_PlayingRandomSFX = false; // the next move goes on; a finger that rests makes no sound
}

// Only if there are any: it stops all effects, also the one with which the tool has just begun.
void MixingToolController::StopRandomSFX() {
    if (std::exchange(m_PlayingRandomSFX, false)) AudioManager::Instance().StopRandomSFX();
}
