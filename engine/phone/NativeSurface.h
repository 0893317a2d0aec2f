#pragma once
// One thing on the native layer: what it shows, and its buttons. The layer holds it until it is closed.

#include "engine/base/Math.h"
#include "engine/base/Object.h"

#include <functional>
#include <string>
#include <vector>

namespace Engine {

class NativeBrush;

struct NativeButton {
    std::string text; // may be empty, for a part of the screen that is no button to see
    std::function<void()> pressed;
    Rect place; // in pixels from the lower left corner
};

class NativeSurface : public Object {
public:
    // Every frame, before it is drawn.
    virtual void Update() {}
    // Straight into the picture that is shown, before the brush comes.
    virtual void DrawGround() {}
    // Finds the places of its buttons too.
    virtual void Draw(NativeBrush& brush) {}
    virtual void PressBack() {}
    // One that tells taps from drags presses its buttons itself.
    virtual bool FollowsFingers() const { return false; }
    // One that goes out softly is still seen, but touches and keys reach what lies below it.
    virtual bool IsLeaving() const { return false; }
    virtual bool HasText(std::string_view words) const { return false; }

    const std::vector<NativeButton>& GetButtons() const { return m_Buttons; }

protected:
    std::vector<NativeButton> m_Buttons;
};

} // namespace Engine
