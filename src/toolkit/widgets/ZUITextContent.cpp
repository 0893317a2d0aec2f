/*
 * Splits a text into lines and takes a pooled child for each, a picture where the line names one
 * and a text otherwise. SetValue returns the old lines, hands the font data to the text pool,
 * fills in the new lines and then forces a layout. While this is enabled, the end of a layout is
 * passed on as LayoutCompleted.
 */
#include "toolkit/widgets/ZUITextContent.h"

#include "engine/base/Text.h"
#include "engine/canvas/Sprite.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/layout/CanvasElementEvents.h"
#include "toolkit/widgets/utilities/WidgetPools.h"

namespace {

// The path of the first <img src="…"/>, in any case and with either quotes. Not by std::regex, which overflows the
// stack on a long line, and servers write these.
std::optional<std::string_view> FindImageSource(std::string_view line) {
    constexpr std::string_view Opening = "<img src=", Quotes = "\"'";
    // Used for searching only. The path is cut from the line itself and keeps its case, so both
    // must have the same positions.
    const std::string lower = Engine::Text::Lower(line);
    for (size_t at = lower.find(Opening); at != lower.npos; at = lower.find(Opening, at + 1)) {
        const std::string_view rest = line.substr(at + Opening.size());
        // The quote must follow the equals sign directly. In "a/b.png" with its quotes, the
        // closing one is at 8, so 7 characters are taken from position 1.
        const size_t end = rest.find_first_of(Quotes) == 0 ? rest.find_first_of(Quotes, 1) : rest.npos;
        if (end != rest.npos && Engine::Text::Trimmed(rest.substr(end + 1)).starts_with("/>"))
            return rest.substr(1, end - 1);
    }
    return std::nullopt;
}

std::string_view WithoutExtension(std::string_view path) {
    // A dot counts only after the last slash: "icons/a.png" becomes "icons/a", while "ui.v2/icon"
    // stays whole.
    const size_t last = path.find_last_of("./");
    return last != path.npos && path[last] == '.' ? path.substr(0, last) : path;
}

} // namespace

void ZUITextContent::Describe(Engine::Class<ZUITextContent>& type) {
    type.Field("textAlignment", &ZUITextContent::m_TextAlignment).Field("fontData", &ZUITextContent::m_FontData);
    type.Field("imagePool", &ZUITextContent::m_ImagePool).Needed();
    type.Field("textPool", &ZUITextContent::m_TextPool).Needed();
}

CanvasElementEvents& ZUITextContent::GetEvents() {
    // Made on demand, because SetValue may need it before this was ever enabled.
    if (!m_CanvasElementEvents) m_CanvasElementEvents = &GetObject().GetOrAddComponent<CanvasElementEvents>();
    return *m_CanvasElementEvents;
}

void ZUITextContent::HandOverFontData() {
    // The separate alignment field wins over the one inside the font data.
    m_FontData.alignment = m_TextAlignment;
    if (m_TextPool) m_TextPool->SetFontData(m_FontData);
}

void ZUITextContent::OnEnabled() {
    GetEvents().LayoutCompleted.Add(this, &ZUITextContent::OnLayoutCompleted);
}

void ZUITextContent::OnDisabled() {
    // Goes by the field and not GetEvents, so that disabling never adds a component.
    if (m_CanvasElementEvents) m_CanvasElementEvents->LayoutCompleted.Remove(this, &ZUITextContent::OnLayoutCompleted);
}

void ZUITextContent::SetValue(std::string_view value) {
    ReleaseLines();
    HandOverFontData();
    if (!value.empty())
        for (std::string_view line : Engine::Text::Split(value, '\n')) {
            // A line with a picture shows nothing else; the text around the tag is dropped.
            const auto source = FindImageSource(line);
            source ? AddPicture(*source) : AddText(line);
        }
    GetEvents().ForceRebuild();
}

void ZUITextContent::ReleaseLines() {
    // Backwards, so that a child leaving the list does not shift those still to be visited.
    // Children without a pool tag stay.
    for (int i = GetObject().CountChildren() - 1; i >= 0; --i)
        if (auto* tag = GetObject().GetChild(i)->GetComponent<SceneObjectPoolTag>()) tag->Release();
}

void ZUITextContent::AddText(std::string_view line) {
    m_TextPool->Take(GetObject()).GetComponent<ZUIText>()->SetValue(line);
}

// The resources refuse every path that leads out of their folders.
void ZUITextContent::AddPicture(std::string_view path) {
    path = WithoutExtension(path);
    const auto sprite = path.empty() ? nullptr : Engine::Resources::Load<Engine::Sprite>(path);
    // Checked before a line is taken, so a missing picture leaves no empty row.
    if (!sprite) return;
    Engine::SceneObject& line = m_ImagePool->Take(GetObject());
    // "sheets/icons#coin" is named "coin". With neither sign, npos + 1 wraps to 0 and the whole
    // path is the name.
    line.SetName(path.substr(path.find_last_of("/#") + 1));
    line.GetComponent<ZUIImage>()->SetSprite(sprite);
}
