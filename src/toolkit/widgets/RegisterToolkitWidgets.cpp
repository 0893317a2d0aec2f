/*
 * Registers the toolkit's widget classes with the engine's class registry, each under a name
 * spelled like its class. The calls run straight through one registry, in blocks for widgets,
 * styles, effects, layout, navigation and small utilities. No widget is made here and no setting
 * is read; which fields a widget has is told by its own Describe, as in ZUIButton and
 * ZUIAutoScroller. To add a widget, include its header and put a line in the block where it
 * belongs.
 */
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIAutoScroller.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUICanvas.h"
#include "toolkit/widgets/ZUIElements.h"
#include "toolkit/widgets/ZUIEventSystem.h"
#include "toolkit/widgets/ZUIExpandableLayoutElement.h"
#include "toolkit/widgets/ZUIExpandableSection.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUISlider.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/ZUITextContent.h"
#include "toolkit/widgets/ZUIToggle.h"
#include "toolkit/widgets/ZUIToggleButton.h"
#include "toolkit/widgets/ZUIToggleGroup.h"
#include "toolkit/widgets/ZUIToggleSwitch.h"
#include "toolkit/widgets/ZuvekUIConfiguration.h"
#include "toolkit/widgets/effects/FlowButtonEffect.h"
#include "toolkit/widgets/effects/PressedEffects.h"
#include "toolkit/widgets/effects/ShakeButtonEffect.h"
#include "toolkit/widgets/effects/SoundButtonEffect.h"
#include "toolkit/widgets/effects/TelemetryButtonEffect.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"
#include "toolkit/widgets/layout/GridLayoutGroupScaler.h"
#include "toolkit/widgets/layout/LayoutFinalizer.h"
#include "toolkit/widgets/layout/SplitLayoutGroup.h"
#include "toolkit/widgets/navigation/NavigationLayout.h"
#include "toolkit/widgets/styles/Stylers.h"
#include "toolkit/widgets/styles/ZUIStyle.h"
#include "toolkit/widgets/styles/ZUIStyleResource.h"
#include "toolkit/widgets/utilities/BuildMarks.h"
#include "toolkit/widgets/utilities/GraphicFader.h"
#include "toolkit/widgets/utilities/ScreenUtility.h"
#include "toolkit/widgets/utilities/SpriteSwapper.h"
#include "toolkit/widgets/utilities/Underlines.h"
#include "toolkit/widgets/utilities/WidgetPools.h"

void RegisterToolkitWidgets() {
    // This object is gone at the closing brace, so the entries are of use later only if they are
    // held outside it.
    Engine::ClassRegistry registry;
    // It works together with ZUIScrollRect: it looks for one at or below its own object, and
    // without one a selection scrolls nothing.
    registry.Add<ZUIAutoScroller>("ZUIAutoScroller");
    // The bases IZUIButton and IZUIElement have no entry of their own. ZUIAutoScroller finds
    // buttons by asking for IZUIButton, so a class registered here is found by it if it derives
    // from that.
    registry.Add<ZUIButton>("ZUIButton");
    registry.Add<ZUICanvas>("ZUICanvas");
    // It shares a source file with ZUICanvas but does not depend on it; it wants a box collider
    // and a rect on its object.
    registry.Add<ZUITouchBlocker>("ZUITouchBlocker");
    registry.Add<ZUIMask>("ZUIMask");
    registry.Add<ZUIRectMask2D>("ZUIRectMask2D");
    registry.Add<ZUIScrollRect>("ZUIScrollRect");
    registry.Add<ZUILayoutElement>("ZUILayoutElement");
    registry.Add<AppleTVScrollBar>("AppleTVScrollBar");
    registry.Add<AppleTVHighlightedColor>("AppleTVHighlightedColor");
    registry.Add<AutoSelectCloseButton>("AutoSelectCloseButton");
    registry.Add<AutoSelectScrollBar>("AutoSelectScrollBar");
    registry.Add<ZUIEventSystem>("ZUIEventSystem");
    registry.Add<InitializeFirstSelected>("InitializeFirstSelected");
    registry.Add<ZUIExpandableLayoutElement>("ZUIExpandableLayoutElement");
    registry.Add<ZUIExpandableSection>("ZUIExpandableSection");
    registry.Add<ZUIExpandableSectionOverlay>("ZUIExpandableSectionOverlay");
    registry.Add<ZUIImage>("ZUIImage");
    registry.Add<ZUISliderHandle>("ZUISliderHandle");
    registry.Add<ZUIGrayscaleImage>("ZUIGrayscaleImage");
    registry.Add<ZUIBackground>("ZUIBackground");
    registry.Add<ZUISlider>("ZUISlider");
    registry.Add<ZUIText>("ZUIText");
    registry.Add<ZUITextContent>("ZUITextContent");
    registry.Add<ZUIToggle>("ZUIToggle");
    registry.Add<ZUIToggleButton>("ZUIToggleButton");
    registry.Add<ZUIToggleGroup>("ZUIToggleGroup");
    registry.Add<ZUIToggleSwitch>("ZUIToggleSwitch");
    registry.Add<ZuvekUIConfiguration>("ZuvekUIConfiguration");

    // ZUIStyleResource matters to buttons even before a style is applied: it supplies their
    // default text colours and the test of the mask that lets their background be tinted.
    registry.Add<ButtonStyler>("ButtonStyler");
    registry.Add<GraphicColorStyler>("GraphicColorStyler");
    registry.Add<TextFieldStyler>("TextFieldStyler");
    registry.Add<ZUIStyle>("ZUIStyle");
    registry.Add<ZUIStyleResource>("ZUIStyleResource");

    registry.Add<FlowButtonEffect>("FlowButtonEffect");
    registry.Add<PressedButtonEffect>("PressedButtonEffect");
    registry.Add<PressedImageButtonEffect>("PressedImageButtonEffect");
    registry.Add<ShakeButtonEffect>("ShakeButtonEffect");
    registry.Add<SoundButtonEffect>("SoundButtonEffect");
    // TelemetryEventButtonEffect, registered with the prompts, is another class under another
    // name, so take care not to swap the two.
    registry.Add<TelemetryButtonEffect>("TelemetryButtonEffect");
    registry.Add<ZUIButtonEffect>("ZUIButtonEffect");

    registry.Add<CanvasElementEvents>("CanvasElementEvents");
    // More scalers, such as AspectRatioHeightScaler and RelativeHeightScaler, are registered by
    // RegisterToolkitPrompts, so look through both lists before adding one.
    registry.Add<GridLayoutGroupScaler>("GridLayoutGroupScaler");
    registry.Add<LayoutFinalizer>("LayoutFinalizer");
    registry.Add<SplitLayoutGroup>("SplitLayoutGroup");

    registry.Add<NavigationGroup>("NavigationGroup");
    registry.Add<NavigationLayout>("NavigationLayout");
    registry.Add<ScrollInputModifier>("ScrollInputModifier");

    registry.Add<ZuvekGamesImage>("ZuvekGamesImage");
    registry.Add<InternalDeviceText>("InternalDeviceText");
    registry.Add<GraphicFader>("GraphicFader");
    registry.Add<SafeAreaPadding>("SafeAreaPadding");
    registry.Add<OrientationSpecificScaler>("OrientationSpecificScaler");
    registry.Add<SpriteSwapper>("SpriteSwapper");
    registry.Add<UnderlineText>("UnderlineText");
    registry.Add<UnderlineResizer>("UnderlineResizer");
    // There are more entries than includes, so a header can bring several classes. Search for the
    // class name, not for a file called the same.
    registry.Add<WidgetPool>("WidgetPool");
    registry.Add<ZUIImagePool>("ZUIImagePool");
    registry.Add<ZUITextPool>("ZUITextPool");
}
