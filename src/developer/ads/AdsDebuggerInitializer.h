#pragma once
// With --ads-debugger the game begins on the screen on which ads are tried out; most modules start when that is closed.

#include "shell/modules/ModuleInitializer.h"
#include "shell/start/AppInitializer.h"

class AdsDebuggerInitializer : public DebugInitializer {
public:
    static constexpr const char* FLOW_PATH = "XML/Flow";
    static constexpr const char* ADVERTISEMENT_SCENE = "ADVERTISEMENT";

    static void Describe(Engine::Class<AdsDebuggerInitializer>& type);

    bool IsEnabled() const override;

protected:
    void AttemptInitialization() override;

private:
    void CloseDebugger();

    ModuleInitializer::List m_EarlyModules; // those that its screens can't do without
};
