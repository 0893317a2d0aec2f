#pragma once
// A toggle that looks like a button with a label, and stays pressed while it is on. Owned by its scene object.

#include "engine/graphics/text/FontFace.h"
#include "toolkit/widgets/ZUIToggle.h"

class ZUIText;
namespace Engine {
class Font;
}

class ZUIToggleButton : public ZUIToggle {
public:
    static void Describe(Engine::Class<ZUIToggleButton>& type);

    // Those of its label; it may have none.
    std::string Text() const;
    void SetText(std::string_view text);
    std::shared_ptr<Engine::Font> Font() const;
    void SetFont(std::shared_ptr<Engine::Font> font);
    Engine::FontStyle FontStyle() const;
    void SetFontStyle(Engine::FontStyle style);

    void SetStyle(const ZUIStylePointer& style) override;

    void OnPointerDown(const Engine::PointerEvent& event) override;
    void OnPointerUp(const Engine::PointerEvent& event) override;
    void OnPointerEnter(const Engine::PointerEvent& event) override;
    void OnPointerExit(const Engine::PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;
    void OnSubmitted() override;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnValueChanged(bool isOn) override;
    void ShowState(Engine::SelectionState state, bool isImmediate) override;

private:
    // Pressed while it is on, else normal.
    void InitializeColors(bool immediate = false);
    void SetStateColors(Engine::SelectionState state, bool immediate = false);

    Engine::Ref<ZUIText> m_Text;
    Engine::ColorBlock m_BackgroundColors;
    Engine::ColorBlock m_TextColors = ZUIStyleResource::Defaults::TOGGLE_BUTTON_TEXT_COLORS;
    bool m_WasStyled = false;
};
