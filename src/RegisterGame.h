#pragma once

// Makes the game's classes known by name. Twice is harmless.
// The build writes it: it calls the function that each room's Register….cpp is named after.
void RegisterGame();
