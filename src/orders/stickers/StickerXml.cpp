#include "orders/stickers/StickerXml.h"

#include "core/extensions/XmlText.h"
#include "engine/base/Log.h"
#include "engine/platform/Xml.h"
#include "orders/stickers/Sticker.h"

#include <array>
#include <charconv>
#include <cmath>

using namespace Engine;

namespace {

// The attributes that hold numbers, each with its place in the entry.
template <class Entry>
auto ListNumbers(Entry& entry) {
    auto &place = entry.position, &turn = entry.rotation, &size = entry.scale;
    return std::array{std::pair{"x", &place.x}, std::pair{"y", &place.y}, std::pair{"z", &place.z},
                      std::pair{"xR", &turn.x}, std::pair{"yR", &turn.y}, std::pair{"zR", &turn.z},
                      std::pair{"xS", &size.x}, std::pair{"yS", &size.y}, std::pair{"zS", &size.z}};
}

std::string WriteNumber(float number) {
    char digits[32];
    const char* end = std::to_chars(digits, std::end(digits), number, std::chars_format::general, 7).ptr;
    return Text::Upper(std::string_view(digits, size_t(end - digits)));
}

// Also as a bookkeeper writes it: "1,000.5", "5-", "(5)", "¤5".
std::optional<float> ReadNumber(std::string_view written) {
    std::string text(Text::Trimmed(Text::Replaced(Text::Replaced(written, ",", ""), "¤", "")));
    if (text.starts_with('(') && text.ends_with(')'))
        text = "-" + text.substr(1, text.size() - 2);
    else if (text.ends_with('-') || text.ends_with('+'))
        text = text.back() + text.substr(0, text.size() - 1);
    const auto number = Text::ToFloat(text.starts_with('+') ? text.substr(1) : text);
    return number && std::isfinite(*number) ? number : std::nullopt;
}

std::string WriteTag(std::string_view name, const DroppedItem::Parameters& attributes, std::string_view end) {
    std::string list;
    for (const auto& [key, value] : attributes)
        list += Text::Format("{0}{1}=\"{2}\"", list.empty() ? " " : "\n", key, XmlText::Escape(value));
    return Text::Format("<{0}{1}{2}\n", name, list, end);
}

std::string WriteEntry(const StickerXml::Entry& entry) {
    DroppedItem::Parameters attributes;
    attributes.Set("id", entry.id);
    for (const auto& [name, number] : ListNumbers(entry))
        attributes.Set(name, WriteNumber(*number));
    attributes.Set("sheetName", entry.sheetName);
    if (entry.parameters.begin() == entry.parameters.end()) return WriteTag("Sticker", attributes, "/>");
    return WriteTag("Sticker", attributes, ">") + WriteTag("Parameters", entry.parameters, "/>") + "</Sticker>\n";
}

std::optional<StickerXml::Entry> ReadEntry(const XmlElement& element) {
    StickerXml::Entry entry;
    entry.id = element.Attribute("id", "");
    entry.sheetName = element.Attribute("sheetName", Sticker::DefaultSheetName);
    for (const auto& [name, number] : ListNumbers(entry)) {
        const auto read = ReadNumber(element.Attribute(name, ""));
        if (!read) {
            Log::Error("{0}: the sticker '{1}' needs a number as its {2}.", element.Place(), entry.id, name);
            return std::nullopt;
        }
        *number = *read;
    }
    for (const XmlElement& parameters : element.Children("Parameters"))
        for (const auto& attribute : parameters.Attributes())
            entry.parameters.Set(attribute.name(), attribute.value());
    return entry;
}

} // namespace

std::string StickerXml::Write(const std::vector<Entry>& entries) {
    if (entries.empty()) return "<Stickers/>\n";
    std::string text = "<Stickers>\n";
    for (const Entry& entry : entries)
        text += WriteEntry(entry);
    return text + "</Stickers>\n";
}

std::vector<StickerXml::Entry> StickerXml::Read(const std::string& text) {
    std::vector<Entry> entries;
    if (const auto document = XmlDocument::Parse(text, "CreationXML.xml"))
        for (const XmlElement& element : document->Root().Children("Sticker"))
            if (auto entry = ReadEntry(element)) entries.push_back(std::move(*entry));
    return entries;
}
