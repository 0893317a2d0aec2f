/*
 * Registers the classes of the toolkit's prompts with the engine's class registry under fixed
 * names.
 */
#include "engine/data/Describe.h"
#include "toolkit/prompts/HeightScalers.h"
#include "toolkit/prompts/LegalLink.h"
#include "toolkit/prompts/LegalPromptView.h"
#include "toolkit/prompts/LegalRequirements.h"
#include "toolkit/prompts/LegalView.h"
#include "toolkit/prompts/RateThisAppConfiguration.h"
#include "toolkit/prompts/RateThisAppManager.h"
#include "toolkit/prompts/RateThisAppPrompt.h"

void RegisterToolkitPrompts() {
    Engine::ClassRegistry registry;
    // The name is a plain string that the compiler does not tie to the class, so renaming a class
    // leaves the old name in force until the string is changed too.
    registry.Add<LegalRequirementsInitializer>("LegalRequirementsInitializer");
    registry.Add<LegalPopupConfiguration>("LegalPopupConfiguration");
    registry.Add<LegalView>("LegalView");
    registry.Add<LegalPromptView>("LegalPromptView");
    registry.Add<LegalLink>("LegalLink");
    registry.Add<OpenLinkButtonEffect>("OpenLinkButtonEffect");
    registry.Add<TelemetryEventButtonEffect>("TelemetryEventButtonEffect");
    registry.Add<AspectRatioHeightScaler>("AspectRatioHeightScaler");
    registry.Add<RelativeHeightScaler>("RelativeHeightScaler");
    registry.Add<UIScaleToParent>("UIScaleToParent");
    // RateThisAppDialogBuilder and the service behind IRateThisApp have no entry, as the code
    // makes them directly: the one as a local, the other by make_shared.
    registry.Add<RateThisAppInitializer>("RateThisAppInitializer");
    registry.Add<RateThisAppSettings>("RateThisAppSettings");
    registry.Add<RateThisAppManager>("RateThisAppManager");
    registry.Add<RateThisAppConfiguration>("RateThisAppConfiguration");
    registry.Add<RateThisAppPromptStars>("RateThisAppPromptStars");
    registry.Add<RateThisAppView>("RateThisAppView");
}
