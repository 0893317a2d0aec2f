#pragma once
// Whether the developers' buttons are shown. It is remembered with the player's preferences; at first they are.

class DisplayDebugButtons {
public:
    static constexpr const char* SAVE_KEY = "ShowDebug";
    static bool DisplayDebugButton();
    static void SetDisplayDebugButton(bool isShown);
};
