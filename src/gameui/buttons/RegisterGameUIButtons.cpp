#include "engine/data/Describe.h"
#include "gameui/buttons/ActionUIButton.h"
#include "gameui/buttons/HighlightableButton.h"
#include "gameui/buttons/TelemetryEventObserver.h"
#include "gameui/buttons/ToggleButtonGroup.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/buttons/UISwitchButton.h"
#include "gameui/buttons/UIToggleButton.h"

void RegisterGameUIButtons() {
    Engine::ClassRegistry registry;
    registry.Add<UIButton>("UIButton");
    registry.Add<ActionUIButton>("ActionUIButton");
    registry.Add<HighlightableButton>("HighlightableButton");
    registry.Add<UISwitchButton>("UISwitchButton");
    registry.Add<UIToggleButton>("UIToggleButton");
    registry.Add<ToggleButtonGroup>("ToggleButtonGroup");
    registry.Add<TelemetryEventObserver>("TelemetryEventObserver");
}
