#include "gameui/RegisterGameUI.h"

#include "engine/data/Describe.h"
#include "gameui/ActionUIButton.h"
#include "gameui/HighlightableButton.h"
#include "gameui/PulseHint.h"
#include "gameui/PulseNextButtonAnimation.h"
#include "gameui/SidePanel.h"
#include "gameui/TabButtonGroup.h"
#include "gameui/UIPanel.h"
#include "gameui/UISwitchButton.h"
#include "gameui/UIToggleButton.h"

void RegisterGameUI() {
    Engine::ClassRegistry registry;
    registry.Add<UIButton>("UIButton");
    registry.Add<ActionUIButton>("ActionUIButton");
    registry.Add<HighlightableButton>("HighlightableButton");
    registry.Add<UISwitchButton>("UISwitchButton");
    registry.Add<UIToggleButton>("UIToggleButton");
    registry.Add<ToggleButtonGroup>("ToggleButtonGroup");
    registry.Add<TabButtonGroup>("TabButtonGroup");
    registry.Add<PulseHint>("PulseHint");
    registry.Add<PulseNextButtonAnimation>("PulseNextButtonAnimation");
    registry.Add<UIPanel>("UIPanel");
    registry.Add<SidePanel>("SidePanel");
}
