#pragma once
// Keys that several parts of the game share.

namespace GameConstants {

inline constexpr bool PARENT_PAGE_ENABLED = false;

// Actions of the flow graph.
inline constexpr const char* FLOW_ACTION_CLOSE = "CLOSE";
inline constexpr const char* FLOW_GO_TO_MESSAGE_BOX_POPUP = "GO_TO_MESSAGE_BOX_POPUP";
inline constexpr const char* FLOW_ACTION_GO_TO_KIDGALLERY = "GO_TO_KIDGALLERY";
inline constexpr const char* GO_TO_CHARTBOOST_AGE_GATE_POPUP = "GO_TO_CHARTBOOST_AGE_GATE_POPUP";

// Parameters of views.
inline constexpr const char* MESSAGE_BOX_TEXT_KEY = "MessageBoxText";
inline constexpr const char* ORDER_RIBBON_POPUP_KEY = "ORDER_RIBBON_POPUP";

// Places, for advertisements and telemetry.
inline constexpr const char* FLOW_LOCATION_MAIN_MENU = "MainMenu";
inline constexpr const char* LOCATION_GALLERY = "Album";

inline constexpr const char* MORE_APPS_BUTTON_MAIN_MENU_TEMPLATE_PATH = "Templates/MoreApps/MoreAppsMainMenuButton";
inline constexpr const char* MORE_APPS_BUTTON_INGAME_TEMPLATE_PATH = "Templates/MoreApps/MoreAppsInGameButton";
inline constexpr const char* GRILLED_FRUIT_KABOBS_RECIPE_NAME = "GrilledFruitKabobs";

// What a cutter makes of the pie. Each names the folder of its templates.
inline constexpr const char* SHAPE_CIRCLE = "Circle";
inline constexpr const char* SHAPE_HEART = "Heart";
inline constexpr const char* SHAPE_STRAWBERRY = "Strawberry";

} // namespace GameConstants
