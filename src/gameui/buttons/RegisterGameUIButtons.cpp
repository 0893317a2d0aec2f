/*
 * Binds the button types and the helpers placed beside them, such as effects, key input and
 * telemetry, to string names in the class registry, in one run without conditions.
 */
#include "engine/data/Describe.h"
#include "gameui/buttons/ActionUIButton.h"
#include "gameui/buttons/HighlightableButton.h"
#include "gameui/buttons/TelemetryEventObserver.h"
#include "gameui/buttons/ToggleButtonGroup.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/buttons/UIButtonEffect.h"
#include "gameui/buttons/UIButtonKeys.h"
#include "gameui/buttons/UIDirectionalButton.h"
#include "gameui/buttons/UISlider.h"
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
    registry.Add<UISlider>("UISlider");
    registry.Add<UIDirectionalButton>("UIDirectionalButton");
    registry.Add<UIButtonKeys>("UIButtonKeys");
    // No object of exactly this type can exist, since its four handlers are pure virtual. It is
    // the base that UIButtonScaleEffect describes.
    registry.Add<UIButtonEffect>("UIButtonEffect");
    // This effect and the next are declared in UIButtonEffect.h, so they need no include of their
    // own.
    registry.Add<UIButtonScaleEffect>("UIButtonScaleEffect");
    registry.Add<UIButtonScaleAndOffsetEffect>("UIButtonScaleAndOffsetEffect");
    registry.Add<TelemetryEventObserver>("TelemetryEventObserver");
}
