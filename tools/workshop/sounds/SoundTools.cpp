/*
 * Measures the loudness and peak of a wav with one run of ffmpeg, works out a single gain from
 * them, and encodes the result as Ogg Vorbis in a second run.
 */
#include "tools/workshop/sounds/SoundTools.h"

#include "tools/workshop/base/Process.h"
#include "tools/workshop/base/SourceError.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

namespace Workshop {

namespace {

/** The number behind the last place where the label stands. */
double ReadLast(const std::string& report, const std::string& label) {
    // The meter prints running values as it goes along, so only the last one covers all that was
    // measured.
    const size_t at = report.rfind(label);
    double value = 0;
    if (at == std::string::npos || std::sscanf(report.c_str() + at + label.size(), "%lf", &value) != 1)
        throw SourceError("ffmpeg told no loudness (" + label + ").");
    return value;
}

} // namespace

void WriteOgg(const std::filesystem::path& wav, const std::filesystem::path& ogg, double loudness, int channels,
              const std::string& filters) {
    // Short sounds are repeated for the measurement, which needs some seconds.
    const std::string repeats = std::to_string(600'000 / std::filesystem::file_size(wav));
    // -stream_loop counts the extra rounds: a wav of 100'000 bytes is heard seven times, one above
    // 600'000 bytes once.
    const std::string report = Command("ffmpeg -hide_banner -nostats -nostdin -stream_loop")
                                   .Value(repeats)
                                   .Words("-i")
                                   .Value(wav)
                                   .Words("-af ebur128=peak=true:metadata=1,ametadata=print:file=- -t 120 -f null -")
                                   .Run();
    const double measured = ReadLast(report, "lavfi.r128.I=");
    const double peak = ReadLast(report, "lavfi.r128.true_peak=");
    // The peak is a factor, and the gain may lift it to -1 dB at most: 0.5 is about -6.02 dB and
    // leaves 5.02 dB, even if the loudness asks for 10. Silence has no logarithm and gets no room.
    const double room = peak > 0 ? -1 - 20 * std::log10(peak) : 0;
    char volume[40];
    std::snprintf(volume, sizeof volume, "volume=%.2fdB", std::min(loudness - measured, room));
    std::filesystem::create_directories(ogg.parent_path());
    Command("ffmpeg -v error -nostdin -y -i")
        .Value(wav)
        .Words("-af")
        .Value(filters + volume)
        .Words("-ar 44100 -c:a libvorbis -q:a 5 -map_metadata -1 -fflags +bitexact -flags:a +bitexact -ac")
        .Value(std::to_string(channels))
        .Value(ogg)
        .Run();
}

} // namespace Workshop
