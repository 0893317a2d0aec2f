/*
 * Adds the panel components to the engine's class registry, each under a string equal to its class
 * name. Renaming a class does not change its string, so the two have to be kept alike by hand.
 */
#include "engine/data/Describe.h"
#include "gameui/panels/Checkmark.h"
#include "gameui/panels/DialogView.h"
#include "gameui/panels/GenericMessageView.h"
#include "gameui/panels/Meter.h"
#include "gameui/panels/RibbonView.h"
#include "gameui/panels/SidePanel.h"
#include "gameui/panels/TabButtonGroup.h"
#include "gameui/panels/UIPanel.h"

void RegisterGameUIPanels() {
    Engine::ClassRegistry registry;
    registry.Add<TabButtonGroup>("TabButtonGroup");
    registry.Add<UIPanel>("UIPanel");
    registry.Add<SidePanel>("SidePanel");
    registry.Add<RibbonView>("RibbonView");
    registry.Add<Checkmark>("Checkmark");
    registry.Add<Meter>("Meter");
    registry.Add<VerticalMeter>("VerticalMeter");
    registry.Add<CircularMeter>("CircularMeter");
    registry.Add<DialogView>("DialogView");
    registry.Add<GenericMessageView>("GenericMessageView");
}
