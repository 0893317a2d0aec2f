#pragma once
// An arrow that grows along a line: cut here, pull there.

#include "engine/base/Math.h"
#include "gameui/hints/HintAnimation.h"

class LineHintAnimation : public HintAnimation {
public:
    static void Describe(Engine::Class<LineHintAnimation>& type);

    // Its end stays where it is.
    void BeginAt(Engine::Vector2 place);

protected:
    void HideItems() override;
    void ShowItems() override;
    void UpdateAnimation() override;

private:
    bool m_HorizontalLine = true; // else it goes up
    bool m_DiagonalLine = false;  // goes before the other
    // The head starts at its parent's place. The tail's parent is stretched, the tail's picture rolls out.
    Engine::Ref<Engine::Transform> m_Arrow, m_ArrowTail, m_EndPosition;
};
