/*
 * Draws the clock's state as one line at the bottom of the screen while the component is enabled,
 * green when the time is trusted and red when it isn't.
 */
#include "save/clock/ValidatedTimeDebugGUI.h"

#include "engine/data/Describe.h"
#include "engine/developer/DeveloperOverlay.h"
#include "save/clock/ValidatedTime.h"

#include <cmath>
#include <imgui.h>

void ValidatedTimeDebugGUI::Describe(Engine::Class<ValidatedTimeDebugGUI>& type) {
    type.Base<Engine::Component>();
}

void ValidatedTimeDebugGUI::OnEnabled() {
    Engine::DeveloperOverlay::Drawing().Add(this, &ValidatedTimeDebugGUI::Draw);
}
// Removes the same object and method that OnEnabled added, so the overlay doesn't call a disabled
// component.
void ValidatedTimeDebugGUI::OnDisabled() {
    Engine::DeveloperOverlay::Drawing().Remove(this, &ValidatedTimeDebugGUI::Draw);
}

void ValidatedTimeDebugGUI::Draw() {
    const std::string text = ValidatedTime::ToString();
    const ImVec2 screen = ImGui::GetIO().DisplaySize;
    // Scales with the screen: a height of 1000 gives text of size 20, placed 10 above the lower
    // edge and with its second copy shifted by 1.
    const float size = std::round(screen.y / 50.0f);
    const ImVec2 area = ImGui::GetFont()->CalcTextSizeA(size, screen.x, 0.0f, text.c_str());
    const ImU32 color = ValidatedTime::IsTrusted() ? IM_COL32(0, 255, 0, 255) : IM_COL32(255, 0, 0, 255);
    const float bold = size / 20.0f; // the font has no such face: it is drawn twice
    for (const float shift : {0.0f, bold})
        ImGui::GetForegroundDrawList()->AddText(ImGui::GetFont(), size,
                                                {(screen.x - area.x) / 2.0f + shift, screen.y - area.y - size / 2.0f},
                                                color, text.c_str());
}
