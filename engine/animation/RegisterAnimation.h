#pragma once

namespace Engine {

void RegisterAnimation();

} // namespace Engine
