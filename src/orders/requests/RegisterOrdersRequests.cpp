/*
 * Ties the order and podium classes to the text names under which the engine's class registry
 * holds them.
 */
#include "engine/data/Describe.h"
#include "orders/requests/CustomSpecialOrderItem.h"
#include "orders/requests/MainMenuSpecialOrderUI.h"
#include "orders/requests/PodiumController.h"
#include "orders/requests/PodiumStepView.h"
#include "orders/requests/SpecialOrderHint.h"
#include "orders/requests/SpecialOrderPopup.h"
#include "orders/requests/SpecialOrderScenePopup.h"
#include "orders/requests/SpecialOrderUI.h"
#include "orders/requests/UICustomSpecialOrderRequestItem.h"

// The names are literals apart from the C++ class names, so renaming a class leaves its registered
// name as it was, and data that uses the old name still fits.
void RegisterOrdersRequests() {
    Engine::ClassRegistry registry;
    registry.Add<SpecialOrderRequestItem>("SpecialOrderRequestItem");
    registry.Add<CustomSpecialOrderRequestItem>("CustomSpecialOrderRequestItem");
    registry.Add<UICustomSpecialOrderRequestItem>("UICustomSpecialOrderRequestItem");
    registry.Add<SpecialOrderRequestAnchorContainer>("SpecialOrderRequestAnchorContainer");
    registry.Add<SpecialOrderItem>("SpecialOrderItem");
    // A subclass needs a line of its own: this one derives from SpecialOrderItem but describes a
    // further field, the animation for a complete order.
    registry.Add<SpecialOrderUIItem>("SpecialOrderUIItem");
    registry.Add<CustomSpecialOrderItem>("CustomSpecialOrderItem");
    registry.Add<MainMenuSpecialOrderUI>("MainMenuSpecialOrderUI");
    registry.Add<SpecialOrderUI>("SpecialOrderUI");
    registry.Add<SpecialOrderUIController>("SpecialOrderUIController");
    registry.Add<SpecialOrderHint>("SpecialOrderHint");
    registry.Add<SpecialOrderScenePopup>("SpecialOrderScenePopup");
    registry.Add<StallSpecialOrderScenePopup>("StallSpecialOrderScenePopup");
    registry.Add<SpecialOrderPopup>("SpecialOrderPopup");
    registry.Add<SpecialOrderPlayButton>("SpecialOrderPlayButton");
    registry.Add<PodiumController>("PodiumController");
    // The step and its view are paired by PodiumStepView::Accepts, which tests the C++ type of the
    // step and not these names.
    registry.Add<PodiumRecipeStep>("PodiumRecipeStep");
    registry.Add<PodiumStepView>("PodiumStepView");
}
