#pragma once
// The phone's utilities: facts about the application and the device, free storage, popups, the busy spinner,
// store pages, local files. Static; each call goes to the phone.

#include "engine/base/Event.h"

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class SceneObject;
}

enum class eCameraAvailability { NONE, FRONT, BACK, BOTH, UNSPECIFIED_LOCATION };

class Utils {
public:
    // The application
    static std::string GetVersionCode();
    static std::string GetApplicationRevision();
    static std::string GetNativeApplicationVersion();
    static std::string GetNativeApplicationShortVersion();
    static std::string GetNativeApplicationName();
    static std::string GetVersionLabelString(); // "1.2.0 34"
    static void ClearData();                    // on internal devices only

    // The device
    static int64_t GetAvailableFreeSpace();    // bytes
    static double GetPreciseDeviceFreeSpace(); // whole megabytes
    static int GetDeviceFreeSpace();
    static double ConvertBytesToMegabytes(int64_t bytes);
    static std::string GetDeviceName();
    static eCameraAvailability GetDeviceCameraAvailability();
    static bool IsPrimaryCameraAvailable();
    static int GetAndroidAPILevel();
    static std::string GetNativeSystemVersion();
    static float GetDeviceVolume();
    static bool IsDeviceVolumeOff();
    static bool DeviceHasMicrophone();
    static int64_t GetDeviceUptime();
    static std::optional<std::string> GetUserCountry(); // "CA"
    static bool IsInternalDevice();

    // On screen
    static void ShowSpinner(bool show, bool useOverlay, std::string_view callbackObjectName);
    static Engine::Event<bool>& SpinnerShown(); // the game takes no touches meanwhile
    static bool IsSpinnerShown();
    // The answer goes to the INativePopupListener on the delegate's object.
    static void ShowNativePopup(std::string_view title, std::string_view message, std::string_view cancelButtonTitle,
                                const std::vector<std::string>& otherButtonTitles,
                                Engine::SceneObject* nativePopupDelegate, bool setCancelable);
    static void HideSystemUI();
    static void TriggerAndroidBackButton();
    static void OpenSettings();

    // Elsewhere on the phone
    static void OpenUrl(std::string_view url);
    static void OpenStore(std::string_view appId, std::string_view url, bool appendGameNameToCT);
    static void CloseStore() {} // on Android the store is another program
    static bool IsAppInstalled(std::string_view urlScheme);
    static bool IsYouTubeAppOnDevice();
    // The answer comes as this message to this object.
    static void GetGoogleAdvertisingID(std::string_view objectName, std::string_view callbackMethodName);
    static void RequestReview();
    static void SetApplicationIconBadgeNumber(int badgeNumber);

    // Files
    static std::string PersistentDataPath();
    static std::string GetExternalStorageDirectory();
    static bool CreateLocalFile(std::string_view filePath, std::string_view fileName, std::string_view text);
    static std::optional<std::string> RetrieveLocalFile(std::string_view filePath, std::string_view fileName);
    static bool HasInternalFile(std::string_view filePath, std::string_view fileName);
    static bool FileExistsInPackedAssets(std::string_view filename, bool addPrefix);
    static std::optional<std::vector<std::string>> GetAndroidAssets(std::string_view path);
    static std::string MoveFileFromApkToDisk(std::string_view fileName, std::string_view filePath,
                                             std::string_view destinationAbsolutePath);
    static std::string MoveFileFromObbToDisk(std::string_view fileName, std::string_view filePath,
                                             std::string_view destinationAbsolutePath);
};
