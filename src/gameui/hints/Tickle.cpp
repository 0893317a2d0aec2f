/*
 * Starts a wobble, a sound and a clip at each tap, and OnUpdate then carries the wobble into the
 * scale of the chosen object.
 */
#include "gameui/hints/Tickle.h"

#include "audio/sound/AudioManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

void Tickle::Describe(Engine::Class<Tickle>& type) {
    type.Field("wobbling", &Tickle::m_Wobbling).Field("amount", &Tickle::m_Amount);
    type.Field("sfx", &Tickle::m_SFX).Field("clip", &Tickle::m_Clip).Field("nextClip", &Tickle::m_NextClip);
}

void Tickle::OnCreated() {
    if (!m_Wobbling) m_Wobbling = &GetObject();
    m_Scale = m_Wobbling->GetTransform().GetLocalScale();
    m_TappableComponent = std::make_unique<TappableComponent>(*this);
    m_TappableComponent->RegisterTouchComponent();
    // The touch is not swallowed, so that whatever lies beneath can still have it.
    m_TappableComponent->GetTouchHandler().SetSwallowsTouches(false);
    m_TappableComponent->GetTouchHandler().SetHandleMultipleTouch(true);
}

void Tickle::OnUpdate() {
    // Scales from the size stored in OnCreated, not the current one, so repeated wobbles don't add
    // up.
    if (m_Wobble.IsRunning() && m_Wobbling)
        m_Wobbling->GetTransform().SetLocalScale(Engine::Vector3::Scale(m_Scale, m_Wobble.Advance(m_Amount)));
}

bool Tickle::OnTapped(const TouchEvent&) {
    m_Wobble.Start();
    if (m_SFX) AudioManager::Instance()->PlaySFX(m_SFX);
    auto* player = GetComponent<Engine::ClipPlayer>();
    // A clip that is still playing is left to finish, though the wobble and the sound begin anew.
    if (!player || m_Clip.empty() || player->IsPlaying(m_Clip)) return true;
    player->Play(m_Clip);
    if (!m_NextClip.empty()) player->PlayQueued(m_NextClip);
    return true;
}
