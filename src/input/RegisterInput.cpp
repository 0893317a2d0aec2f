#include "input/RegisterInput.h"

#include "engine/data/Describe.h"
#include "input/BaseTouchable.h"
#include "input/CrankingBehaviour.h"
#include "input/FingerComponent.h"
#include "input/FingerController.h"
#include "input/MovementController.h"
#include "input/Shadow.h"
#include "input/TouchBlocker.h"
#include "input/TouchController.h"
#include "input/TouchManager.h"
#include "input/TouchableObject.h"
#include "input/TransformableController.h"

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
