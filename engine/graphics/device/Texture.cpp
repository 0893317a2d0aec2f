#include "engine/graphics/device/Texture.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/graphics/device/Device.h"
#include "engine/graphics/device/ImageLoading.h"
#include "engine/resources/Census.h"

#include <GLES3/gl3.h>

namespace Engine {

namespace {

struct Layout {
    GLint internal;
    GLenum external;
    int bytes;
};

Layout LayoutOf(TextureFormat format) {
    switch (format) {
    case TextureFormat::Color:
        break;
    case TextureFormat::OpaqueColor:
        return {GL_RGB565, GL_RGB, 3};
    case TextureFormat::Alpha:
        return {GL_R8, GL_RED, 1};
    }
    return {GL_RGBA8, GL_RGBA, 4};
}

// The picture's bytes as the device wants them. What is in the right order already is handed on as it is.
const uint8_t* Pack(const Image& image, TextureFormat format, std::vector<uint8_t>& packed) {
    if (format == TextureFormat::Color) return image.GetPixels();
    size_t count = size_t(image.GetWidth()) * image.GetHeight();
    int bytes = LayoutOf(format).bytes;
    packed.resize(count * bytes);
    const uint8_t* from = image.GetPixels() + (format == TextureFormat::Alpha ? 3 : 0);
    for (size_t i = 0; i < count; ++i)
        for (int byte = 0; byte < bytes; ++byte)
            packed[i * bytes + byte] = from[i * 4 + byte];
    return packed.data();
}

Static<std::shared_ptr<Texture>> s_White;

} // namespace

const ResourceKind Texture::Kind = {
    "texture", {".png", ".jpg"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        std::string error;
        if (auto image = ImageLoading::Start(file, error)) return std::make_shared<Texture>(std::move(image));
        Log::Error("{0}: {1}.", file, error);
        return nullptr;
    }};

Texture::Texture(Image image, TextureFormat format)
    : m_Width(image.GetWidth()), m_Height(image.GetHeight()), m_Format(format), m_Waiting(std::move(image)) {
    Census::Add(*this);
}

Texture::Texture(std::shared_ptr<ImageLoading> image)
    : m_Width(image->GetWidth()), m_Height(image->GetHeight()), m_Loading(std::move(image)) {
    Census::Add(*this);
}

Texture::Texture(int width, int height, TextureFormat format) : m_Width(width), m_Height(height), m_Format(format) {
    Census::Add(*this);
}

Texture::~Texture() {
    Device::DeleteTexture(m_Context, m_Handle);
}

const std::shared_ptr<Texture>& Texture::White() {
    if (!*s_White) {
        Image image(1, 1);
        image.SetPixel(0, 0, Color::White);
        *s_White = std::make_shared<Texture>(std::move(image));
    }
    return *s_White;
}

int64_t Texture::NextVersion() {
    static int64_t s_Last = 0;
    return ++s_Last;
}

void Texture::RaiseVersion() {
    m_Version = NextVersion();
}

std::string Texture::GetName() const {
    return m_Name.empty() ? GetPath().substr(GetPath().rfind('/') + 1) : m_Name;
}

void Texture::SetWrap(TextureWrap wrap) {
    m_Wrap = wrap;
    ApplySampling();
}

void Texture::SetFilter(TextureFilter filter) {
    m_Filter = filter;
    ApplySampling();
    if (filter == TextureFilter::Mipmaps && IsUploaded()) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::SetImage(Image image) {
    m_Width = image.GetWidth();
    m_Height = image.GetHeight();
    m_Loading = nullptr;
    m_Waiting = std::move(image);
}

Image& Texture::GetWaiting() const {
    if (m_Loading) m_Waiting = std::exchange(m_Loading, nullptr)->Take();
    return m_Waiting;
}

void Texture::SetPart(int x, int y, const Image& part) {
    if (!GetHandle()) {
        for (int row = 0; row < part.GetHeight(); ++row)
            for (int column = 0; column < part.GetWidth(); ++column)
                GetWaiting().SetPixel(x + column, y + row, part.GetPixel(column, row));
        return;
    }
    Image premultiplied = part;
    premultiplied.Premultiply();
    std::vector<uint8_t> packed;
    const uint8_t* bytes = Pack(premultiplied, m_Format, packed);
    Device::EditTexture(m_Handle);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, part.GetWidth(), part.GetHeight(), LayoutOf(m_Format).external,
                    GL_UNSIGNED_BYTE, bytes);
    if (m_Filter == TextureFilter::Mipmaps) glGenerateMipmap(GL_TEXTURE_2D);
}

Image Texture::ReadImage() const {
    Image image = GetWaiting();
    int alphaByte = 3;
    if (image.IsEmpty()) {
        image = Image(m_Width, m_Height);
        image.SetPremultiplied(true);
        if (IsUploaded()) {
            unsigned framebuffer = 0;
            glGenFramebuffers(1, &framebuffer);
            Device::UseFramebuffer(framebuffer);
            glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_Handle, 0);
            glReadPixels(0, 0, m_Width, m_Height, GL_RGBA, GL_UNSIGNED_BYTE, image.GetPixels());
            Device::DeleteFramebuffer(m_Context, framebuffer);
            alphaByte = 0; // of the format Alpha, whose one byte comes back as red
        }
    }
    image.Premultiply();
    if (m_Format == TextureFormat::Alpha) {
        uint8_t* pixel = image.GetPixels();
        for (int rest = m_Width * m_Height; rest > 0; --rest, pixel += 4)
            std::fill_n(pixel, 4, pixel[alphaByte]);
    }
    return image;
}

std::shared_ptr<Texture> Texture::Copy() const {
    auto copy = std::make_shared<Texture>(ReadImage(), m_Format);
    copy->m_Name = GetName();
    copy->m_Wrap = m_Wrap;
    copy->m_Filter = m_Filter;
    return copy;
}

unsigned Texture::GetHandle() const {
    if (!Device::IsReady()) return 0;
    if (!GetWaiting().IsEmpty() || !IsUploaded()) Upload();
    return IsUploaded() ? m_Handle : 0;
}

bool Texture::IsUploaded() const {
    return m_Handle && Device::IsReady() && m_Context == Device::GetContext();
}

void Texture::Upload() const {
    if (m_Waiting.IsEmpty()) return;
    m_Waiting.Premultiply();
    std::vector<uint8_t> packed;
    Define(Pack(m_Waiting, m_Format, packed));
    m_Waiting = {};
}

void Texture::Define(const uint8_t* bytes) const {
    Layout layout = LayoutOf(m_Format);
    if (!IsUploaded()) glGenTextures(1, &m_Handle);
    m_Context = Device::GetContext();
    Device::EditTexture(m_Handle);
    ApplySampling(); // first: a driver may else make room for smaller copies that nobody asked for
    glTexImage2D(GL_TEXTURE_2D, 0, layout.internal, m_Width, m_Height, 0, layout.external, GL_UNSIGNED_BYTE, bytes);
    if (m_Format == TextureFormat::Alpha)
        for (GLenum channel : {GL_TEXTURE_SWIZZLE_G, GL_TEXTURE_SWIZZLE_B, GL_TEXTURE_SWIZZLE_A})
            glTexParameteri(GL_TEXTURE_2D, channel, GL_RED);
    if (m_Filter == TextureFilter::Mipmaps) glGenerateMipmap(GL_TEXTURE_2D);
}

void Texture::ApplySampling() const {
    if (!IsUploaded()) return;
    Device::EditTexture(m_Handle);
    bool isNearest = m_Filter == TextureFilter::Nearest;
    GLint shrunk = m_Filter == TextureFilter::Mipmaps ? GL_LINEAR_MIPMAP_LINEAR : isNearest ? GL_NEAREST : GL_LINEAR;
    GLint wrap = m_Wrap == TextureWrap::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, shrunk);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, isNearest ? GL_NEAREST : GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
}

} // namespace Engine
