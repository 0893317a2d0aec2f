#pragma once
// A file of secure values: read once, changed in memory, written as a whole.

#include "config/json/ZuvekJson.h"

#include <stdexcept>
#include <string>
#include <string_view>

// The file can't be read or written.
class SaveFileError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

class ISaveFile {
public:
    virtual ~ISaveFile() = default;
    virtual std::string FilePath() const = 0;
    virtual bool ContainsKey(std::string_view key) const = 0;
    virtual void Load() = 0;
    virtual float Load(std::string_view key, float otherwise) const = 0;
    virtual int Load(std::string_view key, int otherwise) const = 0;
    virtual std::string Load(std::string_view key, std::string_view otherwise) const = 0;
    virtual void Remove(std::string_view key) = 0;
    virtual bool Save() = 0;
    virtual void Save(std::string_view key, const JsonValue& value) = 0;
};
