#pragma once
// The toolkit's push button. It tells of each tap once, by Released; what follows from that is the business of its
// listeners and of the effects beside it. Owned by its scene object.

#include "engine/canvas/Button.h"
#include "toolkit/widgets/IZUIButton.h"
#include "toolkit/widgets/styles/PlatformStyleMaskDictionary.h"

#include <optional>

class ZUIText;

class ZUIButton : public Engine::Button, public IZUIButton, public IZUIElement {
public:
    static void Describe(Engine::Class<ZUIButton>& type);

    // Its label; it may have none.
    ZUIText* Text() const;
    bool Interactable() const { return IsInteractableSelf(); }
    void SetInteractable(bool isInteractable);

    const Engine::ColorBlock& BackgroundColors() const { return GetColors(); }
    void SetBackgroundColors(const Engine::ColorBlock& colors) { SetColors(colors); }
    const Engine::ColorBlock& ForegroundColors() const { return m_TextColors; }
    void SetForegroundColors(const Engine::ColorBlock& colors);
    // What a style may change. Settled when it is first asked for.
    ZUIStyleResource::eStyleMask ActiveStyleMask();

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnPointerEnter(const Engine::PointerEvent& event) override;
    void OnPointerExit(const Engine::PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnPointerClick(const Engine::PointerEvent& event) override;
    void OnSubmitted() override;

protected:
    void ShowState(Engine::SelectionState state, bool isImmediate) override;

    // They change nothing while its own switch is off.
    void SetNormalColors() { SetStateColors(Engine::SelectionState::Normal); }
    void SetHighlightedColors() { SetStateColors(Engine::SelectionState::Highlighted); }
    void SetPressedColors() { SetStateColors(Engine::SelectionState::Pressed); }
    void SetDisabledColors() { SetStateColors(Engine::SelectionState::Disabled); }
    void CrossfadeForegroundColor(Engine::Color color);

private:
    static bool IsBelowDragThreshold(Engine::Vector2 down, Engine::Vector2 up);
    void Raise(const Engine::Event<IZUIButton&>& event);
    void Release();
    void SetStateColors(Engine::SelectionState state);
    void SetBackgroundColor(Engine::Color color);

    ZUIStyleResource::eStyleMask m_DefaultStyleMask{};
    PlatformStyleMaskDictionary m_PlatformSpecificStyleMasks;
    Engine::Ref<ZUIText> m_Text;
    bool m_IsTextStyled = true;
    Engine::ColorBlock m_TextColors = ZUIStyleResource::Defaults::BUTTON_TEXT_COLORS;

    std::optional<ZUIStyleResource::eStyleMask> m_ActiveStyleMask;
    bool m_DidPointerUpHandleReleasedAction = false;
    bool m_IsPointerInside = false;
    bool m_IsTakingPress = false;
    Engine::Vector2 m_PointerDownPosition;
};
