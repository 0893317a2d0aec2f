// Spreads independent pieces of work over all cores.
#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Workshop {

/** Calls work(0 … count-1), the low numbers first. What they throw is collected; the others still run. */
std::vector<std::string> ForEachParallel(size_t count, const std::function<void(size_t)>& work);

} // namespace Workshop
