#include "engine/phone/NativeLayer.h"

#include "engine/base/Static.h"
#include "engine/base/Threads.h"

namespace Engine {

namespace {
struct Layer {
    std::vector<NativeQuestion> questions;
    bool isSpinnerShown = false;
    bool isSpinnerDark = false;
    std::function<void()> spinnerCancelled;
};
Static<Layer> s_Layer;
} // namespace

void NativeLayer::Ask(NativeQuestion question) {
    s_Layer->questions.push_back(std::move(question));
}

const NativeQuestion* NativeLayer::GetQuestion() {
    return s_Layer->questions.empty() ? nullptr : &s_Layer->questions.back();
}

bool NativeLayer::Press(int button) {
    auto& questions = s_Layer->questions;
    if (questions.empty() || button < 0 || button >= int(questions.back().buttons.size())) return false;
    if (questions.back().answered)
        Jobs::OnMainThread([answered = questions.back().answered, button] { answered(button); });
    questions.pop_back();
    return true;
}

void NativeLayer::ShowSpinner(bool isShown, bool isDark, std::function<void()> cancelled) {
    s_Layer->isSpinnerShown = isShown;
    s_Layer->isSpinnerDark = isDark;
    s_Layer->spinnerCancelled = std::move(cancelled);
}
bool NativeLayer::IsSpinnerShown() {
    return s_Layer->isSpinnerShown;
}
bool NativeLayer::IsSpinnerDark() {
    return s_Layer->isSpinnerDark;
}

bool NativeLayer::HasFocus() {
    return s_Layer->isSpinnerShown || !s_Layer->questions.empty();
}

void NativeLayer::PressBack() {
    if (const NativeQuestion* question = GetQuestion()) {
        if (question->isCancellable) s_Layer->questions.pop_back();
    } else if (s_Layer->isSpinnerShown && s_Layer->spinnerCancelled) {
        Jobs::OnMainThread(s_Layer->spinnerCancelled);
    }
}

} // namespace Engine
