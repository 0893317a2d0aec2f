#pragma once
// The ear of the game, usually beside its camera. All that is heard can pass through a filter here.

#include "engine/scene/Component.h"

#include <memory>

namespace Engine {

class AudioFilter;

class AudioListener : public Component {
public:
    void SetFilter(std::shared_ptr<AudioFilter> filter);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    std::shared_ptr<AudioFilter> m_Filter;
};

} // namespace Engine
