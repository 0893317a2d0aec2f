/*
 * Makes the drawing components known to the engine under the names given here, which needn't match
 * the C++ names.
 */
#include "engine/data/Describe.h"
#include "graphics/drawing/Canvas.h"
#include "graphics/drawing/CanvasEvaluation.h"
#include "graphics/drawing/CanvasProgressionHelper.h"
#include "graphics/drawing/PaintRenderer.h"
#include "graphics/drawing/TouchableCanvas.h"
#include "graphics/drawing/ZoneCanvas.h"
#include "graphics/drawing/ZoneCanvasEvaluation.h"

void RegisterGraphicsDrawing() {
    Engine::ClassRegistry registry;
    // A base class stands before the classes derived from it: Canvas, then TouchableCanvas, then
    // ZoneCanvas. Keep to this when adding one.
    registry.Add<Canvas>("Drawing::Canvas"); // the interface has another one
    registry.Add<TouchableCanvas>("TouchableCanvas");
    registry.Add<ZoneCanvas>("ZoneCanvas");
    registry.Add<PaintRenderer>("PaintRenderer");
    registry.Add<CanvasEvaluation>("CanvasEvaluation");
    registry.Add<ZoneCanvasEvaluation>("ZoneCanvasEvaluation");
    registry.Add<CanvasProgressionHelper>("CanvasProgressionHelper");
    registry.Add<ZoneCanvasProgressionHelper>("ZoneCanvasProgressionHelper");
}
