#include "input/scrolling/ScaleScrollBehaviour.h"

#include "engine/physics/BoxCollider.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"

ScaleScrollBehaviour::ScaleScrollBehaviour(ScrollItemController& controller) : OneSlideScrollBehaviour(controller) {
    ScaleContainers();
}

float ScaleScrollBehaviour::GetHalfLength(const ItemContainer& container) const {
    return m_ScrollItemController.LengthOf(container.GetCollider().GetSize()) * 0.5f;
}

void ScaleScrollBehaviour::MoveItemContainersByPositionOffset(float position) {
    OneSlideScrollBehaviour::MoveItemContainersByPositionOffset(position);
    ScaleContainers();
}

// After a jump, a cell that has come round may lie well inside the band.
void ScaleScrollBehaviour::SwitchItemContainers(float position, bool isForward) {
    OneSlideScrollBehaviour::SwitchItemContainers(position, isForward);
    ScaleContainers();
}

void ScaleScrollBehaviour::ScaleContainers() {
    const Engine::SceneObject* begin = m_ScrollItemController.GetBeginClippingPoint();
    if (!begin) return;
    const float center = GetCenter();
    const float reach = std::abs(center - m_ScrollItemController.Along(begin->GetTransform().GetPosition()));
    for (const auto& container : m_ScrollItemController.GetItemContainers()) {
        if (!container || reach <= 0.0f) continue;
        const float nearness = Engine::Clamp01(1.0f - std::abs(GetPlace(*container) - center) / reach);
        const float scale = Engine::Lerp(DOWN_SCALE_FACTOR, DEFAULT_SCALE_FACTOR, nearness);
        container->GetTransform().SetLocalScale({scale, scale, 1.0f});
    }
}
