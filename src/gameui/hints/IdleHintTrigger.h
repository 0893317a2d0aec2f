#pragma once
// Runs the hint beside it for as long as its object is active, and begins its wait anew at every touch: it only shows
// to a player who does nothing.

#include "engine/scene/Component.h"

class HintAnimation;

class IdleHintTrigger : public Engine::Component {
public:
    static void Describe(Engine::Class<IdleHintTrigger>& type);

protected:
    void OnEnabled() override { m_IsNew = true; }
    void OnDisabled() override;
    void OnUpdate() override;

private:
    Engine::Ref<HintAnimation> m_Hint;
    bool m_IsNew = true; // the hint stops itself when it is created, so it is started a moment later
};
