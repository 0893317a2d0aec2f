/*
 * Runs the canvas side of a frame: input goes to the current event system, and canvases fit their
 * views before pending updates run.
 */
#include "engine/canvas/CanvasSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/canvas/EventSystem.h"
#include "engine/input/Input.h"

namespace Engine {

void CanvasSystem::BeginFrame() {
    EventSystem* events = EventSystem::GetCurrent();
    if (!events) return;
    events->Take(Input::GetTouches());
    // Handling touches may have replaced the event system.
    if (events != EventSystem::GetCurrent() || !EventSystem::IsHandlingInput()) return;
    events->TakeWheel();
    events->TakeKeys();
}

void CanvasSystem::Layout() {
    Canvas::FitAllToViews();
    CanvasUpdates::Run();
}

} // namespace Engine
