#include "engine/audio/AudioClip.h"

#include "engine/audio/VorbisDecoder.h"
#include "engine/base/Log.h"
#include "engine/resources/Census.h"

#include <filesystem>

namespace Engine {

namespace {
constexpr int LongestKeptSeconds = 12; // spoken lines and effects are shorter, music is longer
}

const ResourceKind AudioClip::Kind = {"sound", {".ogg"}, [](const std::string& file) -> std::shared_ptr<Resource> {
                                          std::string problem = "it can't be read";
                                          auto bytes = Resources::ReadFile(file);
                                          const std::string name = std::filesystem::path(file).stem().string();
                                          auto clip = bytes ? FromOgg(name, std::move(*bytes), problem) : nullptr;
                                          if (!clip) Log::Error("{0}: {1}.", file, problem);
                                          return clip;
                                      }};

AudioClip::AudioClip(std::string_view name, const SoundFormat& format) : m_Name(name), m_Format(format) {
    Census::Add(*this);
}

std::shared_ptr<AudioClip> AudioClip::FromOgg(std::string_view name, std::string file, std::string& problem) {
    auto bytes = std::make_shared<const std::string>(std::move(file));
    auto decoder = VorbisDecoder::Open(bytes, problem);
    if (!decoder) return nullptr;
    const SoundFormat format = decoder->GetFormat();
    std::shared_ptr<AudioClip> clip(new AudioClip(name, format));
    clip->m_Title = decoder->ReadTitle();
    if (format.frames > int64_t(LongestKeptSeconds) * format.sampleRate)
        clip->m_File = std::move(bytes);
    else
        clip->m_Data = std::make_shared<KeptSound>(std::move(decoder));
    return clip;
}

std::shared_ptr<AudioClip> AudioClip::FromSamples(std::string_view name, int sampleRate, int channels,
                                                  std::span<const int16_t> samples) {
    const SoundFormat format = {sampleRate, channels, int64_t(samples.size()) / channels};
    std::shared_ptr<AudioClip> clip(new AudioClip(name, format));
    clip->m_Data = std::make_shared<KeptSound>(format, samples);
    return clip;
}

std::shared_ptr<AudioClip> AudioClip::FromDecoder(std::string_view name, std::unique_ptr<SoundDecoder> decoder) {
    std::shared_ptr<AudioClip> clip(new AudioClip(name, decoder->GetFormat()));
    clip->m_Data = std::make_shared<StreamedSound>(std::move(decoder));
    return clip;
}

std::shared_ptr<SoundData> AudioClip::OpenData() const {
    if (m_Data) return m_Data;
    std::string problem;
    return std::make_shared<StreamedSound>(VorbisDecoder::Open(m_File, problem)); // it opened when the clip was made
}

} // namespace Engine
