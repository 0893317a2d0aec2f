#include "RegisterGame.h"

// One line for each folder that has classes of its own.
void RegisterGame() {}
