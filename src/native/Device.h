#pragma once
// Whether this is one of the maker's own test devices: by its name, by a marker file, or because an internal host of
// the local network answers it. Static; the network is asked again whenever somebody wants to know for sure.

#include "engine/base/Event.h"

#include <string>

class Device {
public:
    static bool IsInternal();

    // Asks the network, unless it has said yes in this run. Raises FileRequestComplete when the answer is known,
    // which may be before this returns.
    static void UpdateStatus();
    static Engine::Event<>& FileRequestComplete();

private:
    static void OnNetworkFileRequestCompleted(bool success);
    static void LogStatus();
};

// What the device itself tells.
class AndroidDevice {
public:
    static std::string Name();
    static bool IsInternal();
    static bool HasZuvekGameFile(std::string_view fileName);
    static void Log(std::string_view message);
    static std::string ToString();
};
