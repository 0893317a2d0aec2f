/*
 * Adds the cutting classes to the engine's class registry, each under the string of its own C++
 * name. A further class of this folder needs its own line here to be known by its name.
 */
#include "engine/data/Describe.h"
#include "techniques/cutting/CutZone.h"
#include "techniques/cutting/CuttableDough.h"
#include "techniques/cutting/CuttingTool.h"
#include "techniques/cutting/FineKnife.h"
#include "techniques/cutting/RegularKnife.h"
#include "techniques/cutting/SliceSection.h"
#include "techniques/cutting/SlicingSequence.h"

void RegisterTechniquesCutting() {
    Engine::ClassRegistry registry;
    registry.Add<CuttingTool>("CuttingTool");
    registry.Add<FineKnife>("FineKnife");
    registry.Add<RegularKnife>("RegularKnife");
    registry.Add<SliceSection>("SliceSection");
    registry.Add<SlicingSequence>("SlicingSequence");
    registry.Add<CutZone>("CutZone");
    registry.Add<CuttableDough>("CuttableDough");
}
