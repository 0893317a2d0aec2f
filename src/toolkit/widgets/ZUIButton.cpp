/*
 * Turns fingers and keys into the events Selected, Deselected, Pressed and Released, and fades the
 * background and label to match the state. A tap may be answered by OnPointerUp or by the click
 * that follows, and a shared flag keeps the second from repeating the first. Keys come in by
 * OnSelected, OnDeselected and OnSubmitted, which use the same inside mark as the finger. Each
 * handler calls its base first, and the events pass through Raise, which drops them while the
 * button is not interactable.
 */
#include "toolkit/widgets/ZUIButton.h"

#include "engine/base/ScopedFlag.h"
#include "engine/data/Describe.h"
#include "toolkit/widgets/ZUIEventSystem.h"
#include "toolkit/widgets/ZUIText.h"

using Engine::PointerEvent;

void ZUIButton::Describe(Engine::Class<ZUIButton>& type) {
    type.Base<Button>().Field("text", &ZUIButton::m_Text).Field("isTextStyled", &ZUIButton::m_IsTextStyled);
    type.Field("textColors", &ZUIButton::m_TextColors).Field("defaultStyleMask", &ZUIButton::m_DefaultStyleMask);
    type.Field("platformSpecificStyleMasks", &ZUIButton::m_PlatformSpecificStyleMasks);
}

ZUIText* ZUIButton::Text() const {
    return m_Text.Get();
}

void ZUIButton::SetInteractable(bool isInteractable) {
    // An unchanged value starts no new fade. The base is switched first because the colour setters
    // look at that switch, and would do nothing for a button just turned on.
    if (Interactable() == isInteractable) return;
    Button::SetInteractable(isInteractable);
    isInteractable ? SetNormalColors() : SetDisabledColors();
}

// --- Fingers and keys

void ZUIButton::Raise(const Engine::Event<IZUIButton&>& event) {
    if (IsInteractable()) event.Raise(*this);
}

void ZUIButton::Release() {
    Raise(Released);
    ZUIEventSystem::SetSelectedObject(nullptr);
}

bool ZUIButton::IsBelowDragThreshold(Engine::Vector2 down, Engine::Vector2 up) {
    const auto* events = dynamic_cast<ZUIEventSystem*>(Engine::EventSystem::GetCurrent());
    return events && Distance(down, up) < float(events->GetDragThreshold());
}

void ZUIButton::OnPointerEnter(const PointerEvent& event) {
    Button::OnPointerEnter(event);
    m_IsPointerInside = true;
    SetHighlightedColors();
    Raise(Selected);
}

void ZUIButton::OnPointerExit(const PointerEvent& event) {
    Button::OnPointerExit(event);
    m_IsPointerInside = false;
    SetNormalColors();
    Raise(Deselected);
    ZUIEventSystem::SetSelectedObject(nullptr);
}

void ZUIButton::OnPointerDown(const PointerEvent& event) {
    {
        // The base may select the button during the press, and the flag keeps OnSelected from
        // raising Selected again. It is down again before Pressed is raised.
        const Engine::ScopedFlag taking(m_IsTakingPress);
        Button::OnPointerDown(event);
    }
    m_PointerDownPosition = event.position;
    m_DidPointerUpHandleReleasedAction = false; // the last release may have hidden the button before its click
    if (m_IsPointerInside) Raise(Pressed);
    SetPressedColors();
}

void ZUIButton::OnPointerUp(const PointerEvent& event) {
    Button::OnPointerUp(event);
    const Engine::Vector2 down = std::exchange(m_PointerDownPosition, {});
    // From (100, 200) to (103, 204) is a distance of 5, which passes a threshold of 10 but not one
    // of 5. A finger that slid off, a canceled touch or a missing ZUIEventSystem also fails, and
    // Released is then left to the click, if one comes.
    if (m_IsPointerInside && !event.isCanceled && IsBelowDragThreshold(down, event.position)) {
        m_DidPointerUpHandleReleasedAction = true;
        Release();
    }
    SetNormalColors();
}

void ZUIButton::OnPointerClick(const PointerEvent& event) {
    Button::OnPointerClick(event);
    // Reading the flag also clears it, so a later click without a release of its own still counts.
    if (!std::exchange(m_DidPointerUpHandleReleasedAction, false)) Release();
}

void ZUIButton::OnSelected() {
    Button::OnSelected();
    if (m_IsTakingPress) return; // the finger has said so when it came
    m_IsPointerInside = true;
    Raise(Selected);
    SetHighlightedColors();
}

void ZUIButton::OnDeselected() {
    Button::OnDeselected();
    m_IsPointerInside = false;
    Raise(Deselected);
    SetNormalColors();
}

void ZUIButton::OnSubmitted() {
    Button::OnSubmitted();
    m_IsPointerInside = true;
    // Unlike Release(), this leaves the selection alone, so the keys can go on from this button.
    Raise(Released);
    SetPressedColors();
}

// --- Colours

ZUIStyleResource::eStyleMask ZUIButton::ActiveStyleMask() {
    // The optional tells "not settled yet" from a mask that is zero, which is a possible answer.
    if (!m_ActiveStyleMask) m_ActiveStyleMask = m_PlatformSpecificStyleMasks.Resolve(m_DefaultStyleMask);
    return *m_ActiveStyleMask;
}

void ZUIButton::SetForegroundColors(const Engine::ColorBlock& colors) {
    m_TextColors = colors;
    SetNormalColors();
}

void ZUIButton::ShowState(Engine::SelectionState state, bool isImmediate) {
    // The base goes first so that the button's own fades are the last to be set.
    Button::ShowState(state, isImmediate);
    SetStateColors(state);
}

void ZUIButton::SetStateColors(Engine::SelectionState state) {
    SetBackgroundColor(GetColors().Get(state));
    CrossfadeForegroundColor(m_TextColors.Get(state));
}

void ZUIButton::SetBackgroundColor(Engine::Color color) {
    if (GetTargetGraphic() && ZUIStyleResource::ShouldStyleBackground(ActiveStyleMask()) && Interactable())
        GetTargetGraphic()->FadeTint(color, GetColors().fadeDuration, true, true);
}

void ZUIButton::CrossfadeForegroundColor(Engine::Color color) {
    if (!m_Text || !m_IsTextStyled || !Interactable()) return;
    // With white as the label's own colour, the look comes from the tint.
    m_Text->SetColor(Engine::Color::White);
    m_Text->FadeTint(color, GetColors().fadeDuration, true, true);
}
