#pragma once
// Shows what a DialogBuilder asks: a message and up to two buttons, which report and close nothing by themselves.

#include "shell/flow/View.h"

namespace Engine {
class Button;
class TextGraphic;
} // namespace Engine

class PlainDialogView : public View {
public:
    static void Describe(Engine::Class<PlainDialogView>& type);

    void OnViewLoaded(const Parameters& parameters) override;

private:
    std::string GetText(const char* key) const;
    void SetUpButton(Engine::Button* button, const char* textKey, const char* isEnabledKey,
                     void (PlainDialogView::*clicked)());
    void Call(const char* actionKey) const;
    void OnConfirmed() { Call("CONFIRMED_ACTION"); }
    void OnCancelled() { Call("CANCELLED_ACTION"); }

    Engine::Ref<Engine::TextGraphic> m_Message;
    Engine::Ref<Engine::Button> m_Confirm, m_Cancel;
};
