// The phone's classes that tell where the player is and where his files are: language, money, folders.

#include "engine/base/Text.h"
#include "engine/graphics/device/Screen.h"
#include "engine/graphics/device/Window.h"
#include "engine/phone/JavaWorker.h"
#include "engine/phone/RegisterWorkers.h"
#include "engine/phone/SystemInfo.h"
#include "engine/platform/Files.h"

#include <locale.h>
#include <monetary.h>

namespace Engine {

namespace {

// Only a path: making one touches nothing on the disk, and the disk is asked anew at each call of
// Exists.
class File {
public:
    explicit File(std::string path) : m_Path(std::move(path)) {}
    bool Exists() { return Files::Exists(m_Path); }
    std::string GetPath() { return m_Path; }

private:
    std::string m_Path;
};

class Activity {
public:
    // The argument changes nothing; the answer is what minimizing the window gives.
    bool MoveTaskToBack(bool evenIfNotFirst) { return Window::Minimize(); }
};

// Has no content, as the one thing asked of it, dataDir, is registered as a static of its class.
class AppFacts {};

// "fr_CA" and "zh_CN_#Hans" become "fr-CA" and "zh-Hans-CN".
std::string GetLocaleId() {
    const std::string locale = SystemInfo::GetLocale();
    std::string id, region;
    // The script is joined to the language at once, while the region waits for the end. So
    // "zh_CN_#Hans" grows from "zh" to "zh-Hans" and gets "-CN" last.
    for (std::string_view part : Text::Split(locale, '_')) {
        if (id.empty())
            id = part;
        else if (part.starts_with('#'))
            id += "-" + std::string(part.substr(1));
        else
            region = part;
    }
    return region.empty() ? id : id + "-" + region;
}

// As the machine writes money in that place, or the plain number if it doesn't know the place.
std::string FormatCurrency(std::string locale, double amount) {
    // Takes both spellings: "fr-CA" and "fr_CA" ask for "fr_CA.UTF-8". A locale object of its own
    // leaves the locale of the whole program alone.
    const locale_t place = newlocale(LC_ALL_MASK, (Text::Replaced(locale, "-", "_") + ".UTF-8").c_str(), nullptr);
    if (!place) return Text::From(amount);
    char text[64];
    // Gives -1 when the text doesn't fit into the 64 bytes, and then the plain number is returned.
    // The locale is freed before either return.
    const ssize_t length = strfmon_l(text, sizeof text, place, "%n", amount);
    freelocale(place);
    return length < 0 ? Text::From(amount) : std::string(text, size_t(length));
}

} // namespace

void RegisterPlaces() {
    JavaWorker::Define("com.HardwareManager.ZuvekHardwareManager").Static("GetHardwareLocale", &SystemInfo::GetLocale);
    JavaWorker::Define("com.Zuvek.Localization.Localization")
        .Static("getLocaleID", &GetLocaleId)
        .Static("formatCurrency", &FormatCurrency);
    // Landscape is 0 and anything else 1; the activity is taken only because the caller passes it.
    JavaWorker::Define("com.Core.OrientationInfo").Static("GetScreenOrientation", [](JavaObject activity) {
        return Screen::GetOrientation() == Orientation::Landscape ? 0 : 1;
    });

    JavaWorker::Define("com.SaveManager.AndroidFileStorage")
        .Static("getExternalFilesDir", &Folders::External)
        .Static("getFilesDir", &Folders::Persistent);
    JavaWorker::Define("java.io.File")
        .Constructor<File, std::string>()
        .Method("exists", &File::Exists)
        .Method("getPath", &File::GetPath);

    // The reference is kept by the function below, which wraps a new AppFacts in this class at
    // each call, so the worker must live as long as that function can be called.
    JavaWorker& facts = JavaWorker::Define("android.content.pm.ApplicationInfo").Static("dataDir", &Folders::Data);
    JavaWorker::Define("android.app.Activity")
        .Constructor<Activity>()
        .Static("getApplicationInfo", [&facts] { return facts.MakeObject(std::make_shared<AppFacts>()); })
        .Method("moveTaskToBack", &Activity::MoveTaskToBack);
    JavaWorker::Define("android.os.Build$VERSION").Static("SDK_INT", &SystemInfo::GetApiLevel);
}

} // namespace Engine
