#pragma once
// The phone's own sound controls. This build has none.

class NativeAudio {
public:
    static void Init() {}
    static void Close() {}
    static void ForceSpeaker() {}
    static bool AreHeadphonesPluggedIn() { return false; }
};
