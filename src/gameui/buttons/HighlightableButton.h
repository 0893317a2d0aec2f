#pragma once
// A button that can show its pressed look without being pressed.

#include "gameui/buttons/UIButton.h"

class HighlightableButton : public UIButton {
public:
    static void Describe(Engine::Class<HighlightableButton>& type);
    void SetHighlight(bool isHighlighted) { SwitchSprite(isHighlighted ? GetDownSpriteName() : GetUpSpriteName()); }
};
