/*
 * Finds the game's expansion files on the phone's shared storage and starts a Java activity to
 * download the main one if it isn't found. Paths are built from the package name and version,
 * which are asked from Android once and then kept. The outcome comes back by name to
 * DownloadCompleted or DownloadFailed; if the main file is already there, DownloadCompleted is
 * called at once.
 */
#include "native/features/expansion/OBBDownloader.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/phone/Java.h"
#include "engine/platform/Files.h"

using namespace Engine;

static constexpr const char* DownloaderClass = "com.OBBDownloader.DownloaderActivity";
static constexpr int WithoutAnimation = 0x10000;

void OBBDownloader::Describe(Class<OBBDownloader>& type) {
    // These texts are the names by which messages reach the two methods, so they have to stay as
    // the sender knows them.
    type.Base<SubjectObserver>()
        .Method("DownloadCompleted", &OBBDownloader::DownloadCompleted)
        .Method("DownloadFailed", &OBBDownloader::DownloadFailed);
}

void OBBDownloader::Init() {
    // The Java side gets the name of the object that takes its answers.
    JavaClass(DownloaderClass).Call("InitializeCallBackObject", "OBBDownloader");
    m_Initialized = true;
}

void OBBDownloader::PopulateOBBData() {
    // Version 0 means that nothing has been read yet. The version is set last, so if a call to
    // Java throws, the next use tries again.
    if (m_OBBVersion != 0) return;
    const JavaObject activity = JavaObject::GetCurrentActivity();
    m_OBBPackage = activity.Call<std::string>("getPackageName");
    m_OBBVersion = activity.Call<JavaObject>("getPackageManager")
                       .Call<JavaObject>("getPackageInfo", m_OBBPackage, 0)
                       .Get<int>("versionCode");
}

std::optional<std::string> OBBDownloader::GetExpansionFilePath() {
    PopulateOBBData();
    const JavaClass environment("android.os.Environment");
    // No path is given unless the storage is mounted, so callers must expect an empty result.
    if (environment.Call<std::string>("getExternalStorageState") != ENVIRONMENT_MEDIA_MOUNTED) return std::nullopt;
    const auto storage = environment.Call<JavaObject>("getExternalStorageDirectory").Call<std::string>("getPath");
    // For the package com.example.game the path ends in "/Android/obb/com.example.game".
    return Text::Format("{0}/{1}/{2}", storage, "Android/obb", m_OBBPackage);
}

std::optional<std::string> OBBDownloader::GetMainOBBPath() {
    const auto folder = GetExpansionFilePath();
    return folder ? FindFile("{0}/main.{1}.{2}.obb", *folder) : std::nullopt;
}

std::optional<std::string> OBBDownloader::GetPatchOBBPath(const std::string& expansionFilePath) {
    // Here the caller brings the folder, usually from GetExpansionFilePath, while GetMainOBBPath
    // asks for it itself.
    return FindFile("{0}/patch.{1}.{2}.obb", expansionFilePath);
}

std::optional<std::string> OBBDownloader::FindFile(const char* pattern, const std::string& folder) {
    // The patch path may be asked for first, before anything else has read the version and
    // package.
    PopulateOBBData();
    // With version 12 and package com.example.game, the main file is
    // "main.12.com.example.game.obb". A file of another version isn't found.
    const std::string path = Text::Format(pattern, folder, m_OBBVersion, m_OBBPackage);
    return Files::Exists(path) ? std::optional(path) : std::nullopt;
}

void OBBDownloader::DownloadOBB() {
    if (GetMainOBBPath()) return DownloadCompleted();
    const JavaObject activity = JavaObject::GetCurrentActivity();
    try {
        const JavaObject intent = JavaObject::Create("android.content.Intent", activity, DownloaderClass);
        // The flag must be on the intent before startActivity, which acts on it.
        intent.Call("addFlags", WithoutAnimation);
        intent.Call("putExtra", "engineplayer.Activity",
                    activity.Call<JavaObject>("getClass").Call<std::string>("getName"));
        activity.Call("startActivity", intent);
    } catch (const JavaError& error) {
        Log::Error("Exception occurred while attempting to start DownloaderActivity - is the AndroidManifest.xml "
                   "incorrect? {0}",
                   error.what());
    }
}

void OBBDownloader::DownloadFailed(const std::string& reason) {
    // The reason comes as a number in a text; one that can't be read becomes -1. Whatever matches
    // neither named reason is told as "UNKNOWN".
    const auto known = eDOWNLOADFAILEDREASON(Text::ToInt(reason).value_or(-1));
    m_DownloadFailed.Raise(known == eDOWNLOADFAILEDREASON::CANCELED       ? "CANCELED"
                           : known == eDOWNLOADFAILEDREASON::FETCHING_URL ? "FETCHING_URL"
                                                                          : "UNKNOWN");
}
