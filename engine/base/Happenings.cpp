#include "engine/base/Happenings.h"

namespace Engine {

Event<Happening, std::string_view, std::string_view>& Happenings::Told() {
    static Static<Event<Happening, std::string_view, std::string_view>> s_Told;
    return *s_Told;
}

} // namespace Engine
