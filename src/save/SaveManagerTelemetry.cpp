/*
 * Turns trouble with the save files into debug events, and reports installs and first launches as
 * dated events. Both exception overloads end in SendEvent, which adds the name of the event type.
 * The launch reports leave keys in the save manager as marks: a key's presence counts, not its
 * value.
 */
#include "save/SaveManagerTelemetry.h"

#include "engine/base/Text.h"
#include "engine/platform/Digests.h"
#include "save/SaveManager.h"
#include "save/SignedSaveFile.h"
#include "save/clock/ValidatedTime.h"
#include "telemetry/ZuvekTelemetry.h"

namespace {

// Indexed by the enum's number, so both must keep the same order: MODULE_UPDATE_SUCCESS is 6 and
// finds the seventh name.
constexpr const char* EventTypeNames[] = {
    "MISMATCHED_HASH",           "MISMATCHED_LEGACY_HASH", "HASH_WRITE_EXCEPTION",
    "SAVE_FILE_WRITE_EXCEPTION", "HASH_READ_EXCEPTION",    "SAVE_FILE_READ_EXCEPTION",
    "MODULE_UPDATE_SUCCESS",     "MODULE_UPDATE_FAILURE",  "LEGACY_LOADING_FAILURE"};
constexpr const char* FirstLaunchKey = "FirstLaunch";
constexpr const char* NewInstallKey = "ZuvekNewInstall";

void LogWithDate(const char* eventName, const char* parameter) {
    ZuvekTelemetry::LogEvent(eventName, {{parameter, ValidatedTime::UtcTime().Format("dd/MM/yyyy")}}, true);
}

} // namespace

void SaveManagerTelemetry::SendEvent(std::string_view logType, eEventType eventType, TelemetryParameters parameters) {
    parameters.Set("eventType", EventTypeNames[int(eventType)]);
    ZuvekTelemetry::LogDebug(logType, std::move(parameters));
}

void SaveManagerTelemetry::SendException(std::string_view logType, eEventType eventType, const std::exception& error) {
    SendEvent(logType, eventType, {{"EXCEPTION", error.what()}});
}

void SaveManagerTelemetry::SendException(std::string_view logType, const InvalidSignatureException& error) {
    // This is the signature read from the file, not the computed one. It has no value when the
    // file held none or it couldn't be decoded, and "null" is sent then.
    const auto& expected = error.ExpectedSignature();
    SendEvent(logType, eEventType::MISMATCHED_HASH,
              {{"expectedSignature", expected ? Engine::Digests::ToBase64(*expected) : "null"},
               {"signedDataSize", Engine::Text::From(error.SignedData().size())}});
}

void SaveManagerTelemetry::LogNewInstall() {
    SaveManager& saveManager = SaveManager::Instance();
    if (saveManager.ContainsKey(NewInstallKey)) return;
    saveManager.AddCloudKey(NewInstallKey, false);
    if (saveManager.Load(NewInstallKey, true)) {
        // Once this key is there, the test at the top ends later calls early.
        saveManager.Save(NewInstallKey, false);
        saveManager.SyncCloudService();
        LogWithDate("NewInstall", "NEW_INSTALL_DATE");
    } else {
        LogWithDate("ReInstall", "REINSTALL_DATE");
    }
}

void SaveManagerTelemetry::SendFirstLaunchEvent() {
    // Asked first, because Instance() would make the manager.
    if (SaveManager::IsInstanceNull()) return;
    SaveManager& saveManager = SaveManager::Instance();
    if (!saveManager.IsFirstLaunch() || saveManager.ContainsKey(FirstLaunchKey)) return;
    LogWithDate("FirstLaunch", "FIRST_LAUNCH_DATE");
    saveManager.Save(FirstLaunchKey, false);
}
