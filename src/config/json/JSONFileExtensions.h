#pragma once
// Comparing, copying and writing whole contents.

#include "config/json/JSONFile.h"

#include <memory>

class JSONFileExtensions {
public:
    // The revision (":hash") doesn't count, at any depth.
    static bool IsEqualByValue(const JSONFile* a, const JSONFile* b);
    static bool IsEqualByValue(const JsonValue& a, const JsonValue& b);
    static std::unique_ptr<JSONFile> Clone(const JSONFile& json);
    // Readable, for a developer's eyes.
    static void WriteFile(const JSONFile& json, const std::string& path);
};
