/*
 * Switches a booth's friend between two clips and scales its stall while the wobble runs.
 * OnStarted notes the stall's scale and plays everything through once; after that SetChosen and
 * Squash are called from outside.
 */
#include "shell/menu/MenuBooth.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/base/Random.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

void MenuBooth::Describe(Engine::Class<MenuBooth>& type) {
    using Self = MenuBooth;
    type.Field("chosenClip", &Self::m_ChosenClip).Field("otherClip", &Self::m_OtherClip);
    type.Field("friend", &Self::m_Friend).Field("stall", &Self::m_Stall);
}

void MenuBooth::OnStarted() {
    // The wobble multiplies this first scale, not the current one, so the stall doesn't drift in
    // size.
    if (m_Stall) m_StallScale = m_Stall->GetTransform().GetLocalScale();
    if (m_Friend) Rehearse();
}

// The friend shows all faces and begins each clip once, so that no swipe has to prepare anything.
void MenuBooth::Rehearse() {
    const bool isChosen = m_Friend->IsPlaying(m_ChosenClip);
    for (const ZuvekSprite* face : m_Friend->GetComponentsInChildren<ZuvekSprite>(Engine::Inactive::Included)) {
        const bool isShown = face->GetObject().IsActiveSelf();
        face->GetObject().SetActive(true);
        face->GetObject().SetActive(isShown);
    }
    // The present state comes last: a friend who was waving goes to rest, then back to waving.
    for (bool next : {!isChosen, isChosen}) {
        SetChosen(next);
        m_Friend->Sample();
    }
}

void MenuBooth::OnUpdate() {
    if (m_Wobble.IsRunning() && m_Stall)
        m_Stall->GetTransform().SetLocalScale(
            Engine::Vector3::Scale(m_StallScale, m_Wobble.Advance({0.06f, -0.08f, 0.0f})));
}

void MenuBooth::SetChosen(bool isChosen) {
    const std::string& clip = isChosen ? m_ChosenClip : m_OtherClip;
    // A clip that is already playing isn't begun again, so repeated calls with the same value do
    // no harm.
    if (!m_Friend || m_Friend->IsPlaying(clip)) return;
    m_Friend->Play(clip);
    // Friends who do the same don't do it at the same time.
    if (Engine::ClipState* state = isChosen ? nullptr : m_Friend->GetCurrent())
        state->SetTime(Engine::Random::Range(0.0f, state->GetLength()));
}
