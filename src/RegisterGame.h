#pragma once

// Makes the game's classes known by name. Twice is harmless.
void RegisterGame();
