#pragma once
// What an event tells beside its name. Empty stands for none.

#include "engine/base/Value.h"

#include <string>

using TelemetryParameters = Engine::OrderedMap<std::string>;
