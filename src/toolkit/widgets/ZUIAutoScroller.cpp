/*
 * Listens to the buttons below it and, when one is selected too near the edge of the screen, moves
 * the list there by a tween. OnCreated finds the list and signs up, OnElementSelected decides
 * whether to move, FindTargetPosition turns the button's height into a place from 0 to 1, and
 * SetPosition applies each step.
 */
#include "toolkit/widgets/ZUIAutoScroller.h"

#include "engine/animation/FloatTweens.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "toolkit/widgets/ZUIElements.h"
#include "toolkit/widgets/utilities/ScreenUtility.h"

static constexpr int BOTTOM_LEFT_CORNER_INDEX = 0;
static constexpr float SCROLLER_HEIGHT_SCALER = 0.75f;

void ZUIAutoScroller::Describe(Engine::Class<ZUIAutoScroller>& type) {
    type.Field("easeType", &ZUIAutoScroller::m_EaseType).Field("edgePadding", &ZUIAutoScroller::m_EdgePadding);
    type.Field("animationDuration", &ZUIAutoScroller::m_AnimationDuration);
}

void ZUIAutoScroller::OnCreated() {
    // The list must be active to be found, whereas buttons still hidden are signed up too, as no
    // later search picks them up.
    m_Scroller = GetComponentInChildren<ZUIScrollRect>(Engine::Inactive::LeftOut);
    for (IZUIButton* button : GetComponentsInChildren<IZUIButton>(Engine::Inactive::Included))
        button->Selected.Add(this, &ZUIAutoScroller::OnElementSelected);
}

void ZUIAutoScroller::OnElementSelected(IZUIButton& button) {
    const auto* element = dynamic_cast<Engine::Component*>(&button);
    const auto* events = Engine::EventSystem::GetCurrent();
    if (!element || !m_Scroller || (events && events->IsTouched())) return; // it would slip away under the finger
    const Engine::Vector3 position = element->GetTransform().GetPosition();
    if (ScreenUtility::IsPointOnScreen(position, -m_EdgePadding)) return;
    // A scroll still under way is ended first, or two would pull at the same list.
    Engine::FloatTweens::Stop(*this);
    Engine::FloatTweens::Start(*this, m_Scroller->GetNormalizedPosition(Engine::Axis::Vertical),
                               FindTargetPosition(position.y), m_AnimationDuration, m_EaseType,
                               {this, &ZUIAutoScroller::SetPosition});
}

float ZUIAutoScroller::FindTargetPosition(float height) const {
    const Engine::RectTransform& content = *m_Scroller->GetContent();
    const float bottom = content.GetWorldCorners()[BOTTOM_LEFT_CORNER_INDEX].y;
    // With a bottom at -300 and a height of 800 the length is 600: a button at 0 gives 300 / 600 =
    // 0.5, and one at 300 or above gives 1. Content without height gives 0 instead of a division
    // by 0.
    const float length = content.GetSize().y * SCROLLER_HEIGHT_SCALER;
    return length > 0.0f ? Engine::Clamp01((height - bottom) / length) : 0.0f;
}

void ZUIAutoScroller::SetPosition(float position) {
    if (m_Scroller) m_Scroller->SetNormalizedPosition(Engine::Axis::Vertical, position);
}
