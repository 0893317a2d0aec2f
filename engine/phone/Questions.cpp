// The phone's classes that ask the player something on the native layer: popups, the busy spinner, permissions.

#include "engine/base/Text.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/NativeQuestion.h"
#include "engine/phone/NativeSpinner.h"
#include "engine/phone/PermissionTexts.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Preferences.h"

namespace Engine {

namespace {

// The buttons answer by their place: the cancel button is 0, the others follow.
void ShowPopup(std::string title, std::string message, std::string cancel, std::string others, std::string separator,
               std::string object, bool isCancellable) {
    std::vector<std::string> buttons = {cancel};
    for (size_t end; !others.empty(); others.erase(0, end == others.npos ? end : end + separator.size())) {
        end = others.find(separator);
        // Empty parts are left out and take no number. With "|" between them, "Yes||No" gives
        // "Yes" as button 1 and "No" as button 2.
        if (end != 0) buttons.push_back(others.substr(0, end));
    }
    // The number is sent along as text, so the game can tell the other buttons apart. Without an
    // object the popup only closes.
    NativeQuestion::Ask(title, message, buttons, isCancellable, [object](int button) {
        if (!object.empty())
            JavaWorker::SendMessage(object, button == 0 ? "OnNativePopupCancel" : "OnNativePopupOtherButton",
                                    Text::From(button));
    });
}

void ShowSpinner(bool isShown, bool isDark, std::string object) {
    if (!isShown) return NativeSpinner::Hide();
    NativeSpinner::Show(isDark, [object] {
        if (!object.empty()) JavaWorker::SendMessage(object, "SpinnerCancel", "");
    });
}

// The numbers by which the game asks.
constexpr int Phone = 4, Storage = 7, CountPermissions = 9;

// Remembers the player's answers in the preferences, one key for each permission, such as
// "Phone.Permission.7". Only a stored 1 counts as granted.
class Permissions {
public:
    static bool IsGranted(int permission) { return Preferences::GetInt(KeyOf(permission)) == 1; }
    static bool AreRequiredGranted() { return IsGranted(Phone) && IsGranted(Storage); }

    static void Request(int permission, std::string object, std::string method) {
        // Checked before anything is read or stored, so a wrong number never makes a key or
        // reaches the list of purposes.
        if (permission < 0 || permission >= CountPermissions) throw JavaError("There is no such permission.");
        // A granted permission is answered at once without a question. A denied one is asked again
        // at each request.
        if (IsGranted(permission)) return JavaWorker::SendMessage(object, method, "GRANTED");
        const auto texts = PermissionTexts::ForDevice();
        // A text file that brings its own purposes needs one for each of the nine numbers, as at()
        // throws for a missing one.
        const std::string question =
            Text::Format(texts->m_Question, SystemInfo::GetApplicationName(), texts->m_Purposes.at(size_t(permission)));
        // The order of the buttons is part of what is stored: denying is 0 and allowing is 1, and
        // that number goes straight into the preferences. The question can't be dismissed, so the
        // back key doesn't leave the game without its answer.
        NativeQuestion::Ask("", question, {texts->m_Deny, texts->m_Allow}, false, [=](int button) {
            Preferences::SetInt(KeyOf(permission), button);
            JavaWorker::SendMessage(object, method, button == 1 ? "GRANTED" : "DENIED");
        });
    }

    static std::string KeyOf(int permission) { return "Phone.Permission." + Text::From(permission); }
};

// Answers as Android does, 0 for granted and -1 for denied. Reading and writing the external
// storage both end in the same words and share permission 7; any other name is denied, even if the
// player has allowed it through Request.
int CheckSelfPermission(JavaObject activity, std::string permission) {
    return permission.ends_with("EXTERNAL_STORAGE") && Permissions::IsGranted(Storage) ? 0 : -1;
}

} // namespace

void RegisterQuestions() {
    JavaWorker::Define("com.NativeUtilities.NativePopup.NativePopup").Static("ShowPopup", &ShowPopup);
    JavaWorker::Extend("com.NativeUtilities.Utils.Utils").Static("ShowSpinner", &ShowSpinner);
    JavaWorker::Define("com.Permissions.Permissions")
        .Constructor<Permissions>()
        .Static("CheckPermission", &Permissions::IsGranted)
        .Static("RequestPermission", &Permissions::Request)
        .Static("AreRequiredPermissionsGranted", &Permissions::AreRequiredGranted);
    JavaWorker::Define("androidx.core.content.ContextCompat").Static("checkSelfPermission", &CheckSelfPermission);
}

} // namespace Engine
