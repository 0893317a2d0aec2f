#pragma once
// Files and folders of the machine. A file is written beside its place, flushed and renamed,
// so that whoever reads it, after whatever happened, finds the old content or the new one and never half of it.

#include "engine/base/Callback.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine::Files {

// A path inside the folder. None for an absolute path, and for one that leaves the folder with "..".
std::optional<std::string> Join(std::string_view folder, std::string_view path);
// Letters, digits, "-", "_" and "." stay; everything else becomes %XX. Never gives "", "." or "..".
std::string AsFileName(std::string_view text);

bool Exists(const std::string& path); // a file or a folder
bool IsFolder(const std::string& path);

// None when it is missing or can't be read; a missing file is not logged.
std::optional<std::string> Read(const std::string& path);
// Makes the folders above it. When it returns true, the content has reached the disk.
bool Write(const std::string& path, std::string_view content);
// The same without waiting for the disk; the answer comes in a later frame. Of several for one path, the content that
// was given last is what stays, and the others may be left out.
void WriteInBackground(const std::string& path, std::string content, Callback<bool> done = nullptr);

bool MakeFolder(const std::string& path); // with those above it
// Takes the place of a file that is there already.
bool Move(const std::string& from, const std::string& to);
// The same in two parts, for many files of one folder: a power cut may undo the last ones until the folder is flushed.
bool Rename(const std::string& from, const std::string& to);
bool FlushFolder(const std::string& folder);
bool Copy(const std::string& from, const std::string& to);
// True when it is gone afterwards, also if it never existed.
bool Delete(const std::string& path);
bool DeleteTree(const std::string& path);
// Names of what lies directly in the folder, sorted by their bytes.
std::vector<std::string> List(const std::string& folder);

// Keeps a folder for one program, until the lock goes or the program ends in whatever way.
class FolderLock {
public:
    explicit FolderLock(const std::string& folder);
    FolderLock(const FolderLock&) = delete;
    ~FolderLock();
    // Somebody else was first. A folder that can't be made or locked at all isn't taken.
    bool IsTakenByAnother() const { return m_IsTakenByAnother; }

private:
    int m_Descriptor = -1;
    bool m_IsTakenByAnother = false;
};

// For tests: of the following changes to the disk, those from the given one on fail as on a broken or full disk.
// Returns how many were asked for since the last call.
int FailChanges(int first = -1, int count = 0);

} // namespace Engine::Files

// Where this game keeps what belongs to the player. With a folder of its own (--data), everything lies below that.
namespace Engine::Folders {

// What its folders are called. Said once, before anything is read.
void SetGame(std::string name);
const std::string& GetGame();

void UseForAll(const std::string& folder); // empty: the usual places again

std::string Data();       // preferences
std::string Persistent(); // saves and creations: "files" below the data folder
std::string Cache();      // what can be fetched or made again
std::string External();   // what other programs may look at
std::string Pictures();   // the family's own, whatever their desktop calls it; empty without a home folder

} // namespace Engine::Folders
