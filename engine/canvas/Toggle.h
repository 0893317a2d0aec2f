#pragma once
// What is on or off and changes with each click; and a group, of whose members one is on at a time.
// Both are owned by their scene objects.

#include "engine/base/Event.h"
#include "engine/canvas/Selectable.h"

#include <vector>

namespace Engine {

class ToggleGroup;

class Toggle : public Selectable, public ClickHandler, public SubmitHandler {
public:
    static void Describe(Class<Toggle>& type);

    // In a group, the one that goes off is told first; by then the new one is on.
    Event<bool> Toggled;

    bool IsOn() const { return m_IsOn; }
    void SetOn(bool isOn);
    ToggleGroup* GetGroup() const;
    void SetGroup(ToggleGroup* group);

    void OnPointerClick(const PointerEvent& event) override { Flip(); }
    void OnSubmitted() override { Flip(); }

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    void Flip();
    void ShowMark(float seconds);

    bool m_IsOn = false;
    Ref<Graphic> m_Mark; // seen while it is on
    Ref<ToggleGroup> m_Group;
};

class ToggleGroup : public Component {
public:
    static void Describe(Class<ToggleGroup>& type);

    // Whether the one that is on may go off without another taking its place.
    bool AllowsSwitchOff() const { return m_AllowsSwitchOff; }
    void SetAllowSwitchOff(bool isAllowed) { m_AllowsSwitchOff = isAllowed; }
    // The first member that is on; none if all are off.
    Toggle* FindActive() const;

private:
    friend class Toggle;

    bool m_AllowsSwitchOff = false;
    std::vector<Ref<Toggle>> m_Members;
};

} // namespace Engine
