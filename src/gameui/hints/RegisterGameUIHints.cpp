/*
 * Enters the hint components in the engine's class registry, each under a string equal to its
 * class name. A further component gets an include and a line in the function. InactivityManager
 * has no entry, as it is a singleton and not a component.
 */
#include "engine/data/Describe.h"
#include "gameui/hints/ChoiceHintAnimation.h"
#include "gameui/hints/CircularHintAnimation.h"
#include "gameui/hints/CurveHint.h"
#include "gameui/hints/DragHintAnimation.h"
#include "gameui/hints/FadingHint.h"
#include "gameui/hints/HintAnimation.h"
#include "gameui/hints/HintArrowPointing.h"
#include "gameui/hints/IdleHintTrigger.h"
#include "gameui/hints/InactivityObject.h"
#include "gameui/hints/KabobCanvasSprinkleHint.h"
#include "gameui/hints/KeepUpright.h"
#include "gameui/hints/LineHintAnimation.h"
#include "gameui/hints/MultiHintAnimation.h"
#include "gameui/hints/NumberHintAnimation.h"
#include "gameui/hints/PulseHint.h"
#include "gameui/hints/PulseNextButtonAnimation.h"
#include "gameui/hints/PulsingHintAnimation.h"
#include "gameui/hints/RevealCanvasHint.h"
#include "gameui/hints/SprinklesHint.h"
#include "gameui/hints/TiltHint.h"

void RegisterGameUIHints() {
    Engine::ClassRegistry registry;
    registry.Add<PulseHint>("PulseHint");
    // It declares no Describe, so it brings no fields of its own; its delay and the size of its
    // pulse are constants in its header.
    registry.Add<PulseNextButtonAnimation>("PulseNextButtonAnimation");
    registry.Add<InactivityObject>("InactivityObject");
    registry.Add<HintAnimation>("HintAnimation");
    // A derived hint has an entry beside that of its base; the link between the two is made by
    // Base in its Describe.
    registry.Add<LineHintAnimation>("LineHintAnimation");
    registry.Add<ChoiceHintAnimation>("ChoiceHintAnimation");
    registry.Add<CircularHintAnimation>("CircularHintAnimation");
    registry.Add<CurveHint>("CurveHint");
    registry.Add<PulsingHintAnimation>("PulsingHintAnimation");
    registry.Add<MultiHintAnimation>("MultiHintAnimation");
    registry.Add<HintArrowPointing>("HintArrowPointing");
    registry.Add<TiltHint>("TiltHint");
    registry.Add<NumberHintAnimation>("NumberHintAnimation");
    registry.Add<DragHintAnimation>("DragHintAnimation");
    registry.Add<IdleHintTrigger>("IdleHintTrigger");
    registry.Add<KeepUpright>("KeepUpright");
    registry.Add<RevealCanvasHint>("RevealCanvasHint");
    // Describes nothing but its base, so the settings it can be given are those of
    // RevealCanvasHint.
    registry.Add<KabobCanvasSprinkleHint>("KabobCanvasSprinkleHint");
    registry.Add<SprinklesHint>("SprinklesHint");
    registry.Add<FadingHint>("FadingHint");
}
