#pragma once
// The microphone. This build has none, and says so whenever it is asked for.

#include "engine/audio/AudioClip.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

class ZuvekMicrophone {
public:
    static std::vector<std::string> devices() { return {""}; }
    static std::shared_ptr<Engine::AudioClip> Start(std::string_view deviceName, bool loop, int lengthSec,
                                                    int frequency);
    static void End(std::string_view deviceName);
    static bool IsRecording(std::string_view deviceName);
    static int GetPosition(std::string_view deviceName);
    static void GetDeviceCaps(std::string_view deviceName, int& minFreq, int& maxFreq);
};
