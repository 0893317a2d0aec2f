#include "engine/canvas/CanvasSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/canvas/EventSystem.h"
#include "engine/input/Input.h"

namespace Engine {

void CanvasSystem::BeginFrame() {
    if (EventSystem* events = EventSystem::GetCurrent()) events->Take(Input::GetTouches());
}

void CanvasSystem::Layout() {
    Canvas::FitAllToViews();
    CanvasUpdates::Run();
}

} // namespace Engine
