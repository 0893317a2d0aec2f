#include "promo/moreapps/MoreAppsModule.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "promo/moreapps/MoreAppsManager.h"
#include "shell/services/IMoreApps.h"

namespace {

class MoreAppsForScreens final : public Engine::Object, public IMoreApps {
public:
    MoreAppsForScreens() {
        MoreAppsManager::Instance().OnMoreAppsTapped.Add({this, [this] { OnMoreAppsTapped.Raise(); }});
        MoreAppsManager::Instance().OnMoreAppsFinished.Add({this, [this] { OnMoreAppsFinished.Raise(); }});
    }

    void OpenMoreApps() override { MoreAppsManager::Instance().OpenMoreApps(); }
    void ShowMoreAppsButton(std::string_view location, std::string_view templatePath) override {
        MoreAppsManager::Instance().ShowMoreAppsButton(std::string(location), std::string(templatePath));
    }
    void HideMoreAppsButton() override { MoreAppsManager::Instance().HideMoreAppsButton(); }
    void HideMoreAppsButtonImmediately(bool clearCache) override {
        MoreAppsManager::Instance().HideMoreAppsButtonImmediately(clearCache);
    }
    void LoadConfiguration() override { MoreAppsManager::Instance().Configuration()->Load(); }
};

} // namespace

void MoreAppsSettings::Describe(Engine::Class<MoreAppsSettings>& type) {
    type.Base<ModuleSettings>().Field("buttonTemplatePath", &MoreAppsSettings::m_ButtonTemplatePath);
    type.Field("overlayTemplatePath", &MoreAppsSettings::m_OverlayTemplatePath);
    type.Field("useUnscaledTime", &MoreAppsSettings::m_UseUnscaledTime);
}

void MoreAppsInitializer::InitializeModule() {
    if (m_Settings->m_ButtonTemplatePath.empty()) Fail("Missing button template path.");
    MoreAppsManager& manager = MoreAppsManager::Instance();
    manager.Initialize(m_Settings->m_ButtonTemplatePath, m_Settings->m_UseUnscaledTime);
    if (!m_Settings->m_OverlayTemplatePath.empty()) manager.SetCustomOverlayPath(m_Settings->m_OverlayTemplatePath);
    CoreServices::Set<IMoreApps>(std::make_shared<MoreAppsForScreens>());
    OnSuccess();
}

bool MoreAppsInitializer::IsModuleInitialized() const {
    return MoreAppsManager::Initialized();
}
