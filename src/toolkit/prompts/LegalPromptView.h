#pragma once
// The legal notice: a dialog with rows that link to the whole texts, shown while the internet can be reached.

#include "toolkit/dialogs/DialogPromptView.h"

class LegalPopupConfiguration;
class ZUIImage;
namespace Engine {
class Template;
}

class LegalPromptView : public DialogPromptView {
public:
    static void Describe(Engine::Class<LegalPromptView>& type);
    static constexpr const char* CONFIG_KEY = "LEGAL_CONFIG";

    void OnViewLoaded(const Parameters& parameters) override;
    void CloseView(const Parameters& parameters) override;

protected:
    void OnCloseButtonReleased(IZUIButton& button) override;

private:
    void SetupElements(const LegalPopupConfiguration& configuration);
    void ToggleLinkVisibility(bool isVisible);

    Engine::Ref<Engine::SceneObject> m_LinkParent, m_LinkAnchor;
    std::shared_ptr<Engine::Template> m_LinkTemplate; // bears an ILegalPopupUIElement
    Engine::Ref<ZUIImage> m_ESRBLogo;
    bool m_HasLinks = false;
    bool m_HandleMultiTouchCachedValue = true;
};
