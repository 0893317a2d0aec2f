#pragma once
// The ring of dots that turns while the player has to wait. There is one at most.

#include "engine/phone/NativeSurface.h"

namespace Engine {

class NativeSpinner final : public NativeSurface {
public:
    // Over a dark ground or not. The back key tells whoever waits, and leaves it to them to hide the spinner.
    static void Show(bool isDark, std::function<void()> cancelled);
    static void Hide();
    // For other surfaces that wait.
    static void DrawRing(NativeBrush& brush);

    void Draw(NativeBrush& brush) override;
    void PressBack() override;

private:
    bool m_IsDark = false;
    std::function<void()> m_Cancelled;
};

} // namespace Engine
