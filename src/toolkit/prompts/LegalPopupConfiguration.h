#pragma once
// What the legal notice says and links to. Without content there is none. Owned by LegalRequirementsInitializer.

#include "config/SwrveDynamicConfiguration.h"
#include "config/UrlMap.h"

class LegalPopupConfiguration : public SwrveDynamicConfiguration {
public:
    static constexpr const char* CONFIG_FILENAME = "LegalPopup";
    struct PopupItem {
        std::string TextKey;
        LocalizedUrl UrlMap;
        bool UseAgeGate = true;
    };

    std::string Key() const override { return CONFIG_FILENAME; }

    bool Enabled() const { return m_Enabled; }
    const std::string& TitleKey() const { return m_TitleKey; }
    const std::string& MessageKey() const { return m_MessageKey; } // another one is another notice
    const std::vector<PopupItem>& Links() const { return m_Links; }
    bool ShowESRB() const { return m_ShowESRB; }
    bool ShowCloseButton() const { return m_ShowCloseButton; }
    bool InternalForceShow() const { return m_InternalForceShow; } // at every start of an internal device
    bool DidUpdateFromServer() const { return true; }

protected:
    void LoadFromJsonFile(const JSONFile& json) override;

private:
    bool m_Enabled = false;
    std::string m_TitleKey, m_MessageKey;
    std::vector<PopupItem> m_Links;
    bool m_ShowESRB = true, m_ShowCloseButton = false, m_InternalForceShow = false;
};
