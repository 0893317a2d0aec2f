#pragma once
// A picture that shaders read. Shared by the materials that show it; it goes with the last of them.
// On the graphics device its colours are always multiplied by their alpha, whatever the file held.

#include "engine/data/FieldType.h"
#include "engine/graphics/device/Image.h"
#include "engine/resources/Resources.h"

#include <memory>

namespace Engine {

enum class TextureFormat {
    Color,       // 32 bits
    OpaqueColor, // 16 bits without alpha
    Alpha        // 8 bits; the colour is white
};
inline EnumMembers MembersOf(TextureFormat) {
    return {{"Color", int(TextureFormat::Color)},
            {"OpaqueColor", int(TextureFormat::OpaqueColor)},
            {"Alpha", int(TextureFormat::Alpha)}};
}
enum class TextureWrap { Clamp, Repeat };
inline EnumMembers MembersOf(TextureWrap) {
    return {{"Clamp", int(TextureWrap::Clamp)}, {"Repeat", int(TextureWrap::Repeat)}};
}
enum class TextureFilter { Linear, Nearest, Mipmaps };
inline EnumMembers MembersOf(TextureFilter) {
    return {{"Linear", int(TextureFilter::Linear)},
            {"Nearest", int(TextureFilter::Nearest)},
            {"Mipmaps", int(TextureFilter::Mipmaps)}};
}

class ImageLoading;

class Texture : public Resource {
public:
    static const ResourceKind Kind;

    explicit Texture(Image image, TextureFormat format = TextureFormat::Color);
    explicit Texture(std::shared_ptr<ImageLoading> image);
    ~Texture() override;

    // The white pixel that stands in for a texture that a material misses.
    static const std::shared_ptr<Texture>& White();
    // One higher than any that was given.
    static int64_t NextVersion();

    // The name of the file that it came from, or what its maker called it.
    std::string GetName() const;
    void SetName(std::string_view name) { m_Name = name; }

    int GetWidth() const { return m_Width; }
    int GetHeight() const { return m_Height; }
    Vector2 GetSize() const { return {float(m_Width), float(m_Height)}; }
    TextureFormat GetFormat() const { return m_Format; }
    TextureWrap GetWrap() const { return m_Wrap; }
    void SetWrap(TextureWrap wrap);
    TextureFilter GetFilter() const { return m_Filter; }
    void SetFilter(TextureFilter filter);

    // Takes the place of the whole content, in any size.
    void SetImage(Image image);
    // Changes a part. In the format Alpha only the picture's alpha counts.
    void SetPart(int x, int y, const Image& part);
    // A copy of the pixels, exactly as shaders see them: colours are multiplied by their alpha.
    Image ReadImage() const;
    std::shared_ptr<Texture> Copy() const;

    // Rises with everything that is drawn into it, above that of all other textures and materials.
    int64_t GetVersion() const { return m_Version; }

    // Ready to be drawn with; 0 without a device.
    unsigned GetHandle() const;

protected:
    // For a picture that is made on the device.
    Texture(int width, int height, TextureFormat format = TextureFormat::Color);
    // Makes the device's texture. Called when it is first needed, in the midst of drawing.
    virtual void Upload() const;
    // The device's texture of this size and these bytes, which may be none.
    void Define(const uint8_t* bytes) const;
    void RaiseVersion();

private:
    // What the device doesn't have yet; empty if it has all.
    Image& GetWaiting() const;
    bool IsUploaded() const;
    void ApplySampling() const;

    std::string m_Name;
    int64_t m_Version = 0;
    int m_Width, m_Height;
    TextureFormat m_Format = TextureFormat::Color;
    TextureWrap m_Wrap = TextureWrap::Clamp;
    TextureFilter m_Filter = TextureFilter::Linear;

    mutable Image m_Waiting; // until it is first drawn with
    mutable std::shared_ptr<ImageLoading> m_Loading;
    mutable unsigned m_Handle = 0;
    mutable uint32_t m_Context = 0;
};

} // namespace Engine
