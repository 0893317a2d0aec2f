#pragma once
// What the readers of recipes, flow, orders and ingredients ask for. What stands in these files besides is mostly
// misspelt, and would be passed over in silence.

#include "engine/platform/Xml.h"

// Reads them all as the game does. Only for those that nobody has read before.
void ReadAsTheGame();

inline std::vector<std::string> FindUnread() {
    const Engine::XmlWatch watch;
    ReadAsTheGame();
    return watch.FindUnread();
}
