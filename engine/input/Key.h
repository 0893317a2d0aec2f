#pragma once
// The keys that somebody asks for. The numbers are those of the USB keyboard table, so any other key can be cast.

namespace Engine {

enum class Key {
    None = 0,
    A = 4, // the other letters follow
    Digit1 = 30,
    Digit0 = 39,
    Enter = 40,
    Back = 41, // Escape; the phone's back key comes as this one too
    Backspace = 42,
    Tab = 43,
    Space = 44,
    F1 = 58, // the other function keys follow
    Delete = 76,
    Right = 79,
    Left = 80,
    Down = 81,
    Up = 82,
    SecondFinger = 224, // left Control
    Shift = 225,
    MouseLeft = 500,
    MouseRight,
    MouseMiddle,
    Count = 512
};

} // namespace Engine
