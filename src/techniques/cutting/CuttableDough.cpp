#include "techniques/cutting/CuttableDough.h"

#include "engine/data/Describe.h"
#include "techniques/cutting/CutZone.h"

void CuttableDough::Describe(Engine::Class<CuttableDough>& type) {
    type.Base<RecipeItem>().Field("cutZones", &CuttableDough::m_CutZones).Needed();
}
