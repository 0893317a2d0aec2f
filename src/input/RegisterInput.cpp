/*
 * Enters the touch and gesture classes into an Engine::ClassRegistry, each under a text name. The
 * names are the same as the C++ identifiers here, but they are separate strings, so renaming a
 * class leaves its registered name as it was until the string is changed too.
 */
#include "input/RegisterInput.h"

#include "engine/data/Describe.h"
#include "input/touch/BaseTouchable.h"
#include "input/gestures/CrankingBehaviour.h"
#include "input/gestures/FingerComponent.h"
#include "input/gestures/FingerController.h"
#include "input/gestures/MovementController.h"
#include "input/gestures/Shadow.h"
#include "input/touch/TouchBlocker.h"
#include "input/gestures/TouchController.h"
#include "input/touch/TouchManager.h"
#include "input/gestures/TouchableObject.h"
#include "input/gestures/TransformableController.h"

void RegisterInput() {
    Engine::ClassRegistry registry;
    registry.Add<TouchManager>("TouchManager");
    registry.Add<TouchBlocker>("TouchBlocker");
    registry.Add<BaseTouchable>("BaseTouchable");
    registry.Add<TouchableObject>("TouchableObject");
    registry.Add<Shadow>("Shadow");
    registry.Add<TouchController>("TouchController");
    registry.Add<MovementController>("MovementController");
    registry.Add<FingerComponent>("FingerComponent");
    registry.Add<FingerController>("FingerController");
    registry.Add<TransformableController>("TransformableController");
    registry.Add<CrankingBehaviour>("CrankingBehaviour");
}
