#include "engine/data/Describe.h"
#include "input/touch/BaseTouchable.h"
#include "input/touch/TouchBlocker.h"
#include "input/touch/TouchManager.h"

void RegisterInputTouch() {
    Engine::ClassRegistry registry;
    registry.Add<TouchManager>("TouchManager");
    registry.Add<TouchBlocker>("TouchBlocker");
    registry.Add<BaseTouchable>("BaseTouchable");
}
