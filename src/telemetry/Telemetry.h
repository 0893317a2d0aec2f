#pragma once
// The game's catalogue of analytics events: what the names of operations mean that recipes, buttons and screens use.

#include "engine/base/Value.h"

#include <string_view>

class Telemetry {
public:
    // What screens log themselves. Everything else is called by name.
    static void MainMenuSession_Start();
    static void MainMenuIntro_Completed(std::string_view result); // "Skipped", "Not_Skipped"
    static void InGameBooth_Select_Paid(std::string_view result); // the recipe's name
    static void InGamePause(std::string_view result);             // "SoundOn", "SoundOff", "Cancel", "Home"
    static void Album(std::string_view location);
    static void Album_PictureTap(std::string_view location);
    static void Album_Picture_Device_Saved(std::string_view result); // "Success", "Failure"
};

class TelemetryInvoker {
public:
    // Logs what the catalogue says of the operation; one that it lacks is passed over. The argument is a text, a list
    // of texts or none, as the operation needs it: another kind raises std::invalid_argument.
    static void Call(std::string_view methodName, const Engine::Value& param = {});
    // For the checker of the content: what would be wrong with that call. Empty if nothing.
    static std::string FindFault(std::string_view methodName, const Engine::Value& param);
};
