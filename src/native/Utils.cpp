/*
 * Passes the game's requests to Java methods by name and turns the answers into C++ types. The
 * Call helper reaches one Java class; popups go to a class of their own, and links go through the
 * engine. Some requests are checked first, for empty texts, an internal device or the internet,
 * and end here if the check fails. The state kept here is the spinner's flag and its event.
 */
#include "native/Utils.h"

#include "core/log/Vevovov.h"
#include "engine/base/Static.h"
#include "engine/phone/Java.h"
#include "engine/phone/Links.h"
#include "engine/scene/SceneObject.h"
#include "native/Device.h"
#include "native/INativePopupListener.h"
#include "native/ZuvekInternetReachability.h"

#include <cmath>

namespace {

constexpr const char* DEBUG_TAG = "NativeUtilities";
// Java gets the separator along with the joined titles. A title that contains it couldn't be told
// from two titles.
constexpr const char* NATIVE_POPUP_BUTTON_NAME_SEPARATOR = "__-__";

Engine::Static<bool> s_IsSpinnerShown;

// The method's name, its arguments and the result type have to agree with the Java side; the
// compiler can't check that. Without a named type the result is void.
template <class Result = void, class... Arguments>
Result Call(std::string_view method, const Arguments&... arguments) {
    return Engine::JavaClass("com.NativeUtilities.Utils.Utils").Call<Result>(method, arguments...);
}

} // namespace

std::string Utils::GetVersionCode() {
    return Call<std::string>("GetApplicationVersionCode");
}
std::string Utils::GetApplicationRevision() {
    return GetVersionCode();
}
std::string Utils::GetNativeApplicationVersion() {
    return Call<std::string>("GetApplicationVersion");
}
std::string Utils::GetNativeApplicationShortVersion() {
    return GetNativeApplicationVersion();
}
std::string Utils::GetNativeApplicationName() {
    return Call<std::string>("GetApplicationName");
}
std::string Utils::GetVersionLabelString() {
    return GetNativeApplicationVersion() + " " + GetVersionCode();
}
void Utils::ClearData() {
    if (IsInternalDevice()) Call("clearAllData");
}

int64_t Utils::GetAvailableFreeSpace() {
    return Call<int64_t>("GetDeviceFreeSpace");
}
double Utils::GetPreciseDeviceFreeSpace() {
    // Whole-number division comes before the conversion, so the fraction is gone: 1572864 bytes
    // are one and a half megabytes but give 1.0.
    return double(GetAvailableFreeSpace() / 1048576);
}
int Utils::GetDeviceFreeSpace() {
    return int(std::nearbyint(GetPreciseDeviceFreeSpace()));
}
double Utils::ConvertBytesToMegabytes(int64_t bytes) {
    constexpr float part = 1.0f / 1024.0f;
    // Unlike the free space methods this keeps fractions: 1572864 bytes give 1.5. The count is
    // turned into a float first, which holds 24 significant bits, so large counts are rounded.
    return float(bytes) * part * part;
}
std::string Utils::GetDeviceName() {
    return Call<std::string>("GetDeviceName");
}
eCameraAvailability Utils::GetDeviceCameraAvailability() {
    // The cast checks nothing: Java's numbers have to follow the order of the enum, from 0 for
    // NONE to 4 for UNSPECIFIED_LOCATION.
    return eCameraAvailability(Call<int>("GetDeviceCameraAvailability"));
}
bool Utils::IsPrimaryCameraAvailable() {
    return Call<bool>("CheckIfPrimaryCameraAvailable");
}
int Utils::GetAndroidAPILevel() {
    return Call<int>("GetDeviceAPILevel");
}
std::string Utils::GetNativeSystemVersion() {
    return Call<std::string>("GetDeviceAPICodename");
}
float Utils::GetDeviceVolume() {
    return float(Call<int>("GetDeviceVolume"));
}
bool Utils::IsDeviceVolumeOff() {
    // The exact comparison works because the volume comes from a whole number, and 0 becomes
    // exactly 0.0f.
    return GetDeviceVolume() == 0.0f;
}
bool Utils::DeviceHasMicrophone() {
    return Call<bool>("DeviceHasMicrophone");
}
int64_t Utils::GetDeviceUptime() {
    return Call<int64_t>("GetDeviceUptime");
}
std::optional<std::string> Utils::GetUserCountry() {
    // The country can be absent or empty, and NativeLocale treats the two differently: only an
    // empty one makes it look at the locale.
    return Call<std::optional<std::string>>("getUserCountry");
}
bool Utils::IsInternalDevice() {
    return Device::IsInternal();
}

Engine::Event<bool>& Utils::SpinnerShown() {
    // Made at the first call, so listeners can be added whatever the order in which static objects
    // are set up.
    static Engine::Static<Engine::Event<bool>> event;
    return *event;
}

bool Utils::IsSpinnerShown() {
    return *s_IsSpinnerShown;
}

void Utils::ShowSpinner(bool show, bool useOverlay, std::string_view callbackObjectName) {
    *s_IsSpinnerShown = show;
    // Raised after the flag is set, so a listener that asks IsSpinnerShown gets the new value, and
    // before Java is called. It is raised on each call, even when the spinner's state stays the
    // same.
    SpinnerShown().Raise(show);
    Call("ShowSpinner", show, useOverlay, callbackObjectName);
}

// Checks the texts, joins the other titles into one and sends the whole popup in one call. A popup
// that is refused leaves an error in the log, and its delegate hears nothing.
void Utils::ShowNativePopup(std::string_view title, std::string_view message, std::string_view cancelButtonTitle,
                            const std::vector<std::string>& otherButtonTitles, Engine::SceneObject* nativePopupDelegate,
                            bool setCancelable) {
    if (cancelButtonTitle.empty()) return Engine::Log::Error("Utils: A Native Popup must have a cancel button.");
    // One of the two is enough; only a popup that lacks both is refused.
    if (title.empty() && message.empty())
        return Engine::Log::Error("Utils: A Native Popup must have a title or a message.");
    std::string others;
    for (const std::string& other : otherButtonTitles) {
        // Empty titles are left out, so no two separators stand side by side: "Yes", "" and
        // "Later" become "Yes__-__Later".
        if (other.empty()) continue;
        if (!others.empty()) others += NATIVE_POPUP_BUTTON_NAME_SEPARATOR;
        others += other;
    }
    // An object without an INativePopupListener counts as no delegate, and its name isn't sent.
    // Java gets the name and not the pointer.
    const bool isHeard = nativePopupDelegate && nativePopupDelegate->GetComponent<INativePopupListener>();
    Engine::JavaClass("com.NativeUtilities.NativePopup.NativePopup")
        .Call("ShowPopup", title, message, cancelButtonTitle, others, NATIVE_POPUP_BUTTON_NAME_SEPARATOR,
              isHeard ? nativePopupDelegate->GetName() : std::string(), setCancelable);
}

void Utils::HideSystemUI() {
    Call("HideSystemUI");
}
void Utils::TriggerAndroidBackButton() {
    Call("TriggerAndroidBackButton");
}
void Utils::OpenSettings() {
    Call("OpenSettings");
}

void Utils::OpenUrl(std::string_view url) {
    if (!url.empty()) Engine::OpenLink(url);
}
void Utils::OpenStore(std::string_view appId, std::string_view url, bool appendGameNameToCT) {
    // Ends without a log entry if something is missing. The texts are tested first, because
    // Instance() creates its object if there is none, and that is needed only for a complete
    // request.
    if (appId.empty() || url.empty() || !ZuvekInternetReachability::Instance().IsInternetReachable()) return;
    Call("OpenStore", appId, url);
}
bool Utils::IsAppInstalled(std::string_view urlScheme) {
    // An empty scheme is answered with false here, and Java isn't asked.
    return !urlScheme.empty() && Call<bool>("IsAppInstalled", urlScheme);
}
bool Utils::IsYouTubeAppOnDevice() {
    return Call<bool>("IsYouTubeAppOnDevice");
}
void Utils::GetGoogleAdvertisingID(std::string_view objectName, std::string_view callbackMethodName) {
    Call("GetAndroidAdvertisingID", objectName, callbackMethodName);
}
void Utils::RequestReview() {
    Engine::Log::Information("RequestReview is only supported on iOS");
}

void Utils::SetApplicationIconBadgeNumber(int badgeNumber) {
    Engine::Log::Information("SetApplicationBadgeNumber is only supported on iOS");
}

std::string Utils::PersistentDataPath() {
    return Call<std::string>("PersistentDataPath");
}
std::string Utils::GetExternalStorageDirectory() {
    return Call<std::string>("GetExternalStorageDirectory");
}
bool Utils::CreateLocalFile(std::string_view filePath, std::string_view fileName, std::string_view text) {
    if (Call<bool>("CreateLocalFile", filePath, fileName, text)) return true;
    // The failure is logged with folder and name, such as "saves/a.txt", so the caller needs to
    // look only at the result.
    Vevovov::LogErrorFormat(DEBUG_TAG, "Failed to create file (\"{0}/{1}\"). Check WRITE_EXTERNAL_STORAGE permission!",
                            filePath, fileName);
    return false;
}
std::optional<std::string> Utils::RetrieveLocalFile(std::string_view filePath, std::string_view fileName) {
    // Test the optional before using the text: no answer and an empty text are different results.
    return Call<std::optional<std::string>>("RetrieveLocalFile", filePath, fileName);
}
bool Utils::HasInternalFile(std::string_view filePath, std::string_view fileName) {
    return Call<bool>("HasInternalFile", filePath, fileName);
}
bool Utils::FileExistsInPackedAssets(std::string_view filename, bool addPrefix) {
    return Call<bool>("fileExistsInPackedAssets", filename); // packed files are looked up by the same path either way
}
std::optional<std::vector<std::string>> Utils::GetAndroidAssets(std::string_view path) {
    // Here too, no list at all is kept apart from an empty list.
    return Call<std::optional<std::vector<std::string>>>("getAssetList", path);
}
// The file's name comes before its path, the other way round than in CreateLocalFile. All three
// are string views, so the compiler doesn't notice when they are swapped.
std::string Utils::MoveFileFromApkToDisk(std::string_view fileName, std::string_view filePath,
                                         std::string_view destinationAbsolutePath) {
    return Call<std::string>("MoveFileFromApkToDisk", fileName, filePath, destinationAbsolutePath);
}
std::string Utils::MoveFileFromObbToDisk(std::string_view fileName, std::string_view filePath,
                                         std::string_view destinationAbsolutePath) {
    return Call<std::string>("MoveFileFromObbToDisk", fileName, filePath, destinationAbsolutePath);
}
