#pragma once
// The passes that bring canvases up to date once in a frame: the layouts first, then what they look like.
// Only what has asked takes part, so that a canvas at rest costs nothing.

#include "engine/base/Object.h"

namespace Engine {

enum class RebuildPhase { PreLayout, Layout, PostLayout, Graphics };

// What wants to take part in a pass, or to know of it. Implemented by components.
class CanvasElement {
public:
    virtual ~CanvasElement() = default;
    virtual void Rebuild(RebuildPhase phase) = 0;
    // After the last phase of a pass in which it took part.
    virtual void OnLayoutCompleted() {}
    virtual void OnGraphicsCompleted() {}
};

class CanvasUpdates {
public:
    // Once, in the next pass of that kind; what is asked for in the midst of a pass waits for the one after it.
    static void RequestLayout(CanvasElement& element);
    static void RequestGraphics(CanvasElement& element);
    static void Cancel(CanvasElement& element);

    // For the frame loop.
    static void Run();
};

} // namespace Engine
