#pragma once
// Short messages to the player, in the game's message box.

#include <string_view>

class GenericFunctions {
public:
    static void ShowMessageBox(std::string_view message);
    static void ShowNoWifiPopup();
};
