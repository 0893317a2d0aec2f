#pragma once
// What lies on top of the slush in a glass, in the colour that is being poured. Its mixture feeds it.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {
class ClipPlayer;
class Renderer;
} // namespace Engine

class SlushTopController : public Engine::Component {
public:
    static constexpr float ShadeAmount = 0.3f;

    virtual void UpdateLiquidRatio(float liquidRatio, Engine::Color currentColor) {}
    // The pile sinks into the drink, and stays there.
    virtual void PlayResorbingSlushAnimation() {}
    // All grey art on that object and below it.
    virtual void SetColorOnSlushTop(Engine::SceneObject& target, Engine::Color color);

protected:
    Engine::Color m_CurrentPourColor = Engine::Color::White;
};

// A pile that heaps up with the first slush, and lumps that churn on it while more comes.
class TavrinSlushTopController : public SlushTopController {
public:
    static void Describe(Engine::Class<TavrinSlushTopController>& type);

    static constexpr const char* SLUSH_TOP_STATIC_ANIMATION_NAME = "FirstPileSlush";
    static constexpr const char* SLUSH_TOP_STATIC_RESORBING_ANIMATION_NAME = "ResorbingMotte";
    static constexpr float LIQUID_FILL_TRESHOLD = 0.05f; // the pile is whole from here on

    void UpdateLiquidRatio(float liquidRatio, Engine::Color currentColor) override;
    void PlayResorbingSlushAnimation() override;
    // The pile takes the present colour.
    void UpdateStaticPartColor() { m_UpdateStaticPartColor = true; }

protected:
    void OnStarted() override;
    void OnLateUpdate() override;
    virtual void SetSlushTopShaders();

private:
    Engine::Ref<Engine::ClipPlayer> m_SlushStaticAnimation, m_SlushLoopingAnimation;
    bool m_UpdateStaticPartColor = false, m_UpdateDynamicPartColor = false, m_IsResorbing = false;
};

// Lets the clip of the churning lumps pass their colour on to the pile.
class SlushTopEventCaller : public Engine::Component {
public:
    static void Describe(Engine::Class<SlushTopEventCaller>& type);

    void UpdateTopStaticColor();

private:
    Engine::Ref<TavrinSlushTopController> m_TavrinSlushTopController;
};
