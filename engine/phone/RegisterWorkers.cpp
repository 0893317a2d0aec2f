#include "engine/phone/RegisterWorkers.h"

namespace Engine {

void RegisterWorkers() {
    RegisterUtilities();
    RegisterLinks();
    RegisterPlaces();
    RegisterQuestions();
    RegisterReachability();
    RegisterMovies();
}

} // namespace Engine
