#pragma once
// The log in which the advertising tells all that it does; it keeps nothing unless a developer has asked for it.
// The log is static. The latest of these components shows it: as rows of a list, and in the developers' overlay.

#include "ads/GUIWindow.h"
#include "engine/base/Text.h"

#include <memory>

namespace Engine {
class Button;
class ScrollView;
class Template;
class Toggle;
} // namespace Engine

class AdvertisementConsole : public GUIWindow {
public:
    enum class eLevel { SUCCESS, INFO, WARNING, ERROR };
    struct AdvertisementEvent {
        std::string log;
        eLevel level;
        Engine::Ref<Engine::SceneObject> logObject; // its row, once it has one
    };
    static constexpr size_t MostLines = 200; // beyond that it begins anew

    static void Describe(Engine::Class<AdvertisementConsole>& type);

    static void SetRecording(bool isRecording);
    static bool IsRecording();
    static void LogMessage(eLevel level, std::string log);
    // With {0}, {1} … filled in.
    static void LogSuccess(std::string_view format, const auto&... values) { Log(eLevel::SUCCESS, format, values...); }
    static void LogInfo(std::string_view format, const auto&... values) { Log(eLevel::INFO, format, values...); }
    static void LogWarning(std::string_view format, const auto&... values) { Log(eLevel::WARNING, format, values...); }
    static void LogError(std::string_view format, const auto&... values) { Log(eLevel::ERROR, format, values...); }
    static void LogServiceResponse(eLevel level, std::string_view message) {
        Log(level, "|-> SDK response: {0}", message);
    }

    static const std::vector<AdvertisementEvent>& GetContents();
    static void ClearConsole();
    static void RefreshConsole();
    static void ScrollToBottom();
    // The window in the overlay.
    static void ToggleGUIConsole(bool show);
    static bool ShowGUIConsole();

protected:
    void OnCreated() override;
    void OnEnabled() override { ScrollToBottom(); }
    void OnLateUpdate() override;
    const char* GetWindowTitle() const override;
    void DrawConsoleWindow() override;

private:
    static void Log(eLevel level, std::string_view format, const auto&... values) {
        if (IsRecording()) LogMessage(level, Engine::Text::Format(format, values...));
    }
    void ShowRows();
    bool IsWanted(eLevel level) const;

    std::shared_ptr<Engine::Template> m_GridTemplate;
    Engine::Ref<Engine::SceneObject> m_GridParent;
    Engine::Ref<Engine::ScrollView> m_ConsoleScrollRect;
    Engine::Ref<Engine::Button> m_ClearButton;
    std::vector<Engine::Ref<Engine::Toggle>> m_Toggles;    // each named after a level, or "All"
    bool m_IsListBehind = false, m_IsWindowBehind = false; // they have yet to scroll to the last line
};
