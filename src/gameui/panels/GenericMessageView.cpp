/*
 * Shows the text from its parameters and listens to its close button. It doesn't close itself: a
 * press triggers the close action of the flow, which decides what follows.
 */
#include "gameui/panels/GenericMessageView.h"

#include "engine/data/Describe.h"
#include "gameui/buttons/UIButton.h"
#include "gameui/texts/BoundedText.h"
#include "shell/flow/FlowManager.h"
#include "shell/flow/GameConstants.h"

void GenericMessageView::Describe(Engine::Class<GenericMessageView>& type) {
    type.Base<View>().Field("messageText", &GenericMessageView::m_MessageText).Needed();
    type.Field("closeButton", &GenericMessageView::m_CloseButton).Needed();
}

void GenericMessageView::OnCreated() {
    m_CloseButton->RegisterObserver(*this);
}

void GenericMessageView::OnViewLoaded(const Parameters& parameters) {
    View::OnViewLoaded(parameters);
    // Without this parameter the text stays as it is, while a value that holds no string empties
    // it.
    if (const Engine::Value* message = parameters.Find(GameConstants::MESSAGE_BOX_TEXT_KEY))
        SetMessage(message->Or<std::string>(""));
}

void GenericMessageView::SetMessage(std::string_view message) {
    m_MessageText->UpdateText(message);
}

void GenericMessageView::OnNotify(ISubject& subject, const Engine::Value& args) {
    View::OnNotify(subject, args);
    if (m_CloseButton->IsFired(subject, args)) FlowManager::Instance().TriggerAction(GameConstants::FLOW_ACTION_CLOSE);
}
