#include "toolkit/RegisterToolkit.h"

#include "engine/data/Describe.h"
#include "toolkit/FlowButton.h"
#include "toolkit/PlainDialogView.h"

void RegisterToolkit() {
    Engine::ClassRegistry registry;
    registry.Add<FlowButton>("FlowButton");
    registry.Add<PlainDialogView>("PlainDialogView");
}
