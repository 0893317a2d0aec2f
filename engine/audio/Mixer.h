#pragma once
// Where all sound comes together. It runs before any scene is loaded and never waits for a sound card: until one is
// heard, the frame loop's own time drives it. A scripted run opens none, and so sounds the same every time.

#include "engine/audio/MixerChannel.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {

class SoundPlayer;

class Mixer {
public:
    static constexpr int SampleRate = MixerChannel::SampleRate;

    // From here on it is heard, and mixed on a thread of its own, whenever a sound card or server answers.
    static void OpenDevice();
    static void CloseDevice();
    // Whether it is opened, also while nothing answers.
    static bool HasDevice();
    // Seconds between mixing and hearing.
    static double GetLatency();

    // While the application lies in the background, everything stands still where it is.
    static void SetSuspended(bool isSuspended);

    // For the frame loop: takes in what the mixer reports. Sources answer the same for the whole frame, but for what is
    // asked of them in it. Unheard, this mixes the seconds that have passed.
    static void BeginFrame(double seconds);

    // The volume of everything, from 0 to 1.
    static float GetVolume();
    static void SetVolume(float volume);
    static void SetFilter(std::shared_ptr<AudioFilter> filter);

    // What is given out from now on is also kept: stereo, at the mixer's rate.
    static void RecordToMemory();
    static std::vector<float> TakeRecording();
    // False, with an error in the log, if the file can't be written.
    static bool RecordToFile(const std::string& path);
    static void StopRecording();

private:
    friend class SoundPlayer;
    static void Join(SoundPlayer& player);
    static void Leave(SoundPlayer& player);
    static void Send(const std::shared_ptr<MixerChannel>& channel, ChannelCommand command);
};

} // namespace Engine
