/*
 * Turns the length of each frame into a rate, and every half second of game time writes the recent
 * and the overall mean into a text. The overlay draws that text between OnEnabled and OnDisabled.
 */
#include "graphics/helpers/ShowFPS.h"

#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/developer/DeveloperOverlay.h"

#include <imgui.h>

void ShowFPS::Describe(Engine::Class<ShowFPS>& type) {
    type.Field("showFPS", &ShowFPS::m_ShowFPS);
}

void ShowFPS::OnEnabled() {
    Engine::DeveloperOverlay::Drawing().Add(this, &ShowFPS::Draw);
}

void ShowFPS::OnDisabled() {
    Engine::DeveloperOverlay::Drawing().Remove(this, &ShowFPS::Draw);
}

void ShowFPS::OnUpdate() {
    const float delta = Engine::Time::Delta();
    if (delta <= 0.0f) return; // time stands still
    const float rate = Engine::Time::Scale() / delta;
    m_TimeLeft -= delta;
    m_AccumulatedTime += rate;
    m_TotalAccumulated += rate;
    ++m_Frames;
    ++m_TotalFrames;
    // With frames of 0.2 the time left goes 0.3, 0.1, -0.1, so the third one writes the text. The
    // excess is dropped when the time is set anew.
    if (m_TimeLeft > 0.0f) return;
    char text[64];
    std::snprintf(text, sizeof text, "%.2f fps %.2f avg fps", m_AccumulatedTime / float(m_Frames),
                  m_TotalAccumulated / float(m_TotalFrames));
    m_OutputText = text;
    m_AccumulatedTime = 0.0f;
    m_TimeLeft = UPDATE_INTERVAL;
    m_Frames = 0;
}

void ShowFPS::Draw() {
    if (!m_ShowFPS || m_OutputText.empty()) return;
    // ImGui wants End after every Begin, whatever Begin returns, so its result isn't needed.
    ImGui::Begin("Frame rate", nullptr, ImGuiWindowFlags_AlwaysAutoResize | ImGuiWindowFlags_NoDecoration);
    ImGui::TextUnformatted(m_OutputText.c_str());
    ImGui::End();
}
