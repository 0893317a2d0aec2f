#include "engine/graphics/device/ImageLoading.h"

#include "engine/base/Log.h"
#include "engine/base/Threads.h"
#include "engine/graphics/device/Picture.h"
#include "engine/resources/Resources.h"

namespace Engine {

std::shared_ptr<ImageLoading> ImageLoading::Start(std::string file, std::string& error, int mostHeight) {
    auto content = Resources::ReadFile(file);
    if (!content) {
        error = "it can't be read";
        return nullptr;
    }
    auto loading = std::make_shared<ImageLoading>();
    loading->m_File = std::move(file);
    loading->m_Content = std::move(*content);
    if (!Image::ReadSize(AsBytes(loading->m_Content), loading->m_Width, loading->m_Height, error)) return nullptr;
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

void ImageLoading::Decode() {
    if (m_IsBegun.test_and_set()) return;
    std::string error;
    auto image = Image::Decode(AsBytes(m_Content), error);
    if (image) {
        image->Premultiply();
        while (image->GetHeight() > m_Height)
            image = image->Halved();
    } else {
        Log::Error("{0}: {1}.", m_File, error);
        image = Image(m_Width, m_Height);
    }
    std::string().swap(m_Content);
    m_Image.set_value(std::move(*image));
}

} // namespace Engine
