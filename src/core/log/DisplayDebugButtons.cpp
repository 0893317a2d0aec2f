#include "core/log/DisplayDebugButtons.h"

#include "engine/platform/Preferences.h"

bool DisplayDebugButtons::DisplayDebugButton() {
    return Engine::Preferences::GetInt(SAVE_KEY, 1) == 1;
}

void DisplayDebugButtons::SetDisplayDebugButton(bool isShown) {
    Engine::Preferences::SetInt(SAVE_KEY, isShown ? 1 : 0);
}
