/*
 * Calls the registration function of one folder after another, in a fixed order and without state
 * of its own. That a second call does no harm therefore rests on the called functions, since
 * nothing here remembers that the first has happened.
 */
#include "RegisterGame.h"

#include "audio/RegisterAudio.h"
#include "config/RegisterConfig.h"
#include "core/RegisterCore.h"
#include "gameui/RegisterGameUI.h"
#include "graphics/RegisterGraphics.h"
#include "localization/RegisterLocalization.h"
#include "input/RegisterInput.h"
#include "input/trays/RegisterTrays.h"
#include "native/RegisterNative.h"
#include "recipes/RegisterRecipes.h"
#include "save/RegisterSave.h"
#include "shell/RegisterShell.h"
#include "telemetry/RegisterTelemetry.h"
#include "toolkit/RegisterToolkit.h"

// One line for each folder that has classes of its own.
void RegisterGame() {
    RegisterCore();
    RegisterGraphics();
    RegisterLocalization();
    RegisterInput();
    RegisterGameUI();
    RegisterTrays();
    RegisterNative();
    RegisterShell();
    RegisterConfig();
    RegisterSave();
    RegisterAudio();
    RegisterTelemetry();
    RegisterToolkit();
    RegisterRecipes();
}
