#include "engine/data/Describe.h"
#include "techniques/canvases/eating/Crumbs.h"
#include "techniques/canvases/eating/EatingCanvas.h"

void RegisterTechniquesCanvasesEating() {
    Engine::ClassRegistry registry;
    registry.Add<Crumbs>("Crumbs");
    registry.Add<EatingCanvas>("EatingCanvas");
}
