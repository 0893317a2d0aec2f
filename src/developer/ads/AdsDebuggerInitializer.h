#pragma once
// With --ads-debugger the game begins on the screen on which ads are tried out; the modules start when that is closed.

#include "shell/start/AppInitializer.h"

class AdsDebuggerInitializer : public DebugInitializer {
public:
    static constexpr const char* FLOW_PATH = "XML/Flow";
    static constexpr const char* ADVERTISEMENT_SCENE = "ADVERTISEMENT";

    bool IsEnabled() const override;

protected:
    void AttemptInitialization() override;

private:
    void CloseDebugger();
};
