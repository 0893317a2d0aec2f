#pragma once
// A script as it is read: all its commands, with those of the files that it includes. The whole of it is read first, so
// a wrong line is found before anything is played. See docs/scripts.md for the language.

#include "engine/base/Math.h"
#include "engine/input/Key.h"

#include <optional>
#include <string>
#include <vector>

namespace Engine {

struct ScriptPlace {
    enum class Kind { Window, Here, Object, Text, Tray };
    Kind kind = Kind::Window;
    std::string name;
    std::optional<Vector2> share;  // of the window, or of the object's bounds
    std::optional<Vector2> offset; // in units of the world
};

struct ScriptFact {
    enum class Kind { Object, Text, Touchable, Errors, Warnings, Probe };
    Kind kind = Kind::Errors;
    bool isWanted = true;
    std::string name, value;
};

struct ScriptCommand {
    // clang-format off
    enum class Verb {
        Limit, Wait, WaitFor,
 WaitForEnd, Check, Repeat, End,
        Tap, TapOver, Hold, Drag, Press, Move, Circle, Rub, Lift, Finger,
        Tilt, Key, Type, Scroll, Pause, Resume, Link,
        Services, Screenshot, Look, Say, TakeStock, CheckStock
    };
    // clang-format on
    Verb verb = Verb::Say;
    std::string source; // "file:line: its words"
    std::string text;
    ScriptPlace place, destination;
    std::vector<ScriptFact> facts; // one of them is enough
    float seconds = 0.0f;
    float amount = 0.0f;                                // turns, rounds, tilt, notches, a finger's number
    float length = 0.0f;                                // a radius, or the gap between rows
    std::vector<std::pair<int, std::string>> additions; // to the stock: how many of which kind and name
    Key key = Key::Back;
    size_t end = 0; // of a repetition: the place of its last command
};

struct ScriptFile {
    static constexpr int Fingers = 5;
    // None, with file, line and what is wrong there in the error.
    static std::optional<ScriptFile> Read(const std::string& path, std::string& error);

    std::vector<std::string> options; // the start options that it asks for
    std::vector<ScriptCommand> commands;
};

} // namespace Engine
