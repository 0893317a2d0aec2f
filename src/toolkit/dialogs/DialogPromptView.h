#pragma once
// Shows what a DialogBuilder asks. Its buttons only report, but for the one in the corner, which closes it.
// All parts of its scene may be missing.

#include "engine/base/Event.h"
#include "toolkit/dialogs/ZUIView.h"

class IZUIButton;
class ZUIButton;
class ZUIText;
class ZUITextContent;

class DialogPromptView : public ZUIView {
public:
    static void Describe(Engine::Class<DialogPromptView>& type);
    static constexpr int PHONE_TEXT_SIZE = 50;
    static constexpr const char* NO_INTERNET_POPUP_MSG_KEY = "NO_INTERNET_POPUP_MSG";

    void OnViewLoaded(const Parameters& parameters) override;
    using ZUIView::CloseView;
    // Asks the flow manager to.
    void CloseView();

protected:
    void OnCreated() override;
    void OnViewOpened() override;
    void OnFocusGain() override;
    void OnViewClosed() override;
    virtual void OnCloseButtonReleased(IZUIButton& button) { CloseView(); }

    static bool IsLocalized(const Parameters& parameters);
    // Empty for what is no text; a backslash and an n break the line.
    static std::string GetFlowParameterText(const Parameters& parameters, std::string_view key);
    static std::string GetLocalizedText(std::string_view key, std::string_view defaultValue = {});
    static void SetText(ZUIText* text, std::string_view value, bool isLocalizationKey);

    Engine::Ref<ZUIButton> m_BackgroundButton, m_CancelButton, m_CloseButton, m_ConfirmButton;
    Engine::Ref<ZUIText> m_Message, m_Title;
    Engine::Ref<ZUITextContent> m_ScrollableMessage;
    Engine::Ref<Engine::SceneObject> m_ButtonsContainer, m_MessageContainer, m_ScrollableMessageContainer;
    Engine::Ref<Engine::SceneObject> m_TitleContainer, m_Overlay;
    bool m_ShouldCloseOnFocusGain = true; // when what was opened over it has closed

private:
    void TakeCallbacks();
    void SetUpButtons();
    void AddDynamicButton(const std::string& text, const Engine::Callback<>& action);
    void SetUpButton(ZUIButton* button, bool isShown, const char* textKey,
                     void (DialogPromptView::*released)(IZUIButton&));
    void SetUpContent();
    void AddDynamicContent();
    // False if the parameter is empty.
    bool ShowText(ZUIText* text, const char* key);

    void OnCancelButtonReleased(IZUIButton&) { m_Cancelled.Raise(); }
    void OnConfirmButtonReleased(IZUIButton&) { m_Confirmed(); }
    void OnInternetStatusChanged(bool isReachable);

    Parameters m_Request; // what it was loaded with
    Engine::Event<> m_Cancelled, m_Closed;
    Engine::Callback<> m_Confirmed, m_Opened;
};
