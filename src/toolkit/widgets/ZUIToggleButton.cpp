/*
 * Tints a toggle's target graphic and its label for each selection state, from one colour block
 * apiece. The pointer, selection and submit hooks call their base first, then either show a
 * passing state through SetStateColors or go back through InitializeColors to the resting one,
 * which is worked out from IsOn(). SetStyle replaces the blocks as far as the active style mask
 * allows, and the same mask decides at each change whether they are applied.
 */
#include "toolkit/widgets/ZUIToggleButton.h"

#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIText.h"
#include "toolkit/widgets/effects/SoundButtonEffect.h"

using Engine::PointerEvent;
using Engine::SelectionState;

void ZUIToggleButton::Describe(Engine::Class<ZUIToggleButton>& type) {
    type.Base<ZUIToggle>().Field("text", &ZUIToggleButton::m_Text).Field("textColors", &ZUIToggleButton::m_TextColors);
}

void ZUIToggleButton::OnCreated() {
    // Read before the base runs, so that only a style given earlier counts, and not one that might
    // be set during the base call.
    const bool wasStyled = m_WasStyled; // by its screen, while it was switched off
    ZUIToggle::OnCreated();
    // Without an earlier style the background takes the toggle's own colours. Copying them after
    // one would throw away what SetStyle stored.
    if (!wasStyled) m_BackgroundColors = GetColors();
}

void ZUIToggleButton::OnEnabled() {
    ZUIToggle::OnEnabled();
    InitializeColors();
}

// --- Its label

std::string ZUIToggleButton::Text() const {
    return m_Text ? m_Text->Value() : "";
}

void ZUIToggleButton::SetText(std::string_view text) {
    if (m_Text) m_Text->SetValue(text);
}

std::shared_ptr<Engine::Font> ZUIToggleButton::Font() const {
    return m_Text ? m_Text->GetFontData().font : nullptr;
}

void ZUIToggleButton::SetFont(std::shared_ptr<Engine::Font> font) {
    if (m_Text) m_Text->SetFont(std::move(font));
}

Engine::FontStyle ZUIToggleButton::FontStyle() const {
    return m_Text ? m_Text->FontStyle() : Engine::FontStyle::Normal;
}

void ZUIToggleButton::SetFontStyle(Engine::FontStyle style) {
    if (m_Text) m_Text->SetFontStyle(style);
}

// --- Colours

void ZUIToggleButton::SetStyle(const ZUIStylePointer& style) {
    ZUIToggle::SetStyle(style);
    if (!style) return;
    // Set for a real style only, so that a null one does not keep OnCreated from copying the
    // toggle's colours.
    m_WasStyled = true;
    const auto mask = GetActiveStyleMask();
    // A mask without the background resets this block, which SetStateColors then leaves unused
    // under that mask. The text colours below keep their old values instead.
    m_BackgroundColors =
        ZUIStyleResource::ShouldStyleBackground(mask) ? style->ToggleButtonColors() : Engine::ColorBlock();
    if (ZUIStyleResource::ShouldStyleText(mask)) m_TextColors = style->ToggleButtonTextColors();
    SoundButtonEffect::FillFromStyle(GetObject(), *style, mask);
    InitializeColors(true);
}

void ZUIToggleButton::InitializeColors(bool immediate) {
    SetStateColors(IsOn() ? SelectionState::Pressed : SelectionState::Normal, immediate);
}

void ZUIToggleButton::SetStateColors(SelectionState state, bool immediate) {
    auto fade = [&](Engine::Graphic& graphic, const Engine::ColorBlock& colors) {
        graphic.FadeTint(colors.Get(state), immediate ? 0.0f : colors.fadeDuration, true, true);
    };
    if (GetTargetGraphic() && ZUIStyleResource::ShouldStyleBackground(GetActiveStyleMask()))
        fade(*GetTargetGraphic(), m_BackgroundColors);
    if (!m_Text || !ZUIStyleResource::ShouldStyleText(GetActiveStyleMask())) return;
    // Put back to white at every state change, so a colour set on the label elsewhere lasts only
    // until the next one when the mask covers text.
    m_Text->SetColor(Engine::Color::White);
    fade(*m_Text, m_TextColors);
}

void ZUIToggleButton::ShowState(SelectionState state, bool isImmediate) {
    ZUIToggle::ShowState(state, isImmediate);
    // A toggle that is on keeps its pressed colours whatever state comes in, and a disabled one
    // shows its resting colours. So on with Highlighted gives Pressed, and off with Disabled gives
    // Normal; the blocks' disabled colours are not used here.
    if (IsOn() || state == SelectionState::Disabled)
        InitializeColors(isImmediate);
    else
        SetStateColors(state, isImmediate);
}

void ZUIToggleButton::OnValueChanged(bool isOn) {
    ZUIToggle::OnValueChanged(isOn);
    InitializeColors();
}

void ZUIToggleButton::OnPointerEnter(const PointerEvent& event) {
    ZUIToggle::OnPointerEnter(event);
    // Unlike ShowState, this does not ask IsOn(), so a toggle that is on is highlighted too, until
    // OnPointerExit brings its pressed colours back.
    SetStateColors(SelectionState::Highlighted);
}

void ZUIToggleButton::OnPointerExit(const PointerEvent& event) {
    ZUIToggle::OnPointerExit(event);
    InitializeColors();
}

void ZUIToggleButton::OnPointerDown(const PointerEvent& event) {
    ZUIToggle::OnPointerDown(event);
    SetStateColors(SelectionState::Pressed);
}

void ZUIToggleButton::OnPointerUp(const PointerEvent& event) {
    ZUIToggle::OnPointerUp(event);
    // IsOn() is read after the base call, so a flip made there already shows.
    InitializeColors();
}

void ZUIToggleButton::OnSelected() {
    ZUIToggle::OnSelected();
    SetStateColors(SelectionState::Highlighted);
}

void ZUIToggleButton::OnDeselected() {
    ZUIToggle::OnDeselected();
    // At once, where leaving with the pointer fades.
    InitializeColors(true);
}

void ZUIToggleButton::OnSubmitted() {
    ZUIToggle::OnSubmitted();
    SetStateColors(SelectionState::Pressed);
}
