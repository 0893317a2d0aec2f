#pragma once
// What the save layer reports to analytics: trouble with its files, and the first launches of an install.

#include "telemetry/TelemetryParameters.h"

#include <exception>
#include <string_view>

class InvalidSignatureException;

class SaveManagerTelemetry {
public:
    enum class eEventType {
        MISMATCHED_HASH,
        MISMATCHED_LEGACY_HASH,
        HASH_WRITE_EXCEPTION,
        SAVE_FILE_WRITE_EXCEPTION,
        HASH_READ_EXCEPTION,
        SAVE_FILE_READ_EXCEPTION,
        MODULE_UPDATE_SUCCESS,
        MODULE_UPDATE_FAILURE,
        LEGACY_LOADING_FAILURE
    };

    static void SendEvent(std::string_view logType, eEventType eventType, TelemetryParameters parameters = {});
    static void SendException(std::string_view logType, eEventType eventType, const std::exception& error);
    // Tells the file's own signature and the data's size. The data and the right signature stay on the device: with
    // them an edited file could be made to pass.
    static void SendException(std::string_view logType, const InvalidSignatureException& error);
    static void LogException(std::string_view logType, const std::exception& error) {}
    static void LogICloudTelemetry(bool isAvailable) {}

    // Once for each install, when the telemetry service starts.
    static void LogNewInstall();
    static void SendFirstLaunchEvent();
};
