// What music and effects have in common: an even loudness and the form that the game reads.
#pragma once

#include <filesystem>
#include <string>

namespace Workshop {

/** Brings a recording to that loudness (LUFS) without cutting its peaks, and writes it as Ogg Vorbis. What ffmpeg shall
 * do to it before, if anything, ends with a comma. */
void WriteOgg(const std::filesystem::path& wav, const std::filesystem::path& ogg, double loudness, int channels,
              const std::string& filters = {});

} // namespace Workshop
