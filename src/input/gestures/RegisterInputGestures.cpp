#include "engine/data/Describe.h"
#include "input/gestures/CrankingBehaviour.h"
#include "input/gestures/FingerComponent.h"
#include "input/gestures/FingerController.h"
#include "input/gestures/MovementController.h"
#include "input/gestures/PickUpSound.h"
#include "input/gestures/Shadow.h"
#include "input/gestures/TouchController.h"
#include "input/gestures/TouchableObject.h"
#include "input/gestures/TransformableController.h"

void RegisterInputGestures() {
    Engine::ClassRegistry registry;
    registry.Add<TouchableObject>("TouchableObject");
    registry.Add<Shadow>("Shadow");
    registry.Add<PickUpSound>("PickUpSound");
    registry.Add<TouchController>("TouchController");
    registry.Add<MovementController>("MovementController");
    registry.Add<FingerComponent>("FingerComponent");
    registry.Add<FingerController>("FingerController");
    registry.Add<TransformableController>("TransformableController");
    registry.Add<CrankingBehaviour>("CrankingBehaviour");
}
