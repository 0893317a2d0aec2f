/*
 * Turns a marked-up string into scene objects: one object per line, and below it a text mesh per
 * piece of text and those of the scene's own objects that the text calls for. OnCreated measures
 * the space, loads the text, builds the lines and then sizes the collider; SetText builds again. A
 * Pen goes from word to word with the current line and the width used so far, while m_LineCount
 * gives the height. The subclasses change the text's source, or the bold mark and the indentation
 * of wrapped lines.
 */
#include "gameui/texts/TextArea.h"

#include "engine/base/Log.h"
#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/graphics/device/Material.h"
#include "engine/graphics/device/Shader.h"
#include "engine/graphics/text/TextMesh.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"
#include "gameui/texts/LocalizedTextUtility.h"

#include <optional>

using namespace Engine;

namespace {

// Around all that is shown at and below the object.
std::optional<Bounds> Measure(const SceneObject& object) {
    // Stays empty without a renderer: AddTextObject then reckons with a width of 0, and
    // AlignCenter leaves the line where it is.
    std::optional<Bounds> all;
    for (const Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included))
        all = all ? all->Including(renderer->GetBounds()) : renderer->GetBounds();
    return all;
}

} // namespace

void TextArea::Describe(Class<TextArea>& type) {
    using Self = TextArea;
    type.Field("defaultText", &Self::defaultText).Field("characterSize", &Self::m_CharacterSize);
    type.Field("letterColor", &Self::m_LetterColor).Field("lineHeight", &Self::m_LineHeight);
    type.Field("boldTextOffset", &Self::boldTextOffset).Field("alignCenter", &Self::m_AlignCenter);
    type.Field("textObjects", &Self::m_TextObjects).Field("textObjectOffsetY", &Self::m_TextObjectOffsetY);
    type.Field("clippingTextMeshShader", &Self::m_ClippingTextMeshShader);
    type.Field("clippingImageShader", &Self::m_ClippingImageShader);
    type.Field("clippingShaderTop", &Self::m_ClippingShaderTop);
    type.Field("clippingShaderBottom", &Self::m_ClippingShaderBottom);
    type.Field("normalTextTemplate", &Self::m_NormalTextTemplate).Needed();
    type.Field("boldTextTemplate", &Self::m_BoldTextTemplate).Needed();
    type.Field("textBounds", &Self::m_TextBounds).Needed();
}

void TextArea::OnCreated() {
    DestroyNow(GetComponent<Renderer>()); // a sample for whoever lays the scene out
    // The order counts: Build needs the word spacing and the loaded text, and FitCollider needs
    // the number of lines that Build made.
    MeasureWordSpacing();
    LoadDefaultText();
    Build();
    FitCollider();
}

// The space is what "a a" has beyond its two letters: if "a" is 10 wide and "a a" is 26, it is 6.
// The sample is destroyed at once, so it doesn't stay among the words.
void TextArea::MeasureWordSpacing() {
    TextMesh& sample = MakeWord(*m_NormalTextTemplate, GetObject(), "a");
    const float letter = sample.GetBounds().Size().x;
    sample.SetText("a a");
    m_WordSpacing = sample.GetBounds().Size().x - 2.0f * letter;
    DestroyNow(&sample.GetObject());
}

void TextArea::FitCollider() {
    auto* box = GetComponent<BoxCollider>();
    if (!box) return;
    const Vector3 center = box->GetCenter();
    box->SetSize({GetWidth(), GetFlowTextHeight(), box->GetSize().z});
    // The box reaches one line height above the first line's y and one below the last one's. With
    // three lines of 50 the height is 200 and the centre -50, so it spans 50 to -150, with the
    // lines at 0, -50 and -100.
    box->SetCenter({center.x, m_LineHeight - GetFlowTextHeight() / 2, center.z});
}

float TextArea::GetWidth() const {
    return m_TextBounds->GetBounds().Size().x;
}

void TextArea::SetText(std::string_view text) {
    m_Text = text;
    Build();
}

// --- The layout

void TextArea::Build() {
    Clear();
    // Line feeds count as spaces here; a forced break is a word that begins with "/".
    const std::string text = Text::Replaced(ParseAndReplaceText(m_Text), "\n", " ");
    Pen pen = NewLine(0.0f);
    for (std::string_view word : Text::Split(text, ' '))
        AddWord(pen, word);
    if (m_AlignCenter) AlignCenter();
}

void TextArea::Clear() {
    // Text objects hang below the lines after a build. They must leave before the lines are
    // destroyed, or they would go with them and be lost to the next build.
    for (const auto& object : m_TextObjects)
        if (object && object->IsBelow(GetObject())) object->SetParent(&GetObject(), Keep::World); // out of its line
    for (const auto& line : std::exchange(m_Lines, {}))
        DestroyNow(line.Get());
    m_LineCount = 0;
}

TextArea::Pen TextArea::NewLine(float indent) {
    SceneObject& line = SceneObject::Create("Line" + Text::From(-m_LineCount++), &GetObject());
    // A line begins at the left edge of the width and stays at y 0; the words themselves carry the
    // height, from GetLineY.
    line.GetTransform().SetLocalPosition({-GetWidth() / 2, 0.0f, 0.0f});
    m_Lines.emplace_back(&line);
    return {&line, indent};
}

void TextArea::AddWord(Pen& pen, std::string_view word) {
    if (word.starts_with('/')) {
        pen = NewLine(0.0f);
        return;
    }
    if (word.starts_with('^')) {
        word.remove_prefix(1);
        // The indentation holds for the rest of this line. The word goes on without its "^", so
        // "^#3" indents and then places an object.
        pen.indent = 4.0f * m_WordSpacing;
    }
    if (word.starts_with('#')) return AddTextObject(pen, word);
    // Languages without spaces mark where a line may break.
    constexpr std::string_view Break = LocalizedTextUtility::ZERO_WIDTH_SPACE;
    // Pieces before a break mark get no space behind them, so they join up unless a line ends
    // there. Only the last piece is followed by a space.
    for (size_t end; (end = word.find(Break)) != word.npos; word.remove_prefix(end + Break.size()))
        AddText(pen, std::string(word.substr(0, end)), 0.0f);
    AddText(pen, std::string(word), m_WordSpacing);
}

void TextArea::AddText(Pen& pen, std::string word, float spacing) {
    const size_t mark = FindBoldMark(word);
    const bool isBold = mark != word.npos;
    if (isBold) word.erase(mark, 1);
    // Nothing is left of an empty piece or a lone "@": only its spacing counts, and no mesh is
    // made.
    if (word.empty()) {
        pen.width += spacing;
        return;
    }
    TextMesh& mesh = MakeWord(isBold ? *m_BoldTextTemplate : *m_NormalTextTemplate, *pen.line, word);
    const float room = mesh.GetBounds().Size().x + spacing;
    // The space behind the word counts too: at a width of 300 with 250 used, a word of 45 and a
    // space of 6 need 301 and wrap. The first word of a line always stays, however wide, as a new
    // line would give it no more room.
    if (pen.width > 0.0f && pen.indent + pen.width + room > GetWidth()) {
        pen = NewLine(GetLineBreakIndentation());
        // The mesh was made in the old line because its width had to be known first. NewLine has
        // raised m_LineCount, so GetLineY below already gives the new height.
        mesh.GetObject().SetParent(pen.line, Keep::Local);
    }
    const Vector3 offset = isBold ? boldTextOffset : Vector3();
    mesh.GetTransform().SetLocalPosition(Vector3(pen.indent + pen.width, GetLineY(), 0.0f) + offset);
    pen.width += room + offset.x;
    SetClippingShader(mesh.GetObject(), m_ClippingTextMeshShader);
}

void TextArea::AddTextObject(Pen& pen, std::string_view word) {
    // Just one digit is read: "#3" is index 3. Without a digit the index becomes the list's size,
    // which fits no object and ends in the error, with the pen unmoved.
    const size_t index = size_t(Text::ToInt(word.substr(1, 1)).value_or(int(m_TextObjects.size())));
    SceneObject* object = index < m_TextObjects.size() ? m_TextObjects[index].Get() : nullptr;
    if (!object) return Log::Error("'{0}': there is no text object for '{1}'.", GetObject().GetPath(), word);
    const float width = Measure(*object).value_or(Bounds()).Size().x;
    object->SetParent(pen.line, Keep::World);
    // The object is placed by its middle, so half its width is added; words are anchored at their
    // left and need no such step.
    object->GetTransform().SetLocalPosition(
        {pen.indent + pen.width + width / 2, GetLineY() + m_TextObjectOffsetY, 0.0f});
    pen.width += m_WordSpacing + width;
    SetClippingShader(*object, m_ClippingImageShader);
}

TextMesh& TextArea::MakeWord(const Template& model, SceneObject& parent, std::string_view text) const {
    SceneObject& object = model.Make(&parent);
    object.SetLayer(GetObject().GetLayer());
    object.GetTransform().SetLocalScale({m_CharacterSize, m_CharacterSize, m_CharacterSize});
    auto& mesh = object.GetOrAddComponent<TextMesh>();
    mesh.SetText(text);
    if (Material* material = mesh.GetMaterial()) material->SetColor(m_LetterColor);
    return mesh;
}

// Runs after all words are placed, when each line's extent is final. What is shown counts, not the
// pen's width, so the space behind the last word doesn't shift the line. With the middle at 80 and
// the area at 100, it moves by 20.
void TextArea::AlignCenter() {
    for (const auto& line : m_Lines)
        if (const auto shown = Measure(*line)) {
            const float way = GetTransform().GetPosition().x - shown->center.x;
            line->GetTransform().SetPosition(line->GetTransform().GetPosition() + Vector3(way, 0.0f, 0.0f));
        }
}

void TextArea::SetClippingShader(SceneObject& object, const std::shared_ptr<Shader>& shader) const {
    if (!shader) return;
    for (Renderer* renderer : object.GetComponentsInChildren<Renderer>(Inactive::Included)) {
        Material* material = renderer->GetMaterial();
        if (!material) continue;
        material->SetShader(shader);
        // The markers' heights are read in world space at this moment; if a marker moves, the
        // materials keep the old values until the next build.
        if (m_ClippingShaderTop)
            material->SetNumber("_PositionTop", m_ClippingShaderTop->GetTransform().GetPosition().y);
        if (m_ClippingShaderBottom)
            material->SetNumber("_PositionBottom", m_ClippingShaderBottom->GetTransform().GetPosition().y);
    }
}

// --- Its relatives

void SharingTextArea::Describe(Class<SharingTextArea>& type) {
    type.Base<TextArea>();
}

void LocalizedTextArea::Describe(Class<LocalizedTextArea>& type) {
    type.Base<TextArea>().Field("localizedKey", &LocalizedTextArea::localizedKey);
}

void LocalizedTextArea::LoadDefaultText() {
    m_Text = LocalizedTextUtility::GetLocalizedText(localizedKey, localizedKey);
    // An empty result means the key gave no text; the base class then puts defaultText in m_Text.
    if (!m_Text.empty()) return;
    TextArea::LoadDefaultText();
    Log::Information(
        "LocalizedTextArea, LoadDefaultText: \"{0}\", invalid key \"{1}\", using default text string: \"{2}\"",
        GetObject().GetName(), localizedKey, defaultText);
}
