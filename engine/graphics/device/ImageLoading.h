#pragma once
// A picture that is being decoded in the background while the rest of a screen is read. Whoever needs it first waits
// for it, or decodes it himself if nobody has begun, as in an undrawn run. Owned by its texture and by the job.

#include "engine/graphics/device/Image.h"

#include <atomic>
#include <fstream>
#include <future>
#include <limits>
#include <memory>

namespace Engine {

class ImageLoading {
public:
    static constexpr int AnyHeight = std::numeric_limits<int>::max();

    // None, with the reason in error, if this can't be a picture. One that is higher than wanted is halved until it
    // isn't.
    static std::shared_ptr<ImageLoading> Start(std::string file, std::string& error, int mostHeight = AnyHeight);

    int GetWidth() const { return m_Width; }
    int GetHeight() const { return m_Height; }
    // Once. A damaged picture is clear, and was told in the log.
    Image Take();

private:
    std::string ReadBeginning(size_t bytes);
    void Decode();

    std::string m_File;
    std::ifstream m_Stream; // open until it is decoded: the file may be moved meanwhile
    size_t m_FileSize = 0;
    int m_Width = 0, m_Height = 0;
    std::atomic_flag m_IsBegun;
    std::promise<Image> m_Image;
};

} // namespace Engine
