/*
 * Enters classes of the promotion tray and of the more-apps part in the engine's class registry,
 * each under a text equal to its C++ name. The function only fills the registry and creates none
 * of these objects.
 */
#include "engine/data/Describe.h"
#include "promo/PromotionSettings.h"
#include "promo/crosspromo/CrossPromoDrawer.h"
#include "promo/crosspromo/CrossPromoItem.h"
#include "promo/crosspromo/CrossPromoScrollData.h"
#include "promo/crosspromo/CrossPromoUI.h"
#include "promo/crosspromo/CrossPromoView.h"
#include "promo/crosspromo/ResettableRepositionToResizeCam.h"
#include "promo/moreapps/MoreAppsButton.h"
#include "promo/moreapps/MoreAppsButtonParts.h"
#include "promo/moreapps/MoreAppsInterface.h"
#include "promo/moreapps/MoreAppsManager.h"
#include "promo/moreapps/MoreAppsModule.h"

// The class stands twice in an entry, as template argument and as text. Both have to change
// together, because the compiler can't notice a text that no longer matches its class.
void RegisterPromo() {
    Engine::ClassRegistry registry;
    registry.Add<PromotionSettings>("PromotionSettings");
    // CrossPromoAppData and CrossPromoLocation have no entry here, as the configuration constructs
    // them itself from its parsed tables.
    registry.Add<CrossPromoConfiguration>("CrossPromoConfiguration");
    registry.Add<CrossPromoController>("CrossPromoController");
    registry.Add<CrossPromoDrawer>("CrossPromoDrawer");
    registry.Add<CrossPromoInitializer>("CrossPromoInitializer");
    registry.Add<CrossPromoItem>("CrossPromoItem");
    registry.Add<CrossPromoScrollData>("CrossPromoScrollData");
    registry.Add<CrossPromoSettings>("CrossPromoSettings");
    registry.Add<CrossPromoUI>("CrossPromoUI");
    registry.Add<CrossPromoView>("CrossPromoView");
    registry.Add<ResettableRepositionToResizeCam>("ResettableRepositionToResizeCam");
    registry.Add<MoreAppsButton>("MoreAppsButton");
    registry.Add<MoreAppsButtonUIPanel>("MoreAppsButtonUIPanel");
    registry.Add<MoreAppsConfiguration>("MoreAppsConfiguration");
    registry.Add<MoreAppsInitializer>("MoreAppsInitializer");
    registry.Add<MoreAppsInterface>("MoreAppsInterface");
    registry.Add<MoreAppsManager>("MoreAppsManager");
    registry.Add<MoreAppsSettings>("MoreAppsSettings");
    registry.Add<MoreAppsUIAnchorScale>("MoreAppsUIAnchorScale");
    registry.Add<MoreAppsUIButton>("MoreAppsUIButton");
    registry.Add<MoreAppsUISpinner>("MoreAppsUISpinner");
}
