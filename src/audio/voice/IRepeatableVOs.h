#pragma once
// What the talking friend can say once more. The recipe that is played offers it, as a service of CoreServices.

#include "audio/voice/VOController.h"

#include <vector>

class IRepeatableVOs {
public:
    virtual ~IRepeatableVOs() = default;
    // The introduction of the present step: of each group one line is said. Empty without a step.
    virtual std::vector<std::vector<VOController::sVOInfo>> GetRepeatableVOs() const = 0;
};
