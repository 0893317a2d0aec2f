/*
 * Declares a hint that HintAnimation times and a clip moves; both references are dropped on
 * destruction.
 */
#pragma once
// A hand that draws a curve by its clip "CurveHint".

#include "engine/base/Math.h"
#include "gameui/hints/HintAnimation.h"

namespace Engine {
class ClipPlayer;
class Renderer;
} // namespace Engine

class CurveHint : public HintAnimation {
public:
    static void Describe(Engine::Class<CurveHint>& type);

    static constexpr const char* HINT_ANIMATION_NAME = "CurveHint";
    // Local place of the sprite's parent. ShowItems takes x and y from it and keeps the parent's
    // own z.
    static constexpr Engine::Vector3 DEFAULT_CURVE_HINT_POSITION{-75.0f, -415.0f, -70.0f};

protected:
    void OnDestroyed() override;
    void HideItems() override;
    void ShowItems() override;

private:
    Engine::Ref<Engine::ClipPlayer> m_Animation;
    Engine::Ref<Engine::Renderer> m_Sprite;
};
