/*
 * Registers the appliance menus and buttons under their class names, so that the registry knows
 * them; the same entries also stand in RegisterShell.
 */
#include "engine/data/Describe.h"
#include "shell/appliances/ApplianceButton.h"
#include "shell/appliances/ApplianceButtonEnhanced.h"
#include "shell/appliances/ApplianceMenu.h"

void RegisterShellAppliances() {
    Engine::ClassRegistry registry;
    registry.Add<ApplianceMenu>("ApplianceMenu");
    registry.Add<CustomApplianceMenu>("CustomApplianceMenu");
    registry.Add<ApplianceButton>("ApplianceButton");
    registry.Add<ApplianceButtonEnhanced>("ApplianceButtonEnhanced");
}
