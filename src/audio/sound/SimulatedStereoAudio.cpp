/*
 * Hangs a filter on the audio source beside the component, or on the listener if there is no
 * source. Disabling puts null in its place. The filter keeps the last block it was given and plays
 * that block's odd samples instead of the new ones.
 */
#include "audio/sound/SimulatedStereoAudio.h"

#include "engine/audio/AudioFilter.h"
#include "engine/audio/AudioListener.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <vector>

using namespace Engine;

namespace {

class LateRightSide final : public AudioFilter {
public:
    void Process(std::span<float> samples, int channels) override {
        // Copied before the right side is overwritten, or the same old samples would be handed on
        // from block to block.
        m_TempBuffer.assign(samples.begin(), samples.end());
        // If this block is longer than the last one, the rest of it stays as it came.
        const size_t known = std::min(samples.size(), m_Buffer.size()); // nothing in the first block
        for (size_t i = 1; i < known; i += 2)
            samples[i] = m_Buffer[i];
        m_Buffer.swap(m_TempBuffer);
    }

private:
    std::vector<float> m_Buffer, m_TempBuffer;
};

} // namespace

void SimulatedStereoAudio::OnEnabled() {
    Put(std::make_shared<LateRightSide>());
}
void SimulatedStereoAudio::OnDisabled() {
    Put(nullptr);
}

void SimulatedStereoAudio::Put(std::shared_ptr<AudioFilter> filter) {
    if (auto* source = GetComponent<AudioSource>())
        source->SetFilter(std::move(filter));
    else if (auto* listener = GetComponent<AudioListener>())
        listener->SetFilter(std::move(filter));
}
