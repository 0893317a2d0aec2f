#pragma once
// A row of the legal notice, and what the notice's buttons do. Owned by their scene objects.

#include "toolkit/prompts/LegalPopupConfiguration.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

class ZUIText;

class ILegalPopupUIElement {
public:
    virtual ~ILegalPopupUIElement() = default;
    virtual void Setup(const LegalPopupConfiguration::PopupItem& item) = 0;
};

// Opens an address in the web view, as soon as a finger is on its button.
class OpenLinkButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<OpenLinkButtonEffect>& type);
    static constexpr const char* LINK_PRESSED_PARAM = "Link";

    std::string URL;
    bool UseAgeGate = true;

protected:
    void OnButtonPressed(IZUIButton& button) override;
    void OnButtonReleased(IZUIButton& button) override;

private:
    void OpenLink();

    Engine::Ref<ZUIText> m_Text;
};

class LegalLink : public Engine::Component, public ILegalPopupUIElement {
public:
    static void Describe(Engine::Class<LegalLink>& type);

    void Setup(const LegalPopupConfiguration::PopupItem& item) override;

private:
    Engine::Ref<ZUIText> m_Text;
    Engine::Ref<OpenLinkButtonEffect> m_ButtonEffect;
};

// On the button that confirms the notice.
class TelemetryEventButtonEffect : public ZUIButtonEffect {
protected:
    void OnButtonReleased(IZUIButton& button) override;
};
