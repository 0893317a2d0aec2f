#pragma once
// The phone's own layer, above everything that the game draws: questions with buttons, and the busy spinner.
// It works before any scene, font or language of the game is loaded. Static; lives for the whole run.

#include <functional>
#include <string>
#include <vector>

namespace Engine {

struct NativeQuestion {
    std::string title;
    std::string message;
    std::vector<std::string> buttons; // the first one cancels
    bool isCancellable = false;       // whether the back key closes it without an answer
    // In a later frame, with the number of the button. Give it copies of all that it needs.
    std::function<void(int button)> answered;
};

class NativeLayer {
public:
    // The latest question lies on top; the ones below wait.
    static void Ask(NativeQuestion question);
    // None when there is no question.
    static const NativeQuestion* GetQuestion();
    // As the player presses a button of the question on top. False if it has no such button.
    static bool Press(int button);

    // Over a dark ground or not. The back key calls back, and leaves the spinner to whoever shows it.
    static void ShowSpinner(bool isShown, bool isDark = false,
                            std::function<void()> cancelled = nullptr);
    static bool IsSpinnerShown();
    static bool IsSpinnerDark();

    // While something of its own is on screen, touches and keys are for this layer alone.
    static bool HasFocus();
    static void PressBack();
};

} // namespace Engine
