/*
 * Adds PlainDialogView to the engine's class registry under its own name.
 */
#include "toolkit/RegisterToolkit.h"

#include "engine/data/Describe.h"
#include "toolkit/dialogs/PlainDialogView.h"

void RegisterToolkit() {
    Engine::ClassRegistry registry;
    registry.Add<PlainDialogView>("PlainDialogView");
}
