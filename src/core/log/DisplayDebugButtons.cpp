/*
 * Keeps the switch for the debug buttons in the preferences, apart from the layout fields, which
 * are described to the engine for each component.
 */
#include "core/log/DisplayDebugButtons.h"

#include "engine/data/Describe.h"
#include "engine/platform/Preferences.h"

void DisplayDebugButtons::Describe(Engine::Class<DisplayDebugButtons>& type) {
    type.Field("screenSpacePosition", &DisplayDebugButtons::m_ScreenSpacePosition)
        .Field("screenPercentageSize", &DisplayDebugButtons::m_ScreenPercentageSize)
        .Field("fontSize", &DisplayDebugButtons::m_FontSize);
}

bool DisplayDebugButtons::DisplayDebugButton() {
    // A stored number other than 1 counts as hidden.
    return Engine::Preferences::GetInt(SAVE_KEY, 1) == 1;
}

void DisplayDebugButtons::SetDisplayDebugButton(bool isShown) {
    Engine::Preferences::SetInt(SAVE_KEY, isShown ? 1 : 0);
}
