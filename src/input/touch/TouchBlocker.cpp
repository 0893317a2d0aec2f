#include "input/touch/TouchBlocker.h"

#include "engine/data/Describe.h"

void TouchBlocker::Describe(Engine::Class<TouchBlocker>& type) {
    type.Field("priority", &TouchBlocker::m_Priority);
}

void TouchBlocker::OnStarted() {
    m_BlockingComponent = std::make_unique<BlockingComponent>(*this);
    m_BlockingComponent->RegisterTouchComponent(m_Priority);
}
