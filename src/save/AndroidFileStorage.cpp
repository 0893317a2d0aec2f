/*
 * Answers questions about folders, files and permissions by calling Java. Each call runs inside
 * Ask, which turns an exception into a log entry and an empty result, so callers get "" or false
 * and need no handling of their own.
 */
#include "save/AndroidFileStorage.h"

#include "core/extensions/PathHelper.h"
#include "core/log/Vevovov.h"
#include "engine/phone/Java.h"

using Engine::JavaClass;
using Engine::JavaObject;

namespace {

constexpr const char* DebugTag = "AndroidFileStorage";

// Result stands first because it can't be deduced and must be named by the caller. The Java
// classes are looked up inside the call, so that a failed lookup is caught as well.
template <class Result, class Call>
Result Ask(Call call) {
    try {
        return call();
    } catch (const std::exception& error) {
        Vevovov::LogException(DebugTag, error);
        return Result();
    }
}

std::string AskStorage(const char* method) {
    return Ask<std::string>([=] { return JavaClass("com.SaveManager.AndroidFileStorage").Call<std::string>(method); });
}

} // namespace

std::string AndroidFileStorage::GetDataDirectoryPath() {
    return Ask<std::string>([] {
        return JavaObject::GetCurrentActivity().Call<JavaObject>("getApplicationInfo").Get<std::string>("dataDir");
    });
}

std::string AndroidFileStorage::InternalFilesPath() {
    const std::string data = GetDataDirectoryPath();
    // An unknown data directory stays empty; combined with "files" it would look like a real path.
    return data.empty() ? data : PathHelper::Combine(data, "files");
}
std::string AndroidFileStorage::ExternalFilesPath() {
    return AskStorage("getExternalFilesDir");
}
std::string AndroidFileStorage::PreferredFilesPath() {
    return AskStorage("getFilesDir");
}

bool AndroidFileStorage::FileExists(const std::string& path) {
    return Ask<bool>([&] { return JavaObject::Create("java.io.File", path).Call<bool>("exists"); });
}

bool AndroidFileStorage::IsPermissionGranted(const std::string& permission) {
    return Ask<bool>([&] {
        const JavaClass compatibility("androidx.core.content.ContextCompat");
        // Android's PERMISSION_GRANTED is 0. A failed call gives false, the same as a refusal.
        return compatibility.Call<int>("checkSelfPermission", JavaObject::GetCurrentActivity(), permission) == 0;
    });
}

bool AndroidFileStorage::IsExternalStorageWritable() {
    return IsPermissionGranted("android.permission.WRITE_EXTERNAL_STORAGE");
}
