#pragma once
// Rolled dough out of which shapes are cut, zone by zone. A dish derives from it and shows what each cut leaves.

#include "recipes/items/RecipeItem.h"

class CutZone;

class CuttableDough : public RecipeItem {
public:
    static void Describe(Engine::Class<CuttableDough>& type);

    // In the order in which they are cut, unless the player begins with another one.
    const std::vector<Engine::Ref<CutZone>>& CutZones() const { return m_CutZones; }
    // The number is that of the zone, from 1.
    virtual void CutShape(std::string_view shapeId, int cutNumber) = 0;

private:
    std::vector<Engine::Ref<CutZone>> m_CutZones;
};
