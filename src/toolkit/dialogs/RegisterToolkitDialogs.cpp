/*
 * Adds four classes to the engine's registry under string names; ZUIView goes in ahead of
 * DialogPromptView, which derives from it.
 */
#include "engine/data/Describe.h"
#include "toolkit/dialogs/DialogButtonLook.h"
#include "toolkit/dialogs/DialogNavigationLayout.h"
#include "toolkit/dialogs/DialogPromptView.h"

void RegisterToolkitDialogs() {
    Engine::ClassRegistry registry;
    registry.Add<ZUIView>("ZUIView");
    registry.Add<DialogPromptView>("DialogPromptView");
    registry.Add<DialogButtonLook>("DialogButtonLook");
    registry.Add<DialogNavigationLayout>("DialogNavigationLayout");
}
