/*
 * Keeps the player at this scene until the game has its permissions, then loads the targeted
 * scene. OnCreated reads the popup texts first, since CheckPermissions may show a popup at once.
 * The popup's button leads to OnNativePopupCancel, which starts the RequestPermissions routine or
 * quits; the routine ends in CheckPermissions, which goes on or shows the popup again. Meanwhile
 * each late update tries ContinueToTargetedView too, so a permission granted outside this round of
 * questions also counts.
 */
#include "native/features/expansion/OBBDownloaderView.h"

#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Scene.h"
#include "native/Utils.h"

#include <algorithm>
#include <utility>

using namespace Engine;

static constexpr const char* StringsPath = "XML/PermissionStrings";

// The method names must stay as they are: RequestPermissions passes "OnRequestPermissionsResult"
// as text.
void OBBDownloaderView::Describe(Class<OBBDownloaderView>& type) {
    type.Field("targetedView", &OBBDownloaderView::m_TargetedView)
        .Method("OnRequestPermissionsResult", &OBBDownloaderView::OnRequestPermissionsResult)
        .Method("OnNativePopupCancel", &OBBDownloaderView::OnNativePopupCancel)
        .Method("OnNativePopupOtherButton", &OBBDownloaderView::OnNativePopupOtherButton);
}

void OBBDownloaderView::OnCreated() {
    LocalizeStrings();
    CheckPermissions();
}

// The first language of the file, unless a later one fits the device's locale; of several, the last.
void OBBDownloaderView::LocalizeStrings() {
    const auto file = Resources::Load<TextResource>(StringsPath);
    const auto document = file ? XmlDocument::Parse(file->GetText(), StringsPath) : nullptr;
    // The texts then stay empty, but OnCreated still goes on to check the permissions.
    if (!document) return Log::Error("There are no texts at '{0}'.", StringsPath);
    const std::string device = SystemInfo::GetLocale();
    // The underscores make only whole parts match: in en_US, "en", "US" and "en_US" are found, but
    // "e" is not. A missing attribute gives "__", which en_US doesn't contain either.
    const auto isDevices = [&](std::string_view part) {
        return ("_" + device + "_").find("_" + std::string(part) + "_") != std::string::npos;
    };
    XmlElement chosen = document->Root().Child("Language");
    for (const XmlElement& language : document->Root().Children("Language")) {
        const std::string variants = language.Attribute("variants", language.Attribute("code", ""));
        // Both the code and one of the variants must fit. With code "zh" and variants "TW HK",
        // zh_TW is taken and zh_CN is not. Without variants the code stands in for them, so it
        // alone decides.
        if (isDevices(language.Attribute("code", "")) && std::ranges::any_of(Text::Split(variants, ' '), isDevices))
            chosen = language;
    }
    m_PermissionsTitle = chosen.Child("PERMISSION_DENIED_POPUP_TITLE").Text();
    m_PermissionsOk = chosen.Child("PERMISSIONS_CONFIRM_BUTTON_KEY").Text();
    m_GoToSettingsMessage = chosen.Child("PERMISSION_DENIED_POPUP_FULL_MESSAGE").Text();
    // The file writes a line break as a backslash and an n; here they become a real one.
    m_JustificationMessage =
        Text::Replaced(chosen.Child("PERMISSION_DENIED_POPUP_FULL_STORAGE_MESSAGE").Text(), "\\n", "\n");
}

void OBBDownloaderView::CheckPermissions() {
    if (Permissions::AreRequiredPermissionsGranted()) return ContinueToTargetedView();
    // The flag is still false at the first popup, which therefore explains the need. ShowPopup
    // sets it, so later ones point to the settings.
    ShowPopup(m_ConfirmationPopup ? m_GoToSettingsMessage : m_JustificationMessage);
}

void OBBDownloaderView::ContinueToTargetedView() {
    // Both the routine and the late updates come here. Whichever is first disables the component,
    // so the scene is loaded only once.
    if (!IsEnabled() || !Permissions::AreRequiredPermissionsGranted()) return;
    SetEnabled(false);
    Scenes::LoadAsync(m_TargetedView, LoadMode::Single);
}

void OBBDownloaderView::ShowPopup(const std::string& message) {
    m_ConfirmationPopup = true;
    Utils::ShowNativePopup(m_PermissionsTitle, message, m_PermissionsOk, {}, &GetObject(), false);
}

// In the start that first explains it, the player is asked once more.
void OBBDownloaderView::OnNativePopupCancel(const std::string&) {
    // With no stored value the first press stores 0 and asks, the second sets the flag and asks,
    // and the third quits. In a later start the stored 0 skips the first step, so the second press
    // quits.
    if (Preferences::GetInt(INITIAL_EXPLANATION_KEY, 1) > 0)
        Preferences::SetInt(INITIAL_EXPLANATION_KEY, 0);
    else if (std::exchange(m_AskedPermissionsTwice, true))
        return Application::Quit();
    StartRoutine(RequestPermissions());
}

Routine OBBDownloaderView::RequestPermissions() {
    // Asks for one permission at a time and stops as soon as nothing is missing.
    for (size_t i = 0; i < ListOfRequiredPermissions.size() && !Permissions::AreRequiredPermissionsGranted(); ++i) {
        // Set before the request: an answer that came during the call would otherwise be
        // overwritten, and the loop below would wait forever.
        m_Processing = true;
        Permissions::RequestPermission(ListOfRequiredPermissions[i], GetObject().GetName(),
                                       "OnRequestPermissionsResult");
        while (m_Processing)
            co_await PhysicsStep();
    }
    CheckPermissions();
}
