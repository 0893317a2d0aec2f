#pragma once
// The screen that shows all of the toolkit at work. It writes down what was done last, and asks for three dialogs.

#include "toolkit/dialogs/ZUIView.h"

class ShakeButtonEffect;
class ZUIText;

class WidgetsDemonstration : public ZUIView {
public:
    static void Describe(Engine::Class<WidgetsDemonstration>& type);

    void OnViewLoaded(const Parameters& parameters) override;

protected:
    void OnUpdate() override;

private:
    void Report(const Engine::Component& widget, const std::string& value);
    void AskQuestion();
    void TellStory();

    Engine::Ref<ZUIText> m_Report;
    Engine::Ref<ShakeButtonEffect> m_Shake;
    Engine::Ref<Engine::SceneObject> m_QuestionButton, m_StoryButton, m_OfflineButton;
    std::vector<std::string> m_Story; // its lines
};
