/*
 * Carries colours and sounds from a style to the widgets that the components refer to. Each
 * SetStyle reads the style during the call and keeps no hold on it, so a changed style must be
 * handed over again. A missing style or target leaves things as they were. Only the button's
 * styler also consults a mask, which it asks of the button.
 */
#include "toolkit/widgets/styles/Stylers.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIButton.h"
#include "toolkit/widgets/ZUIImage.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/effects/SoundButtonEffect.h"
#include "toolkit/widgets/utilities/ToolkitExtensions.h"

void ButtonStyler::Describe(Engine::Class<ButtonStyler>& type) {
    type.Field("button", &ButtonStyler::m_Button).Field("isBackgroundStyled", &ButtonStyler::m_IsBackgroundStyled);
    type.Field("isForegroundStyled", &ButtonStyler::m_IsForegroundStyled);
}

void ButtonStyler::OnLoaded() {
    // A button named in the content is kept; the search only fills a gap.
    if (!m_Button) m_Button = GetComponent<ZUIButton>();
}

void ButtonStyler::SetStyle(const ZUIStylePointer& style) {
    if (!m_Button || !style) return;
    const auto mask = m_Button->ActiveStyleMask();
    // The background flag opens both colour sets, and the two fields then choose between them. A
    // mask of 2 therefore leaves all the button's colours alone.
    if (ZUIStyleResource::ShouldStyleBackground(mask)) {
        if (m_IsBackgroundStyled) m_Button->SetBackgroundColors(style->ButtonColors());
        if (m_IsForegroundStyled) m_Button->SetForegroundColors(style->ButtonTextColors());
    }
    // Stands outside the test above, so sounds don't depend on the background flag; the mask goes
    // along with the call.
    SoundButtonEffect::FillFromStyle(m_Button->GetObject(), *style, mask);
}

void GraphicColorStyler::Describe(Engine::Class<GraphicColorStyler>& type) {
    type.Field("target", &GraphicColorStyler::m_Target).Field("colorType", &GraphicColorStyler::m_ColorType);
}

// Inverted colours are worked out on each call from the style's current ones. DEFAULT and TEXT
// have no case of their own and both end in the text colour.
Engine::Color GraphicColorStyler::GetColor(const ZUIStyleResource& style, eColorType type) {
    switch (type) {
    case eColorType::NEUTRAL:
        return style.NeutralColor();
    case eColorType::NEUTRAL_INVERTED:
        return Color32Extensions::Invert(style.NeutralColor(), false);
    case eColorType::PRIMARY:
        return style.PrimaryColor();
    case eColorType::PRIMARY_INVERTED:
        return Color32Extensions::Invert(style.PrimaryColor(), false);
    case eColorType::TEXT_INVERTED:
        return Color32Extensions::Invert(style.TextColor(), false);
    default:
        return style.TextColor();
    }
}

void GraphicColorStyler::SetStyle(const ZUIStylePointer& style) {
    if (style && m_Target) m_Target->SetColor(GetColor(*style, m_ColorType));
}

void TextFieldStyler::Describe(Engine::Class<TextFieldStyler>& type) {
    type.Field("background", &TextFieldStyler::m_Background).Field("text", &TextFieldStyler::m_Text);
}

// The two targets are independent, so a field with only one of them is still styled.
void TextFieldStyler::SetStyle(const ZUIStylePointer& style) {
    if (!style) return;
    if (m_Background) m_Background->SetColor(style->NeutralColor());
    if (m_Text) m_Text->SetColor(style->TextColor());
}
