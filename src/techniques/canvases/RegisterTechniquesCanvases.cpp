#include "engine/data/Describe.h"
#include "techniques/canvases/GreaseTool.h"
#include "techniques/canvases/IcingTool.h"
#include "techniques/canvases/RevealingCanvas.h"
#include "techniques/canvases/SprinklesCanvas.h"

void RegisterTechniquesCanvases() {
    Engine::ClassRegistry registry;
    registry.Add<RevealingCanvas>("RevealingCanvas");
    registry.Add<GreaseCanvas>("GreaseCanvas");
    registry.Add<SmoothieIcingCanvas>("SmoothieIcingCanvas");
    registry.Add<SprinklesCanvas>("SprinklesCanvas");
    registry.Add<KabobSprinkleCanvas>("KabobSprinkleCanvas");

    registry.Add<RevealingTool>("RevealingTool");
    registry.Add<GreaseTool>("GreaseTool");
    registry.Add<GreaseButter>("GreaseButter");
    registry.Add<FryGreaseTool>("FryGreaseTool");
    registry.Add<IcingTool>("IcingTool");
    registry.Add<IcingPressTool>("IcingPressTool");
    registry.Add<GlazingTool>("GlazingTool");
    registry.Add<SpreadKnifeTool>("SpreadKnifeTool");
}
