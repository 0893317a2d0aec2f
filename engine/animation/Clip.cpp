/*
 * Ties the ".clip" ending to ClipFile and works out a track's numbers at a given time from the
 * keys around it.
 */
#include "engine/animation/Clip.h"

#include "engine/animation/ClipFile.h"

#include <algorithm>

namespace Engine {

const ResourceKind Clip::Kind = {
    "clip", {".clip"}, [](const std::string& file) -> std::shared_ptr<Resource> { return ClipFile::Read(file); }};

void Clip::Track::GetNumbers(float time, float* numbers) const {
    auto next = std::upper_bound(keys.begin(), keys.end(), time,
                                 [](float wanted, const Key& key) { return wanted < key.time; });
    // Before the first key and after the last both ends are the same key, so its numbers hold.
    // Needs at least one key, which ClipFile::AddTrack ensures.
    const Key& from = next == keys.begin() ? *next : next[-1];
    const Key& to = next == keys.end() || isSudden ? from : *next;
    const float seconds = to.time - from.time;
    const float share = seconds > 0.0f ? ApplyEase(ease, (time - from.time) / seconds) : 0.0f;
    for (int i = 0; i < numberCount; ++i)
        if (!std::isnan(from.numbers[i])) numbers[i] = from.numbers[i] + (to.numbers[i] - from.numbers[i]) * share;
}

} // namespace Engine
