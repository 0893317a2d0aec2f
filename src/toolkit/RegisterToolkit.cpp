#include "toolkit/RegisterToolkit.h"

#include "engine/data/Describe.h"
#include "toolkit/dialogs/FlowButton.h"
#include "toolkit/dialogs/PlainDialogView.h"

void RegisterToolkit() {
    Engine::ClassRegistry registry;
    registry.Add<FlowButton>("FlowButton");
    registry.Add<PlainDialogView>("PlainDialogView");
}
