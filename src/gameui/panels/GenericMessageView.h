#pragma once
// The message box: one message and a button that closes it. GenericFunctions::ShowMessageBox opens it.

#include "shell/flow/View.h"

class BoundedText;
class UIButton;

class GenericMessageView : public View {
public:
    static void Describe(Engine::Class<GenericMessageView>& type);

    void OnViewLoaded(const Parameters& parameters) override;
    void OnNotify(ISubject& subject, const Engine::Value& args) override;
    void SetMessage(std::string_view message);

protected:
    void OnCreated() override;

private:
    Engine::Ref<BoundedText> m_MessageText;
    Engine::Ref<UIButton> m_CloseButton;
};
