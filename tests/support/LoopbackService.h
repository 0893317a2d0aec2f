#pragma once
// The local services, with what tests ask of them besides.

#include "engine/app/LocalServices.h"

class LoopbackService : public Engine::LocalServices {
public:
    using LocalServices::LocalServices;

    void SetConfiguration(const std::string& key, const std::string& json) const;
    // "configurations=garbage&time=silent". No frame's answers are delivered meanwhile.
    void Control(const std::string& faults) const;
    // The keys that were asked for, one line for each request.
    std::vector<std::string> Queries() const;
};
