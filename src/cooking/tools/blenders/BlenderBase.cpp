/*
 * Runs the blender as a state machine that its kinds drive through OnBlend and OnStopBlend.
 * OnUpdate counts the time blended and goes from BLENDING to BLENDING_ENOUGH and, at the time-out,
 * to FAILED; letting go between the two is a success. After a failure come the explosion, a wait
 * and the flash, if there is one, and then everything is reset and observers hear IDLE. The two
 * times start at zero, so a kind has to call ReadTimes before any blending.
 */
#include "cooking/tools/blenders/BlenderBase.h"

#include "audio/sound/AudioManager.h"
#include "cooking/bowls/Bowl.h"
#include "cooking/tools/ToolSettings.h"
#include "cooking/tools/blenders/IceBlenderContentController.h"
#include "core/loading/RecipeAssetsLoader.h"
#include "core/pause/PauseManager.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Log.h"
#include "engine/base/Probes.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/graphics/renderers/Camera.h"
#include "engine/scene/Transform.h"
#include "gameui/hints/HintAnimation.h"
#include "graphics/colour/ColorExtensions.h"
#include "graphics/effects/Flash.h"
#include "graphics/sprites/ZuvekSprite.h"
#include "recipes/run/BakingUtils.h"
#include "recipes/run/RecipeManager.h"
#include "recipes/run/RecipeStep.h"
#include "shell/cameras/CameraManager.h"

using namespace Engine;
using enum BlenderBase::eState;

namespace {
constexpr std::string_view SoundTag = "Blender";
constexpr float FilterStepsASecond = 30.0f;
constexpr float ExplosionShades = 0.25f;
} // namespace

void BlenderBase::Describe(Class<BlenderBase>& type) {
    type.Base<ApplianceTool>();
    type.Field("blenderAnchor", &BlenderBase::m_BlenderAnchor).Needed();
    type.Field("capAnchor", &BlenderBase::m_CapAnchor).Needed();
    type.Field("blenderCap", &BlenderBase::m_BlenderCap)
        .Field("explosionAnimation", &BlenderBase::m_ExplosionAnimation)
        .Field("explosionAnimationName", &BlenderBase::m_ExplosionAnimationName)
        .Field("explosionSFX", &BlenderBase::m_ExplosionSFX)
        .Field("timeBetweenFailAndReset", &BlenderBase::m_TimeBetweenFailAndReset)
        .Field("flashAnimation", &BlenderBase::m_FlashAnimation)
        .Field("loopSFXBlendStart", &BlenderBase::m_LoopSFXBlendStart)
        .Field("loopSFXBlendLoop", &BlenderBase::m_LoopSFXBlendLoop)
        .Field("loopSFXBlendEnd", &BlenderBase::m_LoopSFXBlendEnd)
        .Field("inactivityHint", &BlenderBase::m_InactivityHint)
        .Field("letGoHint", &BlenderBase::m_LetGoHint);
}

void BlenderBase::OnDestroyed() {
    ApplianceTool::OnDestroyed();
    // The sound manager may be gone before the blender is, so it is asked for only while it
    // exists.
    if (m_LoopSFXBlendLoop && !AudioManager::IsInstanceNull()) AudioManager::Instance().RemoveLoopingSFX(SoundTag);
}

// --- Getting ready

void BlenderBase::OnItemDisplayed() {
    ApplianceTool::OnItemDisplayed();
    Probes::RegisterPhase(this, m_CurrentState, "Idle Blending Enough Success WaitingForReset Failed");
    // The place of rest: Shake swings around it, and Reset returns to it.
    m_InitialPosition = GetTransform().GetPosition();
    NotifyObservers(m_CurrentState);
}

void BlenderBase::EnableAppliance(bool isEnabled) {
    ApplianceTool::EnableAppliance(isEnabled);
    m_IsSwitchedOn = isEnabled;
    FindJar();
    if (!isEnabled) {
        StopInactivityHint();
        StopLetGoHint();
        StopSound();
        return;
    }
    // Being virtual, this is also where a kind reads its times.
    Reset();
    ResetInactivityHint();
    if (auto* ice = dynamic_cast<IceBlenderContentController*>(m_BlenderController.Get())) {
        ice->Init();
        UseIceExplosion();
    }
}

void BlenderBase::FindJar() {
    const RecipeStep* step = RecipeManager::Instance().GetCurrentRecipeStep();
    const std::string id = step ? step->RecipeStepBowl("") : "";
    // Without an ID the jar found earlier stays in use. An ID that finds no bowl makes the
    // controller null, and the steps that need one are then skipped.
    if (id.empty()) {
        Log::Error("Bowl ID is invalid.");
        return;
    }
    const auto* jar = RecipeManager::Instance().GetRecipeItem<Bowl>(id, BakingEnums::eComponentTypes::BOWL);
    m_BlenderController = jar ? jar->GetComponent<BlenderContentController>() : nullptr;
}

// Puts the ice clip where the usual one was, with the same parent, local position and scale. If
// there is no usual clip, or the ice one can't be loaded, nothing changes. The usual object is
// read until the last, so it is destroyed only after the copying.
void BlenderBase::UseIceExplosion() {
    auto* ice = m_ExplosionAnimation ? RecipeAssetsLoader::LoadAssetItem<ClipPlayer>("IceFailState", "Slush") : nullptr;
    if (!ice) return;
    SceneObject& usual = m_ExplosionAnimation->GetObject();
    ice->GetObject().SetActive(false);
    ice->GetObject().SetParent(usual.GetParent(), Keep::Nothing);
    ice->GetTransform().SetLocalPosition(usual.GetTransform().GetLocalPosition());
    ice->GetTransform().SetLocalScale(usual.GetTransform().GetLocalScale());
    Destroy(&usual);
    m_ExplosionAnimation = ice;
}

void BlenderBase::Reset() {
    ApplianceTool::Reset();
    m_CurrentState = IDLE;
    m_BlendingSpeed = m_BlendTimer = 0.0f;
    // Shaking may have left it off centre. The place of rest is known only from OnItemDisplayed
    // on, so until then the position is left alone.
    if (ItemState() == eItemState::DISPLAYED) GetTransform().SetPosition(m_InitialPosition);
    if (!m_ExplosionAnimation) return;
    m_ExplosionAnimation->Stop();
    m_ExplosionAnimation->GetObject().SetActive(false);
}

// Keeps the time-out above the duration, as Shake divides by their difference. Say the defaults
// are 3 and 8, and only a duration of 10 is configured: 8 isn't above 10, but comes back as the
// fallback, so the last line returns the duration to 3. This needs defaults that are themselves in
// order.
void BlenderBase::ReadTimes(const std::string& kind, float defaultDuration, float defaultTimeOut) {
    m_BlendDuration = ToolSettings::ReadAbove(kind + "Duration", defaultDuration);
    m_BlendTimeOut = ToolSettings::ReadAbove(kind + "TimeOut", defaultTimeOut, m_BlendDuration);
    if (m_BlendTimeOut <= m_BlendDuration) m_BlendDuration = defaultDuration;
}

// --- Blending

void BlenderBase::OnBlend() {
    if (!IsWaitingForPlayer()) return; // a finger may have stayed on it through the explosion
    m_CurrentState = BLENDING;
    StopInactivityHint();
    // The flag lets the loop start once until StopSound clears it. Without a loop clip it stays
    // false, and StopSound then has nothing to stop.
    if (!m_LoopSFXBlendLoop || std::exchange(m_LoopSFXStarted, true)) return;
    AudioManager& audio = AudioManager::Instance();
    if (audio.IsLoopingSFXPlaying(SoundTag)) audio.RemoveLoopingSFX(SoundTag); // it is still running down
    audio.PlayLoopingSFX(SoundTag, m_LoopSFXBlendStart, m_LoopSFXBlendLoop, m_LoopSFXBlendEnd, 1.0f, false);
}

void BlenderBase::OnBlendEnough() {
    m_CurrentState = BLENDING_ENOUGH;
    if (m_LetGoHint) m_LetGoHint->StartAnimation();
}

void BlenderBase::OnStopBlend() {
    StopSound();
    StopLetGoHint();
    if (m_CurrentState == BLENDING_ENOUGH) {
        OnBlendSuccess();
    } else if (m_CurrentState == BLENDING) {
        // The timer is kept, so goes add up: with a duration of 3, one second now and two later
        // are enough.
        m_CurrentState = IDLE;
        ResetInactivityHint();
    }
}

void BlenderBase::StopSound() {
    if (std::exchange(m_LoopSFXStarted, false)) AudioManager::Instance().StopLoopingSFX(SoundTag, false);
}

void BlenderBase::OnUpdate() {
    if (PauseManager::Instance().IsPaused()) return;
    if (IsBlending())
        m_BlendTimer += Time::Delta();
    else
        ApproachSpeed(0.0f, DECCERATING_LOW_PASS_FILTER_FACTOR);
    // These checks follow one another within a frame, so a long one can pass through several
    // states: with times of 3 and 8, a timer that jumps from 2 to 9 is enough and then fails at
    // once.
    if (m_CurrentState == BLENDING && m_BlendTimer >= m_BlendDuration) OnBlendEnough();
    if (m_CurrentState == BLENDING_ENOUGH) m_BlendTimer < m_BlendTimeOut ? Shake() : OnBlendFailed();
    if (m_CurrentState == FAILED && !(m_ExplosionAnimation && m_ExplosionAnimation->IsPlaying())) OnExplosionEnded();
    // After letting go the speed only creeps towards zero, so the content keeps moving for a
    // while.
    if (m_BlendingSpeed > 0.0f && m_BlenderController)
        m_BlenderController->UpdateBlendingAnimation(m_BlendingSpeed, m_BlendTimer, m_BlendDuration);
    // A timer at zero isn't running, so the reset comes once, on the frame in which it runs out.
    if (m_ResetTimer > 0.0f && (m_ResetTimer -= Time::Delta()) <= 0.0f) BlenderReset();
}

void BlenderBase::ApproachSpeed(float speed, float factor) {
    // The power makes the result independent of the frame rate. With a factor of 0.025, one frame
    // of a thirtieth of a second covers 2.5% of the way, and so do two frames of a sixtieth
    // together; a whole second covers about 53%.
    m_BlendingSpeed = Lerp(m_BlendingSpeed, speed, 1.0f - std::pow(1.0f - factor, Time::Delta() * FilterStepsASecond));
}

// The swing widens from nothing at the duration to its full reach at the time-out: with times of 3
// and 8, a timer of 5.5 is half way and gives 2.5 of the 5 units. Each position is worked out from
// the place of rest, so the swings don't add up to a drift.
void BlenderBase::Shake() {
    const float reach =
        (m_BlendTimer - m_BlendDuration) / (m_BlendTimeOut - m_BlendDuration) * SHAKE_AMPLITUDE_MODIFIER;
    GetTransform().SetPosition(m_InitialPosition +
                               Vector3(reach * std::sin(m_BlendTimer * SHAKE_SPEED_MODIFIER), 0, 0));
}

void BlenderBase::OnBlendSuccess() {
    StopInactivityHint();
    // OnBlend accepts only IDLE, so pressing again does nothing until a reset.
    m_CurrentState = SUCCESS;
    NotifyObservers(SUCCESS);
}

// --- Too much

void BlenderBase::OnBlendFailed() {
    m_CurrentState = FAILED; // a control that is switched off lets go, which must not count as stopping in time
    EnableAppliance(false);
    Reset();
    // Reset has just made it IDLE, and OnUpdate needs FAILED to notice the end of the explosion.
    // Reset also stops and hides the clip, so the clip must be played after it.
    m_CurrentState = FAILED;
    PlayBlendingExplosionAnimation();
    PopCap();
    if (m_BlenderController) {
        m_BlenderController->PlayEndBlenderAnimation();
        m_BlenderController->StopAnimatedLayers();
    }
    if (m_ExplosionSFX) AudioManager::Instance().PlaySFX(m_ExplosionSFX);
    NotifyObservers(FAILED);
}

void BlenderBase::PlayBlendingExplosionAnimation() {
    if (!m_ExplosionAnimation) return;
    m_ExplosionAnimation->GetObject().SetActive(true);
    if (m_BlenderController && m_BlenderController->ForceExplosionColor())
        SetForcedExplosionColor(m_BlenderController->ExplosionColor());
    m_ExplosionAnimation->Play(m_ExplosionAnimationName);
}

void BlenderBase::SetForcedExplosionColor(Color color) {
    for (ZuvekSprite* piece : m_ExplosionAnimation->GetComponentsInChildren<ZuvekSprite>(Inactive::Included)) {
        // Each piece draws its own shade: 0.1 darkens the colour by 0.1, and -0.1 lightens it by
        // as much.
        const float shade = Random::Range(-ExplosionShades, ExplosionShades);
        piece->SetColor(shade >= 0.0f ? ColorExtensions::Darken(color, shade)
                                      : ColorExtensions::Lighten(color, -shade));
    }
}

// Out through the top of the screen.
void BlenderBase::PopCap() {
    if (!m_BlenderCap) return;
    const Camera& camera = *CameraManager::Instance().MainCamera();
    Vector3 target = m_BlenderCap->GetTransform().GetPosition();
    // The camera's height plus its orthographic size is the top edge of the view, and the cap goes
    // two of its height extents beyond: with a camera at 0, a size of 10 and an extent of 1, it
    // flies to 12.
    target.y = camera.GetTransform().GetPosition().y + camera.GetOrthographicSize() +
               2.0f * BakingUtils::GetHeightExtent(*m_BlenderCap);
    auto& flight =
        InterpolationAnimation::InterpolateObject(*m_BlenderCap, target, {}, {1, 1, 1}, BLENDER_CAP_POP_DURATION,
                                                  InterpolationAnimation::EaseInOutType::Linear, {});
    // The target is a world position, so the flight mustn't take it as relative to the cap's
    // parent.
    flight.SetLocal(false);
    flight.StartAnimation();
}

void BlenderBase::OnExplosionEnded() {
    m_CurrentState = WAITING_FOR_RESET;
    m_ResetTimer = m_TimeBetweenFailAndReset;
    // A wait of zero has to be ended here, since OnUpdate counts down only a timer above zero.
    if (m_ResetTimer <= 0.0f) BlenderReset();
}

void BlenderBase::BlenderReset() {
    if (m_FlashAnimation)
        m_FlashAnimation->Play({this, &BlenderBase::OnBlendingSequenceComplete});
    else
        OnBlendingSequenceComplete();
}

// Behind the flash the mess is gone, and the jar is filled again.
void BlenderBase::OnBlendingSequenceComplete() {
    // This doesn't switch the blender on again after OnBlendFailed has switched it off: OnBlend is
    // refused until EnableAppliance(true) is called.
    Reset();
    if (m_BlenderController) m_BlenderController->ResetBlendingStep();
    NotifyObservers(IDLE);
}

void BlenderBase::ResetInactivityHint() {
    if (m_InactivityHint) m_InactivityHint->Reset();
}

void BlenderBase::StopLetGoHint() {
    if (m_LetGoHint) m_LetGoHint->StopAnimation();
}

void BlenderBase::StopInactivityHint() {
    if (m_InactivityHint) m_InactivityHint->StopAnimation();
}
