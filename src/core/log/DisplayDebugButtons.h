#pragma once
// Whether the developers' buttons are shown, and where a scene wants its one. The switch is remembered with the
// player's preferences; at first they are shown.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class DisplayDebugButtons : public Engine::Component {
public:
    static constexpr const char* SAVE_KEY = "ShowDebug";
    static void Describe(Engine::Class<DisplayDebugButtons>& type);

    static bool DisplayDebugButton();
    static void SetDisplayDebugButton(bool isShown);

    // All in shares of the screen.
    Engine::Vector2 GetScreenSpacePosition() const { return m_ScreenSpacePosition; }
    Engine::Vector2 GetScreenPercentageSize() const { return m_ScreenPercentageSize; }
    float GetFontSize() const { return m_FontSize; }

private:
    Engine::Vector2 m_ScreenSpacePosition{0.75f, 0.0f};
    Engine::Vector2 m_ScreenPercentageSize{0.25f, 0.1f};
    float m_FontSize = 0.02f;
};
