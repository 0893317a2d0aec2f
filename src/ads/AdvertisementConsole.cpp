/*
 * Keeps a static list of log lines and shows it in two ways, as rows made from a template and as
 * text drawn with ImGui. Logging only adds a line and marks both views of the latest instance as
 * behind; each view catches up when its own turn comes, in OnLateUpdate or in DrawConsoleWindow.
 * Rows are made late and remembered in their line, so clearing the log destroys them too.
 */
#include "ads/AdvertisementConsole.h"

#include "engine/base/Static.h"
#include "engine/canvas/Button.h"
#include "engine/canvas/Layout.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/ScrollView.h"
#include "engine/canvas/TextGraphic.h"
#include "engine/canvas/Toggle.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"

#include <algorithm>
#include <imgui.h>
#include <utility>

namespace {

struct State {
    bool drawConsole = false, showGUIConsole = false;
    std::vector<AdvertisementConsole::AdvertisementEvent> contents;
    Engine::Ref<AdvertisementConsole> instance;
};
Engine::Static<State> s_State;

// Both tables are indexed by eLevel, so their order must follow that of the enum.
constexpr const char* LevelNames[] = {"SUCCESS", "INFO", "WARNING", "ERROR"};
constexpr Engine::Color LevelColors[] = {
    {0.5f, 0.95f, 0.5f, 1.0f}, {1.0f, 1.0f, 1.0f, 1.0f}, {1.0f, 0.9f, 0.35f, 1.0f}, {1.0f, 0.5f, 0.5f, 1.0f}};

} // namespace

void AdvertisementConsole::Describe(Engine::Class<AdvertisementConsole>& type) {
    using Self = AdvertisementConsole;
    type.Field("gridTemplate", &Self::m_GridTemplate).Needed().Field("gridParent", &Self::m_GridParent).Needed();
    type.Field("consoleScrollRect", &Self::m_ConsoleScrollRect).Needed();
    type.Field("clearButton", &Self::m_ClearButton).Field("toggles", &Self::m_Toggles);
}

// --- The log

void AdvertisementConsole::SetRecording(bool isRecording) {
    s_State->drawConsole = isRecording;
}
bool AdvertisementConsole::IsRecording() {
    return s_State->drawConsole;
}
void AdvertisementConsole::ToggleGUIConsole(bool show) {
    s_State->showGUIConsole = show;
}
bool AdvertisementConsole::ShowGUIConsole() {
    return s_State->showGUIConsole;
}
const std::vector<AdvertisementConsole::AdvertisementEvent>& AdvertisementConsole::GetContents() {
    return s_State->contents;
}

void AdvertisementConsole::LogMessage(eLevel level, std::string log) {
    if (!IsRecording()) return;
    // Tested before adding, so up to 201 lines stand: at 200 one more is added, and at 201 the log
    // is cleared and the new line is the first.
    if (s_State->contents.size() > MostLines) ClearConsole();
    s_State->contents.push_back({std::move(log), level, nullptr});
    RefreshConsole();
}

void AdvertisementConsole::ClearConsole() {
    // The list is empty before the first row is destroyed; the loop runs over the old lines, which
    // the exchange handed out.
    for (const AdvertisementEvent& line : std::exchange(s_State->contents, {}))
        Engine::Destroy(line.logObject.Get());
}

void AdvertisementConsole::RefreshConsole() {
    ScrollToBottom(); // which brings the rows up to date first
}

void AdvertisementConsole::ScrollToBottom() {
    if (AdvertisementConsole* console = s_State->instance.Get())
        console->m_IsListBehind = console->m_IsWindowBehind = true;
}

// --- As a list

void AdvertisementConsole::OnCreated() {
    GUIWindow::OnCreated();
    s_State->instance = this;
    if (m_ClearButton) m_ClearButton->Clicked.Add(&ClearConsole);
    // A toggle changes no row itself: the refresh makes OnLateUpdate call ShowRows, which asks
    // IsWanted anew for each line.
    for (const auto& toggle : m_Toggles)
        toggle->Toggled.Add({this, [](bool) { RefreshConsole(); }});
}

void AdvertisementConsole::OnLateUpdate() {
    if (!std::exchange(m_IsListBehind, false) || !m_ConsoleScrollRect) return;
    ShowRows();
    // The layout has to take in the new rows before the scrolling, or the position would be worked
    // out from the old height.
    Engine::Layout::Rebuild(*m_ConsoleScrollRect->GetContent());
    m_ConsoleScrollRect->SetNormalizedPosition(Engine::Axis::Vertical, 0.0f);
}

void AdvertisementConsole::ShowRows() {
    for (AdvertisementEvent& line : s_State->contents) {
        // Only lines without a row get one, so text and colour are set once, while visibility is
        // set on each pass.
        if (!line.logObject) {
            line.logObject = &m_GridTemplate->Make(m_GridParent.Get());
            auto* text = line.logObject->GetComponentInChildren<Engine::TextGraphic>(Engine::Inactive::Included);
            if (!text) throw std::runtime_error("Problem instantiating console logs");
            text->SetText(line.log);
            text->SetColor(LevelColors[int(line.level)]);
        }
        line.logObject->SetActive(IsWanted(line.level));
    }
}

bool AdvertisementConsole::IsWanted(eLevel level) const {
    // Without toggles every line shows. With them, a WARNING line needs "WARNING" or "All" to be
    // on; if all are off, nothing shows.
    return m_Toggles.empty() || std::ranges::any_of(m_Toggles, [&](const auto& toggle) {
               const std::string& name = toggle->GetObject().GetName();
               return toggle->IsOn() && (name == "All" || name == LevelNames[int(level)]);
           });
}

// --- In the overlay

const char* AdvertisementConsole::GetWindowTitle() const {
    return ShowGUIConsole() && s_State->instance == this ? "Advertisements" : nullptr;
}

void AdvertisementConsole::DrawConsoleWindow() {
    // Clearing comes before the loop over the lines, so the list doesn't change under it.
    if (ImGui::Button("Clear")) ClearConsole();
    ImGui::BeginChild("Lines");
    ImGui::PushTextWrapPos();
    for (const AdvertisementEvent& line : s_State->contents) {
        const Engine::Color color = LevelColors[int(line.level)];
        // The text goes through "%s" so that a percent sign in a log line isn't read as a format.
        ImGui::TextColored({color.r, color.g, color.b, color.a}, "%s", line.log.c_str());
    }
    ImGui::PopTextWrapPos();
    // Scrolls to the cursor, which stands below the last line here; it must come before EndChild,
    // while the child is still the current window.
    if (std::exchange(m_IsWindowBehind, false)) ImGui::SetScrollHereY(1.0f);
    ImGui::EndChild();
}
