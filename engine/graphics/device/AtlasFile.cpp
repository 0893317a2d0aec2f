#include "engine/graphics/device/AtlasFile.h"

#include "engine/base/Log.h"
#include "engine/platform/Xml.h"
#include "engine/resources/Resources.h"

#include <algorithm>

namespace Engine {

namespace {

std::vector<float> ReadNumbers(const XmlElement& element, const char* attribute) {
    std::vector<float> numbers;
    const std::string text = element.Attribute(attribute, "");
    for (std::string_view word : Text::Split(text, ' '))
        if (auto number = Text::ToFloat(word)) numbers.push_back(*number);
    return numbers;
}

float ReadNumber(const XmlElement& element, const char* attribute) {
    return Text::ToFloat(element.Attribute(attribute, "")).value_or(0.0f);
}

Vector2 ReadPair(const XmlElement& element, const char* attribute) {
    const auto numbers = ReadNumbers(element, attribute);
    return numbers.size() == 2 ? Vector2(numbers[0], numbers[1]) : Vector2();
}

// The file counts from the upper left corner.
Rect TurnOver(Vector2 corner, Vector2 size, Vector2 whole) {
    return {corner.x / whole.x, 1.0f - (corner.y + size.y) / whole.y, size.x / whole.x, size.y / whole.y};
}

// False if the sprite doesn't fit its page or its own mesh.
bool ReadSprite(const XmlElement& element, float scale, const std::vector<Vector2>& pageSizes,
                AtlasFile::Sprite& sprite) {
    sprite.name = element.Attribute("name", "");
    sprite.page = int(ReadNumber(element, "page"));
    const auto vertices = ReadNumbers(element, "vertices"), texels = ReadNumbers(element, "texels");
    const Vector2 original = ReadPair(element, "original"), pivot = ReadPair(element, "pivot");
    if (sprite.page < 0 || sprite.page >= int(pageSizes.size()) || vertices.size() != texels.size() ||
        vertices.size() % 2 != 0 || original.x <= 0.0f || original.y <= 0.0f)
        return false;
    const Vector2 page = pageSizes[size_t(sprite.page)];
    for (size_t i = 0; i < vertices.size(); i += 2) {
        sprite.vertices.push_back({vertices[i], vertices[i + 1]});
        sprite.coordinates.push_back({texels[i] / page.x, 1.0f - texels[i + 1] / page.y});
    }
    for (float index : ReadNumbers(element, "triangles")) {
        if (index < 0.0f || size_t(index) >= sprite.vertices.size()) return false;
        sprite.triangles.push_back(uint32_t(index));
    }
    const Vector2 size{ReadNumber(element, "width"), ReadNumber(element, "height")};
    sprite.onPage = TurnOver({ReadNumber(element, "x"), ReadNumber(element, "y")}, size, page);
    sprite.inPicture = TurnOver(ReadPair(element, "offset"), size, original);
    sprite.size = original / scale;
    sprite.pivot = {pivot.x / original.x, 1.0f - pivot.y / original.y};
    return true;
}

} // namespace

std::optional<AtlasFile> AtlasFile::Read(const std::string& file) {
    auto text = Resources::ReadFile(file);
    auto document = text ? XmlDocument::Parse(std::move(*text), file) : nullptr;
    if (!document) return std::nullopt;
    // Pages are named in the content's own paths, which begin behind its folder.
    std::string folder = file.substr(0, file.rfind('/') + 1);
    for (const std::string& root : Resources::GetFolders())
        if (folder.starts_with(root + '/')) folder.erase(0, root.size() + 1);

    AtlasFile atlas;
    const XmlElement top = document->Root();
    atlas.name = top.Attribute("name", "");
    for (const XmlElement& element : top.Children("resolution")) {
        Resolution& resolution = atlas.resolutions.emplace_back();
        resolution.scale = ReadNumber(element, "scale");
        std::vector<Vector2> pageSizes;
        for (const XmlElement& page : element.Children("page")) {
            const std::string image = page.Attribute("image", "");
            resolution.pages.push_back(folder + image.substr(0, image.rfind('.')));
            pageSizes.push_back(
                {std::max(ReadNumber(page, "width"), 1.0f), std::max(ReadNumber(page, "height"), 1.0f)});
        }
        for (const XmlElement& sprite : element.Children("sprite")) {
            if (ReadSprite(sprite, resolution.scale, pageSizes, resolution.sprites.emplace_back())) continue;
            Log::Error("{0}: the sprite '{1}' doesn't fit its page or its own mesh.", file,
                       sprite.Attribute("name", ""));
            return std::nullopt;
        }
    }
    const bool isWhole =
        !atlas.resolutions.empty() && std::all_of(atlas.resolutions.begin(), atlas.resolutions.end(),
                                                  [](const Resolution& one) { return one.scale > 0.0f; });
    if (isWhole) return atlas;
    Log::Error("{0}: it holds no resolution with a scale.", file);
    return std::nullopt;
}

size_t AtlasFile::ChooseResolution(const std::vector<Resolution>& resolutions, float screenScale) {
    size_t best = resolutions.size() - 1;
    while (best > 0 && screenScale >= resolutions[best - 1].scale)
        --best;
    return best;
}

} // namespace Engine
