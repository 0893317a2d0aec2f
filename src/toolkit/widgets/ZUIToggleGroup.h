#pragma once
// A group of toggles that tells which of those added to it is on. Owned by its scene object.

#include "engine/canvas/Toggle.h"

class ZUIToggleGroup : public Engine::ToggleGroup {
public:
    // With none when the last one has gone off.
    Engine::Event<Engine::Toggle*> ActiveToggleChanged;

    // None, and asking twice, change nothing.
    void AddToggle(Engine::Toggle* toggle);
    void RemoveToggle(Engine::Toggle* toggle);

private:
    void OnToggleValueChanged(bool isOn);

    std::vector<Engine::Ref<Engine::Toggle>> m_Toggles;
    Engine::Ref<Engine::Toggle> m_SelectedToggle;
};
