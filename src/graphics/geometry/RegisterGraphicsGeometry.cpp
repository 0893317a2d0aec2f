/*
 * Enters the four geometry components in the engine's class registry, each under its class name as
 * text, when the function is called.
 */
#include "engine/data/Describe.h"
#include "graphics/geometry/BezierPath.h"
#include "graphics/geometry/CubicBezierCurve.h"
#include "graphics/geometry/Polygon.h"
#include "graphics/geometry/WaypointPath.h"

void RegisterGraphicsGeometry() {
    Engine::ClassRegistry registry;
    registry.Add<WaypointPath>("WaypointPath");
    registry.Add<CubicBezierCurve>("CubicBezierCurve");
    registry.Add<BezierPath>("BezierPath");
    registry.Add<Polygon>("Polygon");
}
