/*
 * Moves the talking friend between a shown and a hidden anchor and keeps the wanted clip playing
 * on him. Display and Hide start a slide, OnLateUpdate carries it on, and StopSliding ends it by
 * calling DisplayEnded or HideEnded, which raise the events that VOController listens to.
 * PlayAnimation sets the wanted clip and raises m_OnTransitionEnded, on which the controller
 * starts the voice. The events come without an asset too: a slide then ends at once, and nobody
 * waits in vain.
 */
#include "audio/voice/VOAnimation.h"

#include "audio/voice/IRepeatableVOs.h"
#include "core/pause/PauseManager.h"
#include "core/singletons/CoreServices.h"
#include "core/timing/InterpolationAnimation.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Transform.h"
#include "gameui/buttons/UIButton.h"

using namespace Engine;

void VOAnimation::Describe(Class<VOAnimation>& type) {
    type.Base<SubjectObserver>()
        .Field("displayedAnchor", &VOAnimation::m_DisplayedAnchor)
        .Needed()
        .Field("hiddenAnchor", &VOAnimation::m_HiddenAnchor)
        .Needed()
        .Field("assetAnimationTemplate", &VOAnimation::m_AssetAnimationTemplate)
        .Field("assetAnimationOffset", &VOAnimation::m_AssetAnimationOffset)
        .Field("layerMaskName", &VOAnimation::m_LayerMaskName)
        .Field("isPausable", &VOAnimation::m_IsPausable)
        .Field("repeatButton", &VOAnimation::m_RepeatButton);
}

void VOAnimation::OnCreated() {
    if (m_AssetAnimationTemplate) {
        SceneObject& asset = m_AssetAnimationTemplate->Make(&GetObject());
        asset.GetTransform().SetLocalPosition(m_AssetAnimationOffset);
        m_AssetAnimation = asset.GetComponent<ClipPlayer>();
        if (m_RepeatButton) m_RepeatButton->GetObject().SetParent(&asset, Keep::Local); // it comes and goes with him
    }
    GetObject().SetLayerWithChildren(Layers::Find(m_LayerMaskName));
    // m_ToAnimationName is still empty here, so this really does start the idle clip.
    StopAnimation();
    if (m_RepeatButton) m_RepeatButton->RegisterObserver(*this);
}

void VOAnimation::OnUpdate() {
    if (m_IsPausable && PauseManager::Instance().IsPaused()) return;
    if (m_CurrentAssetAnimationName.empty() || !m_AssetAnimation) return;
    // A clip that no longer plays, though it was set to loop, is started again; this raises
    // m_OnTransitionEnded once more.
    if (!m_AssetAnimation->IsPlaying(m_CurrentAssetAnimationName)) PlayTransitionAnimation(m_ToAnimationName);
}

// The anchors move when the screen changes its shape, and with the cameras, also while he slides.
void VOAnimation::OnLateUpdate() {
    if (!m_Anchor || !m_AssetAnimation) return;
    Vector3 place = m_Anchor->GetPosition();
    if (m_OnSlideEnded) {
        if (!PauseManager::Instance().IsPaused()) m_SlideTime += Time::Delta();
        // The start stays fixed while the target is read anew each frame, so he still arrives at
        // an anchor that has moved.
        place = Lerp(m_SlideStart, place,
                     InterpolationAnimation::GetInterpolationRatio(0.0f, DISPLAY_AND_HIDE_DURATION, m_SlideTime,
                                                                   InterpolationAnimation::EaseInOutType::Quad));
    }
    m_AssetAnimation->GetTransform().SetPosition(place);
    // After a slide the time stays at 0.6 or above, but m_OnSlideEnded is null by then and
    // StopSliding does nothing.
    if (m_SlideTime >= DISPLAY_AND_HIDE_DURATION) StopSliding();
}

void VOAnimation::PlayAnimation(std::string_view animationName) {
    m_ToAnimationName = animationName.empty() ? GetDefaultAnimationName() : std::string(animationName);
    PlayTransitionAnimation(m_ToAnimationName);
}

void VOAnimation::StopAnimation() {
    // He is idle already or on his way to it: the clip isn't restarted and m_OnTransitionEnded
    // isn't raised.
    if (m_ToAnimationName == GetIdleAnimationName()) return;
    m_ToAnimationName = GetIdleAnimationName();
    PlayTransitionAnimation(m_ToAnimationName);
}

void VOAnimation::PlayTransitionAnimation(const std::string& toAnimationName) {
    // Set before the event, so that IsTransiting is already false for whoever is told.
    m_CurrentAnimationName = toAnimationName;
    PlayAssetAnimation(toAnimationName, true);
    m_OnTransitionEnded.Raise();
}

void VOAnimation::PlayAssetAnimation(const std::string& animationName, bool loop) {
    if (!m_AssetAnimation) return;
    m_CurrentAssetAnimationName = animationName;
    if (ClipState* clip = m_AssetAnimation->GetState(animationName)) {
        clip->SetLooping(loop);
        m_AssetAnimation->Play(animationName);
    }
}

// --- The repeat button

void VOAnimation::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (m_RepeatButton && m_RepeatButton->IsFired(subject, args)) OnRepeatButtonClicked();
}

void VOAnimation::PlayRepeatableVO() {
    VOController& director = VOController::Instance();
    const auto* recipe = CoreServices::Get<IRepeatableVOs>();
    if (!recipe || director.IsVOPlaying() || !director.CanPlayVO()) return;
    // The first line starts at once. Those of later groups wait only if they are queued; a forced
    // one would cut off the line before it.
    for (const auto& group : recipe->GetRepeatableVOs())
        if (!group.empty()) director.PlayRandomVO(group);
}

// --- Sliding in and out

void VOAnimation::StopSliding() {
    // Emptied before the call, so that each end is told once and the method called may start a new
    // slide.
    if (const OnSlideEnded ended = std::exchange(m_OnSlideEnded, nullptr)) (this->*ended)();
}

void VOAnimation::SlideTo(Transform& anchor, OnSlideEnded ended) {
    m_Anchor = &anchor;
    m_OnSlideEnded = ended;
    m_SlideStart = m_AssetAnimation->GetTransform().GetPosition();
    m_SlideTime = 0.0f;
}

void VOAnimation::Display() {
    // A slide out that still runs is ended first. HideEnded switches the asset off, so this must
    // come before SetActive(true).
    StopSliding();
    if (m_RepeatButton) m_RepeatButton->SetButtonEnabled(false);
    if (!m_AssetAnimation) {
        DisplayEnded();
        return;
    }
    m_AssetAnimation->GetObject().SetActive(true);
    SlideTo(*m_DisplayedAnchor, &VOAnimation::DisplayEnded);
}

void VOAnimation::Hide(bool useTransition) {
    OnLateUpdate(); // the cameras may have gone back in this very frame
    // This may end a slide in and raise m_OnDisplayingEnded; VOController takes its handler off
    // before it calls Hide.
    StopSliding();
    StopAnimation();
    if (!m_AssetAnimation) {
        HideEnded();
    } else if (useTransition) {
        SlideTo(*m_HiddenAnchor, &VOAnimation::HideEnded);
    } else {
        m_AssetAnimation->GetTransform().SetPosition(m_HiddenAnchor->GetPosition());
        HideEnded();
    }
}

void VOAnimation::DisplayEnded() {
    m_Anchor = m_DisplayedAnchor;
    m_OnDisplayingEnded.Raise();
    if (m_RepeatButton) m_RepeatButton->SetButtonEnabled(true);
}

void VOAnimation::HideEnded() {
    m_Anchor = m_HiddenAnchor;
    m_CurrentAnimationName = m_ToAnimationName;
    PlayAssetAnimation(m_ToAnimationName, true);
    if (m_AssetAnimation) m_AssetAnimation->GetObject().SetActive(false);
    m_OnHidingEnded.Raise();
}
