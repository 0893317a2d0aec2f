#pragma once
// The tabs of a tray: the chosen one lies in front, and another one can pulse to be noticed.

#include "gameui/buttons/ToggleButtonGroup.h"

class PulseHint;

class TabButtonGroup : public ToggleButtonGroup {
public:
    static void Describe(Engine::Class<TabButtonGroup>& type);
    static constexpr float BACK_TAB_DEPTH = 3.0f;
    static constexpr float IN_FRONT_TAB_DEPTH = -1.0f;

    int SelectedButtonId() const { return m_SelectedButtonId; } // -1 before any is chosen
    void SetActiveButton(int buttonId) override;

    // It pulses while it isn't the chosen one.
    virtual void StartPulsing(int buttonId);
    virtual void StopPulsing();
    virtual void StopPulsing(int buttonId);

protected:
    void OnCreated() override;
    void OnDestroyed() override;
    virtual void BringCategoryToFront(int buttonId);

private:
    std::vector<std::pair<int, Engine::Ref<PulseHint>>> m_PulseHintByButtonId;
    int m_SelectedButtonId = -1;
    int m_PulsingButtonId = -1;
};
