#include "engine/data/Describe.h"
#include "toolkit/dialogs/PlainDialogView.h"

void RegisterToolkitDialogs() {
    Engine::ClassRegistry registry;
    registry.Add<PlainDialogView>("PlainDialogView");
}
