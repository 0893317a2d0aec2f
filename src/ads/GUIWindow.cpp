#include "ads/GUIWindow.h"

#include "engine/canvas/EventSystem.h"
#include "engine/developer/DeveloperOverlay.h"
#include "input/touch/TouchManager.h"

#include <imgui.h>
#include <utility>

void GUIWindow::OnCreated() {
    Engine::DeveloperOverlay::Drawing().Add(this, &GUIWindow::Draw);
}

// Here and not in Draw, which ends without a word when the overlay is hidden.
void GUIWindow::OnUpdate() {
    if (std::exchange(m_IsPointerInside, false))
        DisableTouches();
    else
        EnableTouches();
}

void GUIWindow::Draw() {
    const char* title = GetWindowTitle();
    if (!title) return;
    const ImVec2 screen = ImGui::GetIO().DisplaySize, size(screen.x / 1.3f, screen.y / 1.3f);
    ImGui::SetNextWindowSize(size, ImGuiCond_FirstUseEver);
    ImGui::SetNextWindowPos({(screen.x - size.x) / 2.0f, 100.0f}, ImGuiCond_FirstUseEver);
    ImGui::SetNextWindowCollapsed(true, ImGuiCond_FirstUseEver); // it covers most of the game
    ImGui::SetNextWindowBgAlpha(0.7f);
    if (ImGui::Begin(title)) DrawConsoleWindow();
    m_IsPointerInside =
        ImGui::IsWindowHovered(ImGuiHoveredFlags_ChildWindows | ImGuiHoveredFlags_AllowWhenBlockedByActiveItem);
    ImGui::End();
}

void GUIWindow::EnableTouches() {
    if (!std::exchange(m_ConsoleTouchesEnabled, false) || TouchManager::IsInstanceNull()) return;
    TouchManager::Instance().SetIsHandlingTouches(true);
    Engine::EventSystem::SetHandlingInput(true);
}

void GUIWindow::DisableTouches() {
    if (!TouchManager::Instance().IsHandlingTouches()) return; // by this window, or by somebody who gives them back
    m_ConsoleTouchesEnabled = true;
    TouchManager::Instance().SetIsHandlingTouches(false);
    Engine::EventSystem::SetHandlingInput(false);
}
