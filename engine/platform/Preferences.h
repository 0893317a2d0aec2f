#pragma once
// Small named values that survive the game's end: numbers and texts that remember which of the three they are.
// Owned by the run; the save manager keeps the player's progress here and in its own file.

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine::Preferences {

enum class Type { Int, Float, Text };

// None when there is no such entry.
std::optional<Type> TypeOf(std::string_view key);
bool Has(std::string_view key);
std::vector<std::string> Keys();

// The fallback also for an entry of another type.
int GetInt(std::string_view key, int fallback = 0);
float GetFloat(std::string_view key, float fallback = 0.0f);
std::string GetText(std::string_view key, std::string_view fallback = "");

void SetInt(std::string_view key, int value);
void SetFloat(std::string_view key, float value);
void SetText(std::string_view key, std::string_view value);

void Delete(std::string_view key);
void DeleteAll();

// Writes what was changed since the last time. False when it didn't reach the disk; the next call tries again.
bool Save();
// The same without waiting for the disk.
void SaveInBackground();
bool HasUnsavedChanges();

} // namespace Engine::Preferences
