#pragma once
// For whatever needs the internet: it goes ahead, or the player is told why it can't.

#include "engine/base/Callback.h"

class NetworkReachabilityDialog {
public:
    // The second callback comes when the dialog has closed. True if the internet can be reached.
    static bool EvaluateConnectivity(const Engine::Callback<>& onNetworkReachable,
                                     const Engine::Callback<>& onNetworkUnreachable = {});
    static bool IsNetworkReachable();
    static void ShowNetworkUnreachable(const Engine::Callback<>& onClosed = {});
};
