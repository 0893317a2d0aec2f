/*
 * Puts the helper components of this folder into the engine's class registry in a single call,
 * each under a string equal to its C++ class name. It reads and returns nothing.
 */
#include "engine/data/Describe.h"
#include "graphics/helpers/EditorOnly.h"
#include "graphics/helpers/Gizmo.h"
#include "graphics/helpers/GizmoManager.h"
#include "graphics/helpers/OrientationSetup.h"
#include "graphics/helpers/RendererRatioToUV.h"
#include "graphics/helpers/ShaderSwitcher.h"
#include "graphics/helpers/ShowFPS.h"

void RegisterGraphicsHelpers() {
    Engine::ClassRegistry registry;
    registry.Add<Gizmo>("Gizmo");
    registry.Add<GizmoDot>("GizmoDot");
    registry.Add<GizmoLine>("GizmoLine");
    registry.Add<GizmoPolygon>("GizmoPolygon");
    registry.Add<RendererRatioToUV>("RendererRatioToUV");
    registry.Add<ShaderSwitcher>("ShaderSwitcher");
    registry.Add<ShowFPS>("ShowFPS");
    registry.Add<EditorOnly>("EditorOnly");
    registry.Add<GizmoManager>("GizmoManager");
    // FPSDisplay has no header of its own here; its declaration comes with ShowFPS.h.
    registry.Add<FPSDisplay>("FPSDisplay");
    registry.Add<OrientationSetup>("OrientationSetup");
}
