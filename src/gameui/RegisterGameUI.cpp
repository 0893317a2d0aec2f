/*
 * Binds the UI component types, from buttons and panels to meters, hints and texts, to string
 * names in the engine's class registry. One call of RegisterGameUI does it all, straight down the
 * list, with no condition on the way. Each name is spelled like its type but written out by hand,
 * so renaming a class in code leaves its string as it was.
 */
#include "gameui/RegisterGameUI.h"

#include "engine/data/Describe.h"
#include "gameui/buttons/ActionUIButton.h"
#include "gameui/panels/Checkmark.h"
#include "gameui/buttons/HighlightableButton.h"
#include "gameui/hints/InactivityObject.h"
#include "gameui/panels/Meter.h"
#include "recipes/pause/PausePanel.h"
#include "recipes/run/PausePanelController.h"
#include "recipes/pause/PausePopupView.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/hints/PulseNextButtonAnimation.h"
#include "gameui/panels/RibbonView.h"
#include "gameui/panels/SidePanel.h"
#include "gameui/panels/TabButtonGroup.h"
#include "gameui/panels/UIPanel.h"
#include "gameui/buttons/UISwitchButton.h"
#include "gameui/buttons/UIToggleButton.h"
#include "gameui/hints/CircularHintAnimation.h"
#include "gameui/hints/CurveHint.h"
#include "gameui/hints/HintArrowPointing.h"
#include "gameui/hints/LineHintAnimation.h"
#include "gameui/hints/MultiHintAnimation.h"
#include "gameui/hints/NumberHintAnimation.h"
#include "gameui/hints/PulsingHintAnimation.h"
#include "gameui/hints/TiltHint.h"
#include "gameui/texts/LocalizedFontText.h"
#include "gameui/texts/LocalizedSprite.h"
#include "gameui/texts/ModifyForLanguage.h"
#include "recipes/screens/RecipeLocalizedFontText.h"
#include "gameui/texts/StallTitleLocalization.h"
#include "gameui/texts/TextShadow.h"

// The registry object lives just for this call, and no result tells the caller how an entry fared.
void RegisterGameUI() {
    Engine::ClassRegistry registry;
    // UIButton stands ahead of the buttons whose Describe names it as their base, such as
    // ActionUIButton and HighlightableButton, so the list reads from base to derived.
    registry.Add<UIButton>("UIButton");
    registry.Add<ActionUIButton>("ActionUIButton");
    registry.Add<HighlightableButton>("HighlightableButton");
    registry.Add<UISwitchButton>("UISwitchButton");
    registry.Add<UIToggleButton>("UIToggleButton");
    // ToggleButtonGroup has no include of its own above. Its declaration arrives through another
    // header, so dropping an include that looks idle can break this line.
    registry.Add<ToggleButtonGroup>("ToggleButtonGroup");
    registry.Add<TabButtonGroup>("TabButtonGroup");
    registry.Add<PulseHint>("PulseHint");
    registry.Add<PulseNextButtonAnimation>("PulseNextButtonAnimation");
    registry.Add<UIPanel>("UIPanel");
    registry.Add<SidePanel>("SidePanel");
    // The pause types are bound here with the other panels, though their headers lie under
    // recipes.
    registry.Add<PausePanelController>("PausePanelController");
    registry.Add<PausePanel>("PausePanel");
    registry.Add<PausePopupView>("PausePopupView");
    registry.Add<RibbonView>("RibbonView");

    registry.Add<Checkmark>("Checkmark");
    registry.Add<Meter>("Meter");
    // The vertical and circular meters have no include of their own either.
    registry.Add<VerticalMeter>("VerticalMeter");
    registry.Add<CircularMeter>("CircularMeter");

    registry.Add<InactivityObject>("InactivityObject");
    // HintAnimation, too, is declared by way of another header in the list.
    registry.Add<HintAnimation>("HintAnimation");
    registry.Add<LineHintAnimation>("LineHintAnimation");
    registry.Add<CircularHintAnimation>("CircularHintAnimation");
    registry.Add<CurveHint>("CurveHint");
    registry.Add<PulsingHintAnimation>("PulsingHintAnimation");
    registry.Add<MultiHintAnimation>("MultiHintAnimation");
    registry.Add<HintArrowPointing>("HintArrowPointing");
    registry.Add<TiltHint>("TiltHint");
    registry.Add<NumberHintAnimation>("NumberHintAnimation");

    // The bounded texts, LocalizedText and their shadows also come in through headers included for
    // other types.
    registry.Add<BoundedText>("BoundedText");
    registry.Add<BoundedTextShadow>("BoundedTextShadow");
    registry.Add<LocalizedText>("LocalizedText");
    registry.Add<LocalizedTextShadow>("LocalizedTextShadow");
    registry.Add<LocalizedFontText>("LocalizedFontText");
    registry.Add<RecipeLocalizedFontText>("RecipeLocalizedFontText");
    registry.Add<LocalizedSprite>("LocalizedSprite");
    registry.Add<ModifyForLanguage>("ModifyForLanguage");
    registry.Add<StallTitleLocalization>("StallTitleLocalization");
}
