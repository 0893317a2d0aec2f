#pragma once
// The ad panel with a switch that lets its buttons go past the queue, straight to the chosen network.

#include "developer/ads/BaseDebuggerUI.h"

namespace Engine {
class Toggle;
}

class AdsDebugUI : public BaseDebuggerUI {
public:
    static void Describe(Engine::Class<AdsDebugUI>& type);

    std::string AdServiceName() const override;
    std::string AdType() const;
    bool MakeDirectCalls() const override;
    // Without any it says why, and nothing can be shown.
    void SetLocations(Options locations) override;

protected:
    void OnStarted() override;

private:
    void OnDirectCallsToggled(bool isOn);
    void OnAdTypeChanged(int);
    void ReloadLocations(int = 0);

    Engine::Ref<Engine::Toggle> m_UseDirectCalls;
    Engine::Ref<Engine::Dropdown> m_AdTypeDropdown;
};
