#pragma once
// The finished doughnuts. Their crumbs have the colour of the dough, and of each icing that the player has used.
// The recipe manager owns them.

#include "cooking/bowls/Dessert.h"

class BerryDoughnuts : public Dessert {
public:
    static void Describe(Engine::Class<BerryDoughnuts>& type);
    static constexpr const char* ICING_STEP_NICKNAME = "IcingStep";

    std::vector<Engine::Color> DessertColors() override;

protected:
    virtual void AddIcingColors();
};
