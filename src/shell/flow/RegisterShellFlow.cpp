/*
 * Adds the flow manager, the veil, the view with its component base and the loading screens to the
 * engine's class registry. Each string repeats the C++ class name, and as a literal it doesn't
 * follow a renamed class.
 */
#include "engine/data/Describe.h"
#include "shell/flow/AnimatedLoadingScreen.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/LoadingScreen.h"
#include "shell/flow/ScreenBufferLoadingScreen.h"
#include "shell/flow/Veil.h"
#include "shell/flow/View.h"
#include "shell/flow/ViewComponent.h"

void RegisterShellFlow() {
    Engine::ClassRegistry registry;
    registry.Add<FlowManager>("FlowManager");
    registry.Add<Veil>("Veil");
    registry.Add<View>("View");
    registry.Add<ViewComponent>("ViewComponent");
    registry.Add<LoadingScreen>("LoadingScreen");
    registry.Add<AnimatedLoadingScreen>("AnimatedLoadingScreen");
    registry.Add<ScreenBufferLoadingScreen>("ScreenBufferLoadingScreen");
}
