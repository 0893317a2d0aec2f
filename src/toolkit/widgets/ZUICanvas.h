#pragma once
// Puts a screen's canvas before the interface's camera, and keeps fingers from it or from what lies behind it.
// Owned by their scene objects.

#include "engine/canvas/Canvas.h"
#include "input/touch/TouchBlocker.h"
#include "toolkit/widgets/IZUIButton.h"

class ZUICanvas : public Engine::Component, public IZUIElement {
public:
    static void Describe(Engine::Class<ZUICanvas>& type);

    // Without a canvas group beside it, it always is.
    bool IsTouchable() const;
    void SetTouchable(bool isTouchable);

protected:
    void OnCreated() override;
    void OnEnabled() override;

private:
    Engine::RenderMode m_RenderModeWhenEnabled = Engine::RenderMode::World;
    Engine::Ref<Engine::Canvas> m_Canvas;
};

// For the game's own things, which know nothing of canvases. As large as its rectangle is when it is created.
class ZUITouchBlocker : public TouchBlocker {
protected:
    void OnCreated() override;
};
