/*
 * Finds a picture's size at once and leaves its pixels to a background job or to Take, whichever
 * comes first. An atomic flag lets one of them decode, and a promise hands over the result. The
 * size is final before the job starts, so both threads can read it without a lock.
 */
#include "engine/graphics/device/ImageLoading.h"

#include "engine/base/Log.h"
#include "engine/base/Threads.h"
#include "engine/graphics/device/Picture.h"

#include <filesystem>

namespace Engine {

std::shared_ptr<ImageLoading> ImageLoading::Start(std::string file, std::string& error, int mostHeight) {
    auto loading = std::make_shared<ImageLoading>();
    std::error_code failure;
    loading->m_FileSize = std::filesystem::file_size(file, failure);
    loading->m_Stream.open(file, std::ios::binary);
    if (failure || !loading->m_Stream) {
        error = "it can't be read";
        return nullptr;
    }
    loading->m_File = std::move(file);
    // The rest is read when its turn comes, so that many pictures that wait take no memory.
    const auto readSize = [&](size_t bytes) {
        return Image::ReadSize(AsBytes(loading->ReadBeginning(bytes)), loading->m_Width, loading->m_Height, error);
    };
    constexpr size_t UsualHead = 4096;
    // Metadata in front of the size can exceed the first 4096 bytes; then the whole file is tried.
    if (!readSize(UsualHead) && !readSize(loading->m_FileSize)) return nullptr;
    // Foretells the size that Decode reaches by halving: 1000 x 3000 with at most 1000 becomes 250
    // x 750.
    while (loading->m_Height > mostHeight && loading->m_Width > 1) {
        loading->m_Width /= 2;
        loading->m_Height /= 2;
    }
    if (Picture::IsWanted()) Jobs::Start([loading] { loading->Decode(); });
    return loading;
}

Image ImageLoading::Take() {
    Decode();
    return m_Image.get_future().get();
}

std::string ImageLoading::ReadBeginning(size_t bytes) {
    std::string content(std::min(bytes, m_FileSize), '\0');
    // A read that met the end leaves failure bits, with which the next would fail.
    m_Stream.clear();
    m_Stream.seekg(0).read(content.data(), std::streamsize(content.size()));
    content.resize(size_t(m_Stream.gcount()));
    return content;
}

void ImageLoading::Decode() {
    // Whoever comes second leaves at once; Take then waits at the future.
    if (m_IsBegun.test_and_set()) return;
    std::string error;
    auto image = Image::Decode(AsBytes(ReadBeginning(m_FileSize)), error);
    if (image) {
        image->Premultiply();
        while (image->GetHeight() > m_Height)
            image = image->Halved();
    } else {
        Log::Error("{0}: {1}.", m_File, error);
        image = Image(m_Width, m_Height);
    }
    m_Stream.close();
    m_Image.set_value(std::move(*image));
}

} // namespace Engine
