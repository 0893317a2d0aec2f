#pragma once
// The classes of the phone, and who does their work on the desktop. Called when the game first asks for one.

namespace Engine {

void RegisterWorkers();

// What stands in the files of the same names.
void RegisterUtilities();
void RegisterLinks();
void RegisterInstallReferrer();
void RegisterPlaces();
void RegisterPictures();
void RegisterQuestions();
void RegisterReachability();
void RegisterWebViews();
void RegisterExpansion(); // in ExpansionSource
void RegisterMovies();    // in MoviePlayer

} // namespace Engine
