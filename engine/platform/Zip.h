#pragma once
// Reading a zip archive, entry by entry in stored order, in pieces that fit between two frames.

#include <memory>
#include <string>

struct zip;
struct zip_file;

namespace Engine {

class ZipReader {
public:
    // None when the file is missing or no archive; that is logged.
    static std::unique_ptr<ZipReader> Open(const std::string& path);
    ~ZipReader();

    // Goes on to the next entry; false behind the last one.
    bool Next();
    const std::string& Name() const { return m_Name; } // a path with "/", as the archive has it: it can hold ".."
    bool IsFolder() const { return m_Name.ends_with('/'); }
    // Up to this many bytes of the entry, 0 at its end and -1 when the archive is damaged.
    long Read(char* buffer, size_t size);

private:
    ZipReader() = default;
    void CloseEntry();

    zip* m_Archive = nullptr;
    zip_file* m_Entry = nullptr;
    long m_Index = -1;
    std::string m_Path;
    std::string m_Name;
};

} // namespace Engine
