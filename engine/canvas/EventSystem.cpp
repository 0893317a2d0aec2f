/*
 * Turns touches, wheel and keys into handler calls on scene objects. Take follows each finger with
 * a Pointer of its own from Press through Move to Lift, while TakeKeys steers the one selected
 * object. The receiver of a finger's event is looked for from the hit graphic upwards, and Send
 * delivers the call. Handlers may cancel fingers, change the selection or destroy objects in the
 * midst of a call, which is why lists are copied or emptied first and state is checked again
 * afterwards.
 */
#include "engine/canvas/EventSystem.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Time.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/Selectable.h"
#include "engine/data/Describe.h"
#include "engine/input/Input.h"

#include <algorithm>

namespace Engine {

namespace {
Static<std::vector<Ref<EventSystem>>> s_SwitchedOn;
Static<bool> s_IsResting;
Static<bool> s_AreKeysInUse;

constexpr Key ArrowKeys[] = {Key::Up, Key::Down, Key::Left, Key::Right}; // by direction
constexpr double RepeatDelay = 0.45, RepeatInterval = 0.12;

void Reveal(const SceneObject& object) {
    auto* list = object.GetComponentInParents<ScrollView>(Inactive::LeftOut);
    if (const RectTransform* rect = RectTransform::Of(object); list && rect) list->Reveal(*rect);
}
} // namespace

void EventSystem::Describe(Class<EventSystem>& type) {
    type.Field("firstSelected", &EventSystem::m_FirstSelected);
    type.Field("dragThreshold", &EventSystem::m_DragThreshold);
}

EventSystem* EventSystem::GetCurrent() {
    return s_SwitchedOn->empty() ? nullptr : s_SwitchedOn->back().Get();
}

void EventSystem::SetHandlingInput(bool isHandling) {
    *s_IsResting = !isHandling;
    if (EventSystem* current = GetCurrent(); current && !isHandling) current->CancelAll();
}

bool EventSystem::IsHandlingInput() {
    return !*s_IsResting;
}

void EventSystem::OnEnabled() {
    if (EventSystem* last = GetCurrent()) last->CancelAll(); // it won't see how its fingers go up
    s_SwitchedOn->push_back(this);
    // Leaves the first selection to the next Take.
    m_IsFresh = true;
}

void EventSystem::OnDisabled() {
    CancelAll();
    SetSelected(nullptr);
    // Entries whose system no longer exists are dropped along with this one.
    std::erase_if(*s_SwitchedOn, [this](const Ref<EventSystem>& one) { return !one || one == this; });
}

void EventSystem::LogFailure(const Component& component) {
    Log::CurrentException(
        Text::Format("{0} of '{1}', canvas event", component.GetClass().GetName(), component.GetObject().GetPath()));
}

// Gives the nearest object, starting with the given one, that has an active component of the
// handler's type. A finger on a label inside a button thus finds the button.
template <class Handler>
SceneObject* EventSystem::FindHandler(SceneObject* from) {
    for (SceneObject* object = from; object; object = object->GetParent())
        for (const auto& component : object->GetAllComponents())
            if (component->IsActiveAndEnabled() && dynamic_cast<Handler*>(component.get())) return object;
    return nullptr;
}

// A handler may call this again while it is being told. The inner call then only records its wish
// in m_Wanted, and the outer loop carries it out. If B asks for C while A gives way to B, the next
// round deselects B and selects C. After eight rounds the loop gives up, so that two handlers with
// opposite wishes can't hang the frame.
void EventSystem::SetSelected(SceneObject* object) {
    m_Wanted = object;
    if (object) m_LastSelected = object;
    if (m_IsSelecting) return; // one of those that are being told has another wish: it follows below
    m_IsSelecting = true;
    for (int rounds = 0; m_Selected != m_Wanted && rounds < 8; ++rounds) { // two may fight over it
        Ref<SceneObject> last = std::exchange(m_Selected, m_Wanted);
        if (last) Send(last.Get(), &SelectHandler::OnDeselected);
        if (m_Selected) Send(m_Selected.Get(), &SelectHandler::OnSelected);
    }
    m_IsSelecting = false;
}

// --- Wheel and keys

void EventSystem::TakeWheel() {
    if (Input::GetWheel() == Vector2()) return;
    if (const Graphic* hit = Canvas::FindHit(Input::GetMousePosition()))
        Send(FindHandler<WheelHandler>(&hit->GetObject()), &WheelHandler::OnWheelTurned, Input::GetWheel());
}

void EventSystem::TakeKeys() {
    if (!Input::GetTypedText().empty()) Send(GetSelected(), &TypingHandler::OnTyped, Input::GetTypedText());
    const std::optional<Direction> direction = FindPressedDirection();
    if (!direction && !Input::WentDown(Key::Enter)) return;
    // Read before the flag is set, since the first arrow key only brings the focus mark back and
    // must not move the selection. Enter submits even then.
    const bool wasSeen = AreKeysInUse();
    SetKeysInUse(true);
    // With nothing usable selected, the key is spent on finding something to select.
    if (!m_Selected || !m_Selected->IsActive())
        SelectSomething();
    else if (!direction)
        Send(GetSelected(), &SubmitHandler::OnSubmitted);
    else if (wasSeen)
        Send(GetSelected(), &MoveHandler::OnMoved, *direction);
    if (direction && m_Selected) Reveal(*m_Selected);
}

// Gives a direction on the frame its key goes down and again while it is held. A key pressed at
// 10.0 s counts at once, then from 10.45 s on, then about every 0.12 s.
std::optional<Direction> EventSystem::FindPressedDirection() {
    for (int i = 0; i < 4; ++i) {
        if (!Input::WentDown(ArrowKeys[i])) continue;
        m_NextRepeat = Time::Real() + RepeatDelay;
        return m_HeldDirection = Direction(i);
    }
    // Only the key pressed last repeats; letting go of it ends the repeating even if another arrow
    // is still held.
    if (m_HeldDirection && !Input::IsHeld(ArrowKeys[int(*m_HeldDirection)])) m_HeldDirection.reset();
    if (!m_HeldDirection || Time::Real() < m_NextRepeat) return std::nullopt;
    // Counted from now and not from the time that was due, so a long frame yields one step and not
    // a burst.
    m_NextRepeat = Time::Real() + RepeatInterval;
    return m_HeldDirection;
}

std::vector<Selectable*> EventSystem::FindReachable(const SceneObject& object) {
    const SceneObject* top = &object;
    while (top->GetParent())
        top = top->GetParent();
    std::vector<Selectable*> all = top->GetComponentsInChildren<Selectable>(Inactive::LeftOut);
    std::erase_if(all, [](const Selectable* one) { return !one->CanBeReached(); });
    return all;
}

// Tries the last selected object, then the first selected one, and takes either only if it can be
// reached now. Otherwise the first reachable one in the hierarchy is selected.
void EventSystem::SelectSomething() {
    const std::vector<Selectable*> reachable = FindReachable(GetObject());
    for (const SceneObject* wanted : {m_LastSelected.Get(), m_FirstSelected.Get()})
        for (const Selectable* one : reachable)
            if (&one->GetObject() == wanted) return SetSelected(&one->GetObject());
    if (!reachable.empty()) SetSelected(&reachable.front()->GetObject());
}

bool EventSystem::AreKeysInUse() {
    return *s_AreKeysInUse;
}

void EventSystem::SetKeysInUse(bool areInUse) {
    *s_AreKeysInUse = areInUse;
    // The mark depends on the flag, so it is updated after the flag has changed.
    if (auto* selected = m_Selected ? m_Selected->GetComponent<Selectable>() : nullptr) selected->UpdateFocusMark();
}

// --- Fingers

void EventSystem::Take(const std::vector<Touch>& touches) {
    // The mark of freshness is used up even if something is selected already, so clearing the
    // selection later doesn't bring the first one back.
    if (std::exchange(m_IsFresh, false) && !m_Selected && m_FirstSelected) SetSelected(m_FirstSelected.Get());
    // The conditions are checked before each touch, because the handlers of the one before may
    // have switched systems or turned input off.
    for (size_t i = 0; i < touches.size() && GetCurrent() == this && IsHandlingInput(); ++i) {
        const Touch touch = touches[i];
        if (touch.phase == TouchPhase::Began) {
            Press(touch);
            continue;
        }
        auto found = Find(touch.fingerId);
        if (found == m_Pointers.end()) continue; // it came down before this system was switched on
        // A shared copy keeps the pointer alive if a handler leads to CancelAll, which empties the
        // list.
        const std::shared_ptr<Pointer> pointer = *found;
        Move(*pointer, touch);
        if (pointer->isGone || (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Canceled)) continue;
        // Taken out before the last events, so that a CancelAll from one of them can't lift the
        // same finger twice.
        std::erase(m_Pointers, pointer);
        Lift(*pointer, touch.phase == TouchPhase::Canceled);
    }
}

EventSystem::PointerList::iterator EventSystem::Find(int fingerId) {
    return std::find_if(m_Pointers.begin(), m_Pointers.end(),
                        [=](const auto& pointer) { return pointer->event.fingerId == fingerId; });
}

// Empties the list before any handler runs. The flag isGone tells a Press or Move that is still
// under way for the same finger to stop.
void EventSystem::CancelAll() {
    const PointerList pointers = std::move(m_Pointers);
    m_Pointers.clear();
    for (const auto& pointer : pointers) {
        pointer->isGone = true;
        Lift(*pointer, true);
    }
}

void EventSystem::Enter(Pointer& pointer, SceneObject* target) {
    // A target that was destroyed reads as null. If objects above it are still entered, the work
    // goes on, so that they hear of the exit.
    if (pointer.event.target == target && (target || pointer.entered.empty())) return;
    pointer.event.target = target;
    const auto before = std::move(pointer.entered);
    pointer.entered.clear();
    for (SceneObject* object = target; object; object = object->GetParent())
        pointer.entered.push_back(object);
    // The loops run over copies, since a handler may cancel the finger and so change
    // pointer.entered.
    const auto now = pointer.entered;
    auto isIn = [](const auto& list, const Ref<SceneObject>& object) {
        return std::find(list.begin(), list.end(), object) != list.end();
    };
    // Only the difference is told: from button A to button B in one panel, A hears the exit and B
    // the enter, while the panel hears neither.
    for (const auto& object : before)
        if (object && !isIn(now, object)) Send(object.Get(), &HoverHandler::OnPointerExit, pointer.event);
    for (const auto& object : now) {
        if (pointer.event.target != target) return; // gone, or canceled meanwhile
        if (object && !isIn(before, object)) Send(object.Get(), &HoverHandler::OnPointerEnter, pointer.event);
    }
}

void EventSystem::Press(const Touch& touch) {
    SetKeysInUse(false);
    const auto pointer = std::make_shared<Pointer>();
    m_Pointers.push_back(pointer);
    pointer->event.fingerId = touch.fingerId;
    pointer->event.position = pointer->event.pressPosition = touch.position;
    const Graphic* hit = Canvas::FindHit(touch.position);
    Enter(*pointer, hit ? &hit->GetObject() : nullptr);
    if (pointer->isGone) return;

    // Read back from the event and not taken from the hit, as an enter handler may have destroyed
    // the object.
    SceneObject* target = pointer->event.target.Get();
    // A press on the selected object, or on a child that leads up to it, keeps the selection; a
    // press elsewhere clears it.
    if (m_Selected && FindHandler<SelectHandler>(target) != m_Selected.Get()) SetSelected(nullptr);
    pointer->clicked = FindHandler<ClickHandler>(target);
    pointer->dragged = FindHandler<DragHandler>(target);
    pointer->pressed = FindHandler<PressHandler>(target);
    if (pointer->pressed) Send(pointer->pressed.Get(), &PressHandler::OnPointerDown, pointer->event);
}

void EventSystem::Move(Pointer& pointer, const Touch& touch) {
    PointerEvent& event = pointer.event;
    event.movement = touch.position - event.position;
    event.position = touch.position;
    if (touch.phase == TouchPhase::Canceled) return;
    const Graphic* hit = Canvas::FindHit(touch.position);
    Enter(pointer, hit ? &hit->GetObject() : nullptr);
    if (pointer.isGone || event.movement == Vector2() || !pointer.dragged) return;

    if (!event.isDragging) {
        // Measured from where the finger came down, so slow movement adds up. With a threshold of
        // 10, a press at (100, 100) doesn't drag at (106, 100) but does at (110, 100). Once begun,
        // a drag goes on even if the finger returns.
        if (Distance(event.position, event.pressPosition) < float(m_DragThreshold)) return;
        event.isDragging = true;
        Send(pointer.dragged.Get(), &DragHandler::OnDragBegan, event);
    }
    // When another object takes the drag, such as a scroll view around a button, the pressed one
    // is released early and loses its click. An object that handles both keeps them.
    if (pointer.pressed != pointer.dragged) {
        const Ref<SceneObject> pressed = std::exchange(pointer.pressed, nullptr);
        pointer.clicked = nullptr;
        if (pressed) Send(pressed.Get(), &PressHandler::OnPointerUp, event);
    }
    if (!pointer.isGone && pointer.dragged) Send(pointer.dragged.Get(), &DragHandler::OnDragged, event);
}

// The order is up, click, end of drag, exit. The cancel flag is set first, so that all of these
// handlers can read it.
void EventSystem::Lift(Pointer& pointer, bool isCanceled) {
    PointerEvent& event = pointer.event;
    event.isCanceled = isCanceled;
    if (pointer.pressed) Send(pointer.pressed.Get(), &PressHandler::OnPointerUp, event);
    // A click needs the finger to be still over the object it was pressed on, or over a child that
    // leads up to it.
    if (!isCanceled && pointer.clicked && FindHandler<ClickHandler>(event.target.Get()) == pointer.clicked.Get())
        Send(pointer.clicked.Get(), &ClickHandler::OnPointerClick, event);
    if (std::exchange(event.isDragging, false) && pointer.dragged)
        Send(pointer.dragged.Get(), &DragHandler::OnDragEnded, event);
    Enter(pointer, nullptr);
}

} // namespace Engine
