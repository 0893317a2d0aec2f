#pragma once
// Plays one clip for each showing, as long as the clip is.

#include "gameui/hints/HintAnimation.h"

namespace Engine {
class ClipPlayer;
}

class PulsingHintAnimation : public HintAnimation {
public:
    static void Describe(Engine::Class<PulsingHintAnimation>& type);

protected:
    void OnCreated() override;
    void HideItems() override;
    void ShowItems() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
};
