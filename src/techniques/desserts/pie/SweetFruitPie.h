#pragma once
// The finished pie, in the shape that the player has cut. Its crumbs have the colours of its crust, its icings and its
// fruit. The recipe manager owns it.

#include "cooking/bowls/Dessert.h"

class SweetFruitPie : public Dessert {
public:
    static constexpr const char* ICING_STEP_NICKNAME = "IcingStep";

    void SetupRecipeItem(Engine::Vector3 displayPosition, Engine::Vector3 displayScale, bool displayFromLeftSide,
                         bool shouldHideOnPrevious, bool shouldHideOnNext, bool shouldMove) override;
    std::vector<Engine::Color> DessertColors() override;
};
