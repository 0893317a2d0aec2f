#pragma once
// Scrolls the list at or below it to whichever of its buttons the keys select near an edge of the screen.
// Owned by its scene object. It follows the buttons that are there when it is created.

#include "engine/animation/Easing.h"
#include "engine/scene/Component.h"

class IZUIButton;
class ZUIScrollRect;

class ZUIAutoScroller : public Engine::Component {
public:
    static void Describe(Engine::Class<ZUIAutoScroller>& type);

protected:
    void OnCreated() override;

private:
    void OnElementSelected(IZUIButton& button);
    float FindTargetPosition(float height) const;
    void SetPosition(float position);

    Engine::Ease m_EaseType = Engine::Ease::QuadOut;
    float m_AnimationDuration = 0.5f;
    float m_EdgePadding = 100.0f;
    Engine::Ref<ZUIScrollRect> m_Scroller;
};
