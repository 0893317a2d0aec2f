#include "engine/platform/Zip.h"

#include "engine/base/Log.h"

#include <utility>
#include <zip.h>

namespace Engine {

std::unique_ptr<ZipReader> ZipReader::Open(const std::string& path) {
    int code = 0;
    zip_t* archive = zip_open(path.c_str(), ZIP_RDONLY, &code);
    if (!archive) {
        zip_error_t error;
        zip_error_init_with_code(&error, code);
        Log::Error("Can't open the archive \"{0}\": {1}", path, zip_error_strerror(&error));
        zip_error_fini(&error);
        return nullptr;
    }
    std::unique_ptr<ZipReader> reader(new ZipReader);
    reader->m_Archive = archive;
    reader->m_Path = path;
    return reader;
}

ZipReader::~ZipReader() {
    CloseEntry();
    if (m_Archive) zip_discard(m_Archive);
}

bool ZipReader::Next() {
    CloseEntry();
    const char* name = zip_get_name(m_Archive, zip_uint64_t(++m_Index), ZIP_FL_ENC_GUESS);
    m_Name = name ? name : "";
    return name != nullptr;
}

long ZipReader::Read(char* buffer, size_t size) {
    if (!m_Entry) m_Entry = zip_fopen_index(m_Archive, zip_uint64_t(m_Index), 0);
    const zip_int64_t got = m_Entry ? zip_fread(m_Entry, buffer, size) : -1;
    if (got < 0) Log::Error("\"{0}\": the entry \"{1}\" can't be read", m_Path, m_Name);
    return long(got);
}

void ZipReader::CloseEntry() {
    if (m_Entry) zip_fclose(std::exchange(m_Entry, nullptr));
}

} // namespace Engine
