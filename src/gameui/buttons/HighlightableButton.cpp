/*
 * Adds no described fields to those it takes from UIButton.
 */
#include "gameui/buttons/HighlightableButton.h"

#include "engine/data/Describe.h"

void HighlightableButton::Describe(Engine::Class<HighlightableButton>& type) {
    type.Base<UIButton>();
}
