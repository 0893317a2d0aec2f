/*
 * Runs the registration of each group of phone classes in turn, so that one call defines them all.
 */
#include "engine/phone/RegisterWorkers.h"

namespace Engine {

void RegisterWorkers() {
    RegisterUtilities();
    RegisterLinks();
    RegisterInstallReferrer();
    RegisterPlaces();
    RegisterPictures();
    RegisterQuestions();
    RegisterReachability();
    RegisterWebViews();
    RegisterMovies();
    RegisterExpansion();
}

} // namespace Engine
