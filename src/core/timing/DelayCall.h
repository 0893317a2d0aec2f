#pragma once
// Calls something in a later frame, or after some seconds of game time. What is pending ends with the run.

#include "engine/base/Callback.h"

#include <string>

class DelayCall {
public:
    using DelayedDelegate = Engine::Callback<>;

    // Never in this frame: at the runner's second update from now.
    static void ByOneFrame(DelayedDelegate callback);

    // Gives an id to cancel it with. It isn't 0.
    static int BySeconds(float length, DelayedDelegate callback, std::string tag = {});
    // False if there was nothing to cancel.
    static bool CancelWithID(int callID);
    static bool CancelWithTag(std::string_view callTag);

    class TimeDelayedCall {
    public:
        TimeDelayedCall(float seconds, DelayedDelegate callback, std::string tag);

        // None leaves the present one.
        void SetCallback(DelayedDelegate callback);
        void UpdateID() { ID = GetNextID(); }
        void Tick(float delta);

        float SecondsRemaining;
        bool IsComplete = false; // fired or cancelled: its place can be taken
        int ID;
        std::string Tag;

    private:
        static int GetNextID();

        DelayedDelegate m_Callback;
    };

private:
    static void RunDelayed();
    static void RunTimeDelayed();
};
