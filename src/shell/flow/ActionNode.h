#pragma once
// A way from screen to screen, as the flow graph describes it. Anyone sets out on it by its key.

#include "engine/base/Value.h"

namespace Engine {
class XmlElement;
}

struct ActionNode {
    static constexpr const char* FROM_PARAM = "FROM";
    static constexpr const char* ACTION_PARAM = "ACTION";

    // To a view, without anything special on the way.
    explicit ActionNode(std::string view) : View(std::move(view)) {}
    explicit ActionNode(const Engine::XmlElement& element);

    // The first value of a key stays.
    void AddParameter(std::string_view key, Engine::Value value);

    std::string Key;
    std::string View;                  // empty: it only takes the top view off
    bool Loading = false;              // behind the loading screen
    bool Popup = false;                // over the present view instead of in its place
    bool Reload = false;               // anew, even if it is shown
    bool Reposition = true;            // at its depth; else where its scene has it
    bool Overlay = true;               // a popup darkens what lies behind it
    bool UnstackAllPopup = false;      // in place of all popups
    bool UnstackPreviousPopup = false; // in place of the top popup
    bool Queue = false;                // asked for during a change, it waits for its turn
    Engine::Table Parameters;          // for the view, "ACTION" first
};
