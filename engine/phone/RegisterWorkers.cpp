#include "engine/phone/RegisterWorkers.h"

namespace Engine {

void RegisterWorkers() {
    RegisterUtilities();
    RegisterPlaces();
    RegisterQuestions();
    RegisterReachability();
    RegisterMovies();
}

} // namespace Engine
