#pragma once
// Turns fingers, wheel and keys into the events of a canvas and knows what is selected. Owned by its scene object.
// Each screen may bring its own; of those that are switched on, the latest is the current one and gets all fingers.

#include "engine/canvas/PointerEvent.h"
#include "engine/input/Touch.h"
#include "engine/scene/SceneObject.h"

#include <memory>
#include <optional>
#include <vector>

namespace Engine {

template <class T>
class Class;

class Selectable;

class EventSystem : public Component {
public:
    static void Describe(Class<EventSystem>& type);
    // None while all are switched off.
    static EventSystem* GetCurrent();
    // Off, no canvas hears fingers or keys, and presses that have begun end without a click.
    static void SetHandlingInput(bool isHandling);
    static bool IsHandlingInput();

    SceneObject* GetSelected() const { return m_Selected.Get(); }
    // None clears the selection. The old one is told first.
    void SetSelected(SceneObject* object);
    // Selected when the system is switched on with nothing selected.
    SceneObject* GetFirstSelected() const { return m_FirstSelected.Get(); }
    void SetFirstSelected(SceneObject* object) { m_FirstSelected = object; }

    // From the first arrow key to the next finger. That key only shows what is selected, or selects something.
    static bool AreKeysInUse();
    // All that keys can select on the screen of this object, in the order of the hierarchy.
    static std::vector<Selectable*> FindReachable(const SceneObject& object);
    bool IsTouched() const { return !m_Pointers.empty(); }

    // How far a finger moves before it drags.
    int GetDragThreshold() const { return m_DragThreshold; }
    void SetDragThreshold(int pixels) { m_DragThreshold = pixels; }

    // Calls a handler's method on every component of the object that is one, as if the player had done it.
    // False if there is none.
    template <class Handler, class... Arguments>
    static bool Send(SceneObject* object, void (Handler::*notice)(Arguments...),
                     std::type_identity_t<Arguments>... arguments) {
        bool isHeard = false;
        Ref<SceneObject> reference = object; // it may destroy itself
        for (size_t i = 0; reference && i < object->GetAllComponents().size(); ++i) {
            Component& component = *object->GetAllComponents()[i];
            auto* handler = component.IsActiveAndEnabled() ? dynamic_cast<Handler*>(&component) : nullptr;
            if (!handler) continue;
            isHeard = true;
            try {
                (handler->*notice)(arguments...);
            } catch (...) {
                LogFailure(component); // ends only this call
            }
        }
        return isHeard;
    }

    // For the canvas system, once in each frame.
    void Take(const std::vector<Touch>& touches);
    void TakeWheel();
    void TakeKeys();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    struct Pointer {
        PointerEvent event;
        std::vector<Ref<SceneObject>> entered; // from the one that was hit upwards
        Ref<SceneObject> pressed, clicked, dragged;
        bool isGone = false; // canceled inside one of its own events
    };
    using PointerList = std::vector<std::shared_ptr<Pointer>>;

    void Press(const Touch& touch);
    void Move(Pointer& pointer, const Touch& touch);
    void Lift(Pointer& pointer, bool isCanceled);
    void Enter(Pointer& pointer, SceneObject* target);
    void CancelAll();
    std::optional<Direction> FindPressedDirection();
    void SelectSomething();
    void SetKeysInUse(bool areInUse);
    PointerList::iterator Find(int fingerId);
    static void LogFailure(const Component& component);
    template <class Handler>
    static SceneObject* FindHandler(SceneObject* from);

    Ref<SceneObject> m_FirstSelected, m_Selected, m_Wanted;
    Ref<SceneObject> m_LastSelected; // where the keys go on after the selection was cleared
    std::optional<Direction> m_HeldDirection;
    double m_NextRepeat = 0.0;
    bool m_IsSelecting = false;
    bool m_IsFresh = true;
    int m_DragThreshold = 10;
    PointerList m_Pointers;
};

} // namespace Engine
