/*
 * Checks the free space at start-up and either goes on or stops with a popup. Enough space leads
 * to OnSuccess, after the attribution listener is prewarmed if the settings ask for it. Too little
 * leads to a popup with one button, which calls OnFailure; until it is pressed, neither result is
 * reported.
 */
#include "native/NativeUtilitiesModule.h"

#include "core/singletons/CoreServices.h"
#include "engine/data/Describe.h"
#include "localization/locales/ILocalizationService.h"
#include "native/NativePopupProxy.h"
#include "native/Utils.h"
#include "telemetry/attribution/SearchAdAttributionDetailsListener.h"

namespace {
std::string GetLocalizedText(const std::string& key) {
    // Without a localization service the key itself is shown, so the default keys "Error" and "OK"
    // can still be read.
    const auto* localization = CoreServices::Get<ILocalizationService>();
    return localization ? localization->GetText(key, key) : key;
}
} // namespace

void NativeUtilitiesSettings::Describe(Engine::Class<NativeUtilitiesSettings>& type) {
    type.Base<ModuleSettings>()
        .Field("isNativeAudioEnabled", &NativeUtilitiesSettings::m_IsNativeAudioEnabled)
        .Field("isSearchAdAttributionEnabled", &NativeUtilitiesSettings::m_IsSearchAdAttributionEnabled)
        .Field("requiredFreeSpace", &NativeUtilitiesSettings::m_RequiredFreeSpace)
        .Field("storageErrorMessageKey", &NativeUtilitiesSettings::m_StorageErrorMessageKey)
        .Field("storageErrorTitleKey", &NativeUtilitiesSettings::m_StorageErrorTitleKey)
        .Field("storageErrorButtonKey", &NativeUtilitiesSettings::m_StorageErrorButtonKey);
}

void NativeUtilitiesInitializer::InitializeModule() {
    // Exactly the required amount is enough: with 1000 required, 999 bytes stop the start-up and
    // 1000 let it go on.
    if (Utils::GetAvailableFreeSpace() < m_Settings->RequiredFreeSpace()) return ShowInsufficientFreeSpaceDialog();
    if (m_Settings->IsSearchAdAttributionEnabled()) SearchAdAttributionDetailsListener::PrewarmInstance();
    OnSuccess();
}

bool NativeUtilitiesInitializer::IsModuleInitialized() const {
    return !SearchAdAttributionDetailsListener::IsInstanceNull();
}

void NativeUtilitiesInitializer::ShowInsufficientFreeSpaceDialog() {
    // Each popup gets an object of its own, which NativePopupProxy destroys once the button is
    // pressed.
    auto& popup = Engine::SceneObject::Create("NativePopupProxy").AddComponent<NativePopupProxy>();
    popup.Message = GetLocalizedText(m_Settings->StorageErrorMessageKey());
    popup.Title = GetLocalizedText(m_Settings->StorageErrorTitleKey());
    // The text must not be empty: Utils::ShowNativePopup refuses a popup without a cancel text,
    // and OnFailure would then not be called.
    popup.SetButton(0, GetLocalizedText(m_Settings->StorageErrorButtonKey()),
                    {this, &NativeUtilitiesInitializer::OnFailure});
    popup.Show();
}
