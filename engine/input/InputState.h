#pragma once
// What Input and InputFeed share: the news that wait, and what the present frame shows.

#include "engine/input/Key.h"
#include "engine/input/Touch.h"

#include <bitset>
#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

struct InputState {
    enum class Change { Press, Move, Lift, Cancel };
    struct FingerNews {
        int64_t finger;
        Change change;
        Vector2 position;
    };
    struct KeyNews {
        Key key;
        bool isPress;
    };
    struct Finger {
        int64_t source;
        Vector2 restPlace;
        bool hasChanged = false; // in this frame
        bool isWaiting = false;  // its next change has to wait for the next frame
    };
    struct Tap {
        Vector2 position;
        double time = -1.0;
        int count = 0;
    };

    // Room for all fingers of two hands, so that the first touch of a run asks for no memory.
    InputState() {
        fingerNews.reserve(32);
        touches.reserve(10);
        fingers.reserve(10);
    }

    std::vector<FingerNews> fingerNews;
    std::vector<KeyNews> keyNews;

    std::vector<Touch> touches;
    std::vector<Finger> fingers; // one for each touch
    Tap lastTap;
    bool areSeveralAllowed = true;

    std::bitset<size_t(Key::Count)> held, wentDown, released;
    std::bitset<size_t(Key::Count)> fedKeys; // held as far as the feed knows

    std::string fedTyped, typed;

    Vector2 fedMouse, mouse;
    Vector2 fedWheel, wheel;
    bool isMousePressed = false, isSecondPressed = false;
    Vector2 secondCenter;
    float fedTilt = 0.0f, tilt = 0.0f;

    static InputState& Get();
    // Of what lies over the game, while something does.
    static InputState& GetAbove();
    // The one that the news reach.
    static InputState& GetFed();
    static bool IsCovered();
    static void SetCovered(bool isCovered);

    void TakeFingers(float seconds);
    void TakeKeys();
    void TakeTilt(float seconds);

private:
    bool Take(const FingerNews& news, float seconds);
    void Begin(const FingerNews& news, float seconds);
    int FindFreeId() const;
};

} // namespace Engine
