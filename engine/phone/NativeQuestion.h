#pragma once
// A question of the phone with up to a few buttons. Shown on the native layer until one of them is pressed.

#include "engine/phone/NativeSurface.h"

#include <string>
#include <vector>

namespace Engine {

class NativeQuestion final : public NativeSurface {
public:
    // The answer is the number of the button. The first one cancels.
    // One that can be dismissed also goes, without an answer, by the back key.
    static void Ask(std::string title, std::string message, const std::vector<std::string>& buttons,
                    bool canBeDismissed, std::function<void(int button)> answered);

    void Draw(NativeBrush& brush) override;
    void PressBack() override;
    bool HasText(std::string_view words) const override;

private:
    std::string m_Title;
    std::string m_Message;
    bool m_CanBeDismissed = false;
};

} // namespace Engine
