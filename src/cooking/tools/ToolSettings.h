#pragma once
// The numbers by which tools are tuned. They come from afar and are divided by, so only sound ones are let through.

#include <string_view>

namespace ToolSettings {

// The fallback, with a warning, for what is no number above the bound.
float ReadAbove(std::string_view key, float fallback, float bound = 0.0f);

} // namespace ToolSettings
