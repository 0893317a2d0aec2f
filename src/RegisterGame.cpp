#include "RegisterGame.h"

#include "core/RegisterCore.h"
#include "graphics/RegisterGraphics.h"
#include "native/RegisterNative.h"

// One line for each folder that has classes of its own.
void RegisterGame() {
    RegisterCore();
    RegisterGraphics();
    RegisterNative();
}
