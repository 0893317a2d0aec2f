/*
 * Slides the preferred size between closed and opened with one tween ratio, 0 for closed and 1 for
 * opened. Open switches the content on, measures it and then starts the tween; Close runs the
 * tween back and switches the content off only when it ends. Whether it is open or closed is read
 * from the preferred height, so whatever writes that height also changes the state.
 */
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"

#include "engine/animation/FloatTweens.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/data/Describe.h"
#include "engine/phone/SystemInfo.h"
#include "toolkit/widgets/ZUIEventSystem.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"

using Engine::FloatTweens;
using Self = ZUIExpandableLayoutElement;

static constexpr float Unset = -1.0f;

void ZUIExpandableLayoutElement::Describe(Engine::Class<Self>& type) {
    type.Base<ZUILayoutElement>().Field("toggleObjects", &Self::m_ToggleObjects);
    type.Field("matchContentWidth", &Self::m_MatchContentWidth)
        .Field("matchContentHeight", &Self::m_MatchContentHeight);
    type.Field("closeEaseType", &Self::m_CloseEaseType).Field("closeDuration", &Self::m_CloseDuration);
    type.Field("openEaseType", &Self::m_OpenEaseType).Field("openDuration", &Self::m_OpenDuration);
    type.Field("closedWidth", &Self::m_ClosedWidth).Field("closedHeight", &Self::m_ClosedHeight);
    type.Field("openedWidth", &Self::m_OpenedWidth).Field("openedHeight", &Self::m_OpenedHeight);
}

void ZUIExpandableLayoutElement::OnCreated() {
    m_CanvasElementEvents = GetComponent<CanvasElementEvents>();
    if (Engine::SystemInfo::GetMemorySize() < RAM_THRESHOLD_FOR_ANIMATIONS) m_OpenDuration = m_CloseDuration = 0.0f;
}

void ZUIExpandableLayoutElement::OnEnabled() {
    ZUILayoutElement::OnEnabled();
    if (m_CanvasElementEvents) m_CanvasElementEvents->LayoutCompleted.Add(this, &Self::OnLayoutCompleted);
}

void ZUIExpandableLayoutElement::OnDisabled() {
    ZUILayoutElement::OnDisabled();
    if (m_CanvasElementEvents) m_CanvasElementEvents->LayoutCompleted.Remove(this, &Self::OnLayoutCompleted);
}

void ZUIExpandableLayoutElement::OnLateUpdate() {
    // The flag is taken and cleared in one step, so several layouts reported before one late
    // update lead to a single call.
    if (std::exchange(m_WasLayoutRebuilt, false) && IsClosed()) OnCloseCompleted();
}

bool ZUIExpandableLayoutElement::IsOpen() const {
    // Compares without tolerance, which works because a ratio of 1 sets exactly the opened height.
    return GetPreferredHeight() > 0.0f && GetPreferredHeight() == m_OpenedHeight;
}

bool ZUIExpandableLayoutElement::IsClosed() const {
    // Open leaves the height unset and then starts from the closed one. Without the flag, a layout
    // reported at that moment would switch the content off again.
    return !m_IsOpening && (GetPreferredHeight() == Unset || GetPreferredHeight() == m_ClosedHeight);
}

void ZUIExpandableLayoutElement::Open() {
    m_IsOpening = true;
    OpenStarted.Raise();
    // Must come before measuring, which leaves out inactive children.
    SetContentActive(true);
    UpdateConstraints();
    // A closing slide left running would write the same size and end by switching the content off.
    FloatTweens::Stop(*this);
    FloatTweens::Start(*this, 0.0f, 1.0f, m_OpenDuration, m_OpenEaseType, {this, &Self::Interpolate},
                       {this, &Self::OnOpenCompleted});
}

void ZUIExpandableLayoutElement::Close() {
    // An opening cut short must not leave this set, or IsClosed would stay false at the closed
    // height.
    m_IsOpening = false;
    FloatTweens::Stop(*this);
    FloatTweens::Start(*this, 1.0f, 0.0f, m_CloseDuration, m_CloseEaseType, {this, &Self::Interpolate},
                       {this, &Self::OnCloseCompleted});
}

void ZUIExpandableLayoutElement::OnOpenCompleted() {
    m_IsOpening = false;
    Opened.Raise();
}

// Also runs from OnLateUpdate while it is closed, so what is done here must bear repeating.
void ZUIExpandableLayoutElement::OnCloseCompleted() {
    SetContentActive(false);
    ZUIEventSystem::SetSelectedObject(nullptr);
    Closed.Raise();
}

void ZUIExpandableLayoutElement::SetContentActive(bool isActive) {
    for (const auto& object : m_ToggleObjects)
        if (object) object->SetActive(isActive);
}

void ZUIExpandableLayoutElement::Interpolate(float ratio) {
    ratio = Engine::Clamp01(ratio);
    SetPreferredHeight(std::lerp(m_ClosedHeight, m_OpenedHeight, ratio)); // exact at both ends
    SetPreferredWidth(std::lerp(m_ClosedWidth, m_OpenedWidth, ratio));
}

void ZUIExpandableLayoutElement::UpdateConstraints() {
    // Read before the height is unset below, which would make the answer false.
    const bool wasOpen = IsOpen();
    SetPreferredHeight(Unset);
    if (m_MatchContentWidth || m_MatchContentHeight) {
        const Engine::Vector2 size = MeasureContent();
        if (m_MatchContentWidth) m_OpenedWidth = size.x;
        if (m_MatchContentHeight) m_OpenedHeight = size.y;
    }
    // Keeps the lengths at 0 or more, so none can equal Unset.
    for (float* length : {&m_ClosedWidth, &m_ClosedHeight, &m_OpenedWidth, &m_OpenedHeight})
        *length = std::max(*length, 0.0f);
    // An open element takes its new size at once: if matched content grows from 300 to 420, the
    // height goes straight to 420. Otherwise the height stays unset until the next slide writes
    // it.
    if (wasOpen) Interpolate(1.0f);
}

Engine::Vector2 ZUIExpandableLayoutElement::MeasureContent() {
    // Brings the layout up to date before its preferred sizes are read. The result is the largest
    // size on each axis, not a sum: heights of 120 and 200 give 200.
    Engine::Layout::Rebuild(GetRect());
    Engine::Vector2 size;
    for (const auto* rect : GetComponentsInChildren<Engine::RectTransform>(Engine::Inactive::LeftOut))
        for (Engine::Axis axis : {Engine::Axis::Horizontal, Engine::Axis::Vertical})
            Along(size, axis) = std::max(Along(size, axis), Engine::Layout::GetPreferred(*rect, axis));
    return size;
}
