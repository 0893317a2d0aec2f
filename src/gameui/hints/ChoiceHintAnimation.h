#pragma once
// Taps several things in turn, to say that the player may take any of them. Whoever offers them tells which they are.

#include "gameui/hints/PulsingHintAnimation.h"

#include <vector>

class ChoiceHintAnimation : public PulsingHintAnimation {
public:
    static void Describe(Engine::Class<ChoiceHintAnimation>& type);

    void SetChoices(std::vector<Engine::Ref<Engine::Transform>> choices);

protected:
    void OnAnimationComplete() override;

private:
    void PointAt(size_t choice);

    std::vector<Engine::Ref<Engine::Transform>> m_Choices;
    size_t m_Choice = 0;
};
