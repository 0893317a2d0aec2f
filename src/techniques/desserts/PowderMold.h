#pragma once
// A mould that shows only its powder: it fills as the recipe's powder goes in, whatever liquid there is.

#include "cooking/bowls/Bowl.h"

class PowderMold : public Bowl {
public:
    void UpdateAverageTint() override;
};
