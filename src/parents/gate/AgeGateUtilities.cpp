#include "parents/gate/AgeGateUtilities.h"

#include "core/singletons/CoreServices.h"
#include "localization/locales/ILocalizationService.h"
#include "parents/gate/AgeGate.h"
#include "save/SaveManager.h"
#include "shell/services/IAdvertisements.h"

std::string AgeGateUtilities::GetLocalizedText(std::string_view key, std::string_view defaultValue) {
    const auto* service = CoreServices::Get<ILocalizationService>();
    return service && !key.empty() ? service->GetText(key, defaultValue) : std::string(defaultValue);
}

int AgeGateUtilities::GetAdulthoodAge() {
    const auto* advertisements = CoreServices::Get<IAdvertisements>();
    return advertisements ? advertisements->AdulthoodAge() : IAdvertisements::DefaultAdulthoodAge;
}

bool AgeGateUtilities::IsUnderage() {
    const auto* advertisements = CoreServices::Get<IAdvertisements>();
    return !advertisements || advertisements->IsUnderage();
}

void AgeGateUtilities::SaveBirthYear(int year) {
    SaveManager::Instance().Save(AgeGate::BIRTHYEAR_SAVE_KEY, year);
    if (auto* advertisements = CoreServices::Get<IAdvertisements>()) advertisements->UpdateUnderageStatus();
}
