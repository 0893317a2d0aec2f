#pragma once
// A sound that can be played: its name and length, and the samples for whoever plays it. Found by path through the
// resources, which give the same clip for the same path.

#include "engine/audio/SoundData.h"
#include "engine/resources/Resources.h"

#include <memory>
#include <span>
#include <string>
#include <string_view>

namespace Engine {

class AudioClip final : public Resource {
public:
    static const ResourceKind Kind;

    // From the content of an Ogg Vorbis file. None if it isn't one; then `problem` tells why.
    static std::shared_ptr<AudioClip> FromOgg(std::string_view name, std::string file, std::string& problem);
    // From interleaved samples.
    static std::shared_ptr<AudioClip> FromSamples(std::string_view name, int sampleRate, int channels,
                                                  std::span<const int16_t> samples);
    // One that is decoded while it plays, for a single player.
    static std::shared_ptr<AudioClip> FromDecoder(std::string_view name, std::unique_ptr<SoundDecoder> decoder);

    const std::string& GetName() const { return m_Name; }
    const std::string& GetTitle() const { return m_Title; } // as the file tells it; mostly empty
    float GetLength() const { return float(double(m_Format.frames) / m_Format.sampleRate); }
    int GetSampleRate() const { return m_Format.sampleRate; }
    int64_t CountSamples() const { return m_Format.frames; } // of one channel

    // What a mixer channel reads: one for all players of a short clip, one for each of a long one.
    std::shared_ptr<SoundData> OpenData() const;

private:
    AudioClip(std::string_view name, const SoundFormat& format);

    std::string m_Name, m_Title;
    SoundFormat m_Format;
    std::shared_ptr<SoundData> m_Data;
    std::shared_ptr<const std::string> m_File; // of a long clip, in place of the data
};

} // namespace Engine
