#pragma once
// Where the application's files lie on the phone, and what it may touch there. Static; each call asks the phone.

#include <string>

class AndroidFileStorage {
public:
    // Empty, with an exception in the log, when the phone doesn't tell.
    static std::string GetDataDirectoryPath();
    static std::string InternalFilesPath(); // "files" in the data directory
    static std::string ExternalFilesPath();
    static std::string PreferredFilesPath();

    static bool FileExists(const std::string& path);
    static bool IsPermissionGranted(const std::string& permission);
    static bool IsExternalStorageWritable();
};
