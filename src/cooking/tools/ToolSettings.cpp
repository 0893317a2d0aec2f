/*
 * Reads a tuning number and lets it through only if it is finite and strictly above the bound;
 * otherwise the fallback is returned, itself unchecked.
 */
#include "cooking/tools/ToolSettings.h"

#include "config/ConfigurationManager.h"
#include "engine/base/Log.h"

#include <cmath>

float ToolSettings::ReadAbove(std::string_view key, float fallback, float bound) {
    try {
        const float value = ConfigurationManager::Instance().GetFloatValue(key, fallback);
        if (std::isfinite(value) && value > bound) return value;
    } catch (const std::exception&) { // no number
    }
    Engine::Log::Warning("The configuration's {0} isn't a number above {1}; {2} is used.", key, bound, fallback);
    return fallback;
}
