/*
 * Rolls the credits from an XML file up the screen. StartCredits reads the file on the first call,
 * clears the old lines and places the first ones below each other; OnUpdate then moves them, and
 * each line that passes the top limit makes room for the next entry. Once no line is left, EndRoll
 * starts over or stops, and calls back. A touch holds the automatic roll, and a drag moves the
 * same lines by hand.
 */
#include "shell/title/Credits.h"

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/platform/Xml.h"
#include "engine/scene/Transform.h"

using namespace Engine;

namespace {

// How many lines are made at the start. Later ones are made one at a time, each in place of one
// that leaves, so the number of objects stays bounded however long the list is.
constexpr size_t MostLines = 100;
constexpr float ImageLineFactor = 1.2f; // a picture's line is higher than the picture
constexpr float RecycledLineGap = 1.5f; // of its own height

// In the order of TextType.
constexpr struct {
    const char *inFile, *inLog;
} TypeNames[] = {{"sectionTitle", "SectionTitle"},
                 {"heading", "Heading"},
                 {"name", "Name"},
                 {"copyright", "Copyright"},
                 {"image", "Image"}};

// A missing or unknown type counts as a name, so such an entry is still shown.
Credits::TextType ReadType(std::string_view name) {
    for (size_t i = 0; i < std::size(TypeNames); ++i)
        if (name == TypeNames[i].inFile) return Credits::TextType(i);
    return Credits::TextType::Name;
}

float HeightOf(const Ref<SceneObject>& object) {
    return object->GetTransform().GetPosition().y;
}

void SetHeight(const Ref<SceneObject>& object, float y) {
    Vector3 place = object->GetTransform().GetPosition();
    place.y = y;
    object->GetTransform().SetPosition(place);
}

} // namespace

void Credits::Describe(Class<Credits>& type) {
    type.Field("fileName", &Credits::m_FileName).Needed();
    type.Field("creditsTextLineObj", &Credits::m_CreditsTextLineObj).Needed();
    type.Field("topLimitTransform", &Credits::m_TopLimitTransform).Needed();
    type.Field("bottomLimitTransform", &Credits::m_BottomLimitTransform).Needed();
    type.Field("topClipLimitTransform", &Credits::m_TopClipLimitTransform).Needed();
    type.Field("bottomClipLimitTransform", &Credits::m_BottomClipLimitTransform).Needed();
    type.Field("clippingTextMeshShader", &Credits::m_ClippingTextMeshShader).Needed();
    type.Field("clippingImageShader", &Credits::m_ClippingImageShader).Needed();
    type.Field("imageObjects", &Credits::m_ImageObjects);
    type.Field("scrollSpeed", &Credits::m_ScrollSpeed);
    type.Field("sectionNameTextSize", &Credits::m_SectionNameTextSize);
    type.Field("headingTextSize", &Credits::m_HeadingTextSize);
    type.Field("nameTextSize", &Credits::m_NameTextSize);
    type.Field("copyrightTextSize", &Credits::m_CopyrightTextSize);
    type.Field("textColor", &Credits::m_TextColor);
    type.Field("isAutoScroll", &Credits::m_IsAutoScroll);
    type.Field("isLooping", &Credits::m_IsLooping);
    type.Field("touchPriority", &Credits::m_TouchPriority);
}

void Credits::OnStarted() {
    m_TouchableComponent = std::make_unique<TouchableComponent>(*this, false);
    m_TouchableComponent->RegisterTouchComponent(m_TouchPriority);
    m_TouchableComponent->GetTouchHandler().SetHeldForLong(true); // reading takes its time
}

void Credits::StartCredits(OnCreditsOver creditsOverCallBack) {
    // LoadCredits appends to the list, so a second reading would show each entry twice.
    if (!std::exchange(m_IsLoaded, true)) LoadCredits();
    // Clears what an earlier start left, or two rolls would run over each other.
    FlushCredits();
    m_IsScrolling = true;
    m_OnCreditsOver = std::move(creditsOverCallBack);
    InitCreditsComponents();
}

void Credits::FlushCredits() {
    m_IsScrolling = false;
    // The list is emptied before the objects are destroyed, so it never holds a line whose object
    // is gone.
    for (const Line& line : std::exchange(m_CreditsComponents, {}))
        Destroy(line.object.Get());
}

void Credits::ConsoleLog() const {
    constexpr const char* Dashes = "-----------------------------------------------";
    for (const CreditsInfo& entry : m_CreditsInfoList)
        Log::Information("{0}\n|----- Type: {1}\n|------- Text : {2}\n{0}", Dashes,
                         TypeNames[int(entry.m_TextType)].inLog, entry.m_Text);
}

// --- The lines

void Credits::LoadCredits() {
    const std::string path = "XML/Credits/EN/" + m_FileName;
    const auto file = Resources::Load<TextResource>(path);
    const auto document = file ? XmlDocument::Parse(file->GetText(), path) : nullptr;
    if (!document) return Log::Error("There are no credits at '{0}'.", path);
    const auto readTexts = [this](XmlElement parent) {
        for (const XmlElement& text : parent.Children("text")) {
            const TextType type = ReadType(text.Attribute("type", ""));
            // Worked out for every entry but used only for pictures. Text that isn't a number
            // gives -1, which as a size_t is the largest value and so fails the range check below.
            // With three pictures, "2" is the last that passes.
            const size_t image = size_t(Text::ToInt(Text::Trimmed(text.Text())).value_or(-1));
            if (type == TextType::Image && image >= m_ImageObjects.size())
                Log::Error("{0}: '{1}' isn't the number of a picture of the roll.", text.Place(), text.Text());
            else
                m_CreditsInfoList.push_back({text.Text(), image, type});
        }
    };
    // A file may do without sections. If it has at least one, texts directly under the root are
    // not read.
    if (!document->Root().Child("section")) readTexts(document->Root());
    for (const XmlElement& section : document->Root().Children("section"))
        readTexts(section);
}

void Credits::InitCreditsComponents() {
    // A roll that moves by itself comes in from the bottom; one that is only dragged starts at the
    // top, where it can be read at once.
    float y = HeightOf(m_IsAutoScroll ? m_BottomLimitTransform : m_TopLimitTransform);
    // With 250 entries, 100 lines are made and the next index is 100; with 30, all are made and
    // nothing is left to follow.
    m_CreditsInfoNextIndex = std::min(MostLines, m_CreditsInfoList.size());
    for (size_t i = 0; i < m_CreditsInfoNextIndex; ++i) {
        const Line& line = m_CreditsComponents.emplace_back(InstantiateCreditsComponent(m_CreditsInfoList[i]));
        // A heading gets an empty line of its own height above it, except at the very top. With y
        // at 10 and a height of 0.5 it stands at 9.5, and the next line at 9.
        if (i > 0 && m_CreditsInfoList[i].m_TextType == TextType::Heading) y -= line.height;
        SetHeight(line.object, y);
        y -= line.height;
    }
}

Credits::Line Credits::InstantiateCreditsComponent(const CreditsInfo& entry) {
    const bool isImage = entry.m_TextType == TextType::Image;
    SceneObject& object = (isImage ? m_ImageObjects[entry.m_ImageIndex] : m_CreditsTextLineObj)->Make(&GetObject());
    object.GetTransform().SetLocalPosition({});
    object.SetLayer(GetObject().GetLayer());
    // The text and its size are set before the bounds are read further down, since the line's
    // height comes from them.
    if (auto* text = isImage ? nullptr : object.GetComponent<TextMesh>()) {
        text->SetCharacterSize(GetTextSize(entry.m_TextType));
        text->SetColor(m_TextColor);
        text->SetText(entry.m_Text);
    }
    auto* renderer = object.GetComponent<Renderer>();
    Material* material = renderer ? renderer->GetMaterial() : nullptr;
    if (!material) return {&object};
    material->SetShader(isImage ? m_ClippingImageShader : m_ClippingTextMeshShader);
    // The shader cuts the line off at these heights. They are read once, here, so limits that move
    // later don't affect lines already made.
    material->SetNumber("_PositionTop", HeightOf(m_TopClipLimitTransform));
    material->SetNumber("_PositionBottom", HeightOf(m_BottomClipLimitTransform));
    // A picture 2 units high takes up a line of 2.4.
    return {&object, renderer->GetBounds().Size().y * (isImage ? ImageLineFactor : 1.0f)};
}

float Credits::GetTextSize(TextType type) const {
    switch (type) {
    case TextType::SectionTitle:
        return m_SectionNameTextSize;
    case TextType::Heading:
        return m_HeadingTextSize;
    case TextType::Copyright:
        return m_CopyrightTextSize;
    // Pictures would end here too, but the size is asked for text lines only.
    default:
        return m_NameTextSize;
    }
}

// --- The roll

void Credits::OnUpdate() {
    // A glide left over from a drag takes the whole frame: the automatic roll waits until it has
    // run out.
    if (const auto way = m_Drag.Glide()) return MoveWithDelta(*way);
    if (!m_IsAutoScroll || !m_IsScrolling || m_IsHeld) return;
    // Reached when the last line has gone off the top, and also when there were no entries at all.
    if (m_CreditsComponents.empty()) return EndRoll();
    if (HeightOf(m_CreditsComponents.front().object) > HeightOf(m_TopLimitTransform)) RecycleTopLine();
    MoveWithDelta(m_ScrollSpeed * Time::Delta());
}

void Credits::RecycleTopLine() {
    if (m_CreditsInfoNextIndex < m_CreditsInfoList.size()) {
        const Line line = InstantiateCreditsComponent(m_CreditsInfoList[m_CreditsInfoNextIndex++]);
        // Measured from the last line, which is why the new line is made before the top one is
        // destroyed: the top one may be the only one left. With the last at -5 and a height of
        // 0.4, the new one stands at -5.6.
        SetHeight(line.object, HeightOf(m_CreditsComponents.back().object) - RecycledLineGap * line.height);
        m_CreditsComponents.push_back(line);
    }
    // Done even when no entry follows, so the roll gets shorter until OnUpdate finds it empty.
    Destroy(m_CreditsComponents.front().object.Get());
    m_CreditsComponents.pop_front();
}

// The callback comes last: it may flush the roll, start it anew, or destroy it.
void Credits::EndRoll() {
    m_IsScrolling = false;
    // Moved into a local, so it outlives this object if the call destroys it. StartCredits puts a
    // copy back for the next round of a looping roll.
    const OnCreditsOver over = std::exchange(m_OnCreditsOver, nullptr);
    if (m_IsLooping) StartCredits(over);
    over();
}

// A positive delta moves the lines up. All move by the same amount, so their distances stay as
// they were set.
void Credits::MoveWithDelta(float delta) {
    for (const Line& line : m_CreditsComponents)
        SetHeight(line.object, HeightOf(line.object) + delta);
}

bool Credits::OnTouchBegan(const TouchEvent& evt) {
    // Stops the automatic roll in OnUpdate until the touch ends, even if the finger doesn't move.
    m_IsHeld = true;
    m_Drag.Begin(evt.position, true);
    return true;
}

void Credits::OnTouchMoved(const TouchEvent& evt) {
    if (const auto way = m_Drag.Move(evt.position)) MoveWithDelta(*way);
}

void Credits::OnTouchEnded(const TouchEvent&) {
    m_IsHeld = false;
    m_Drag.End();
}
