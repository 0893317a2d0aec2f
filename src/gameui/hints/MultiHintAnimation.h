#pragma once
// Shows several hints in turn, each for its own time.

#include "gameui/hints/HintAnimation.h"

#include <vector>

class MultiHintAnimation : public HintAnimation {
public:
    static void Describe(Engine::Class<MultiHintAnimation>& type);

    void StartAnimation() override;

protected:
    void OnAnimationComplete() override;
    void HideItems() override;
    void ShowItems() override;

private:
    HintAnimation* GetPresent() const;

    std::vector<Engine::Ref<HintAnimation>> m_Animations;
    size_t m_AnimationIndex = 0;
};
