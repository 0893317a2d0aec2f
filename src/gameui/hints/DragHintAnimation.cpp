/*
 * Works out the whole picture anew in each frame of a showing from m_AnimTimer and the present
 * places of both ends: the hand's alpha, sprite and place, then the dots. HintAnimation keeps the
 * timer and ends the showing.
 */
#include "gameui/hints/DragHintAnimation.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "graphics/sprites/ZuvekSprite.h"

using namespace Engine;

void DragHintAnimation::Describe(Class<DragHintAnimation>& type) {
    type.Base<HintAnimation>().Field("from", &DragHintAnimation::m_From).Field("to", &DragHintAnimation::m_To);
    type.Field("items", &DragHintAnimation::m_Items).Needed();
    type.Field("hand", &DragHintAnimation::m_Hand).Needed();
    type.Field("dots", &DragHintAnimation::m_Dots).Field("arch", &DragHintAnimation::m_Arch);
    type.Field("upSpriteName", &DragHintAnimation::m_UpSpriteName);
    type.Field("downSpriteName", &DragHintAnimation::m_DownSpriteName);
    type.Field("fadeTime", &DragHintAnimation::m_FadeTime).Field("restTime", &DragHintAnimation::m_RestTime);
}

void DragHintAnimation::SetWay(Transform& from, Transform& to) {
    m_From = &from;
    m_To = &to;
}

void DragHintAnimation::HideItems() {
    if (m_Items) m_Items->SetActive(false);
}

void DragHintAnimation::UpdateAnimation() {
    m_Items->SetActive(m_From && m_To);
    if (m_From && m_To) {
        const float fromEitherEnd = std::min(m_AnimTimer, m_AnimationDuration - m_AnimTimer);
        const float alpha = Clamp01(fromEitherEnd / m_FadeTime);
        // Stands at 0 during the first rest and at 1 during the last. With 2 s and rests of 0.55
        // s, 1 s gives 0.45 / 0.9 = 0.5. The two rests together must be shorter than the showing.
        const float time = Clamp01((m_AnimTimer - m_RestTime) / (m_AnimationDuration - 2.0f * m_RestTime));
        // Eases in and out: 0.25 becomes about 0.16, 0.5 stays 0.5.
        const float share = time * time * (3.0f - 2.0f * time);

        // With the defaults the hand is down from 0.375 s until 0.375 s before the end, within
        // both rests.
        const std::string& look = fromEitherEnd > (m_FadeTime + m_RestTime) / 2.0f ? m_DownSpriteName : m_UpSpriteName;
        if (m_Hand->GetCurrentSprite() != look) m_Hand->SwitchSprite(look);
        m_Hand->ChangeAlpha(alpha);
        Place(*m_Hand, share);
        for (size_t i = 0; i < m_Dots.size(); ++i) {
            // Of ten dots, number 3 lies at 0.3 of the way and appears once the hand has passed
            // it.
            const float itsShare = float(i) / float(m_Dots.size());
            m_Dots[i]->ChangeAlpha(share > itsShare ? alpha : 0.0f);
            Place(*m_Dots[i], itsShare);
        }
    }
    // Comes last because it may end the showing and hide the items; SetActive above would show
    // them again.
    HintAnimation::UpdateAnimation();
}

void DragHintAnimation::Place(ZuvekSprite& sprite, float shareOfWay) const {
    const Vector3 from = m_From->GetPosition(), way = m_To->GetPosition() - from;
    // Zero at both ends and highest halfway: an arch of 0.25 over a width of 200 lifts the middle
    // by 50, whichever way it runs.
    const float lift = m_Arch * std::abs(way.x) * std::sin(shareOfWay * Pi);
    Transform& transform = sprite.GetTransform();
    transform.SetPosition({from.x + way.x * shareOfWay, from.y + way.y * shareOfWay + lift, transform.GetPosition().z});
}
