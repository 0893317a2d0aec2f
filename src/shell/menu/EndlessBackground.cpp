/*
 * Follows the selected cell of a carousel from frame to frame, sums up its way, and shifts each
 * layer by a share of that sum.
 */
#include "shell/menu/EndlessBackground.h"

#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"
#include "input/scrolling/ScrollItemController.h"

void EndlessBackground::Layer::Describe(Engine::Class<Layer>& type) {
    type.Field("object", &Layer::object).Needed().Field("share", &Layer::share).Field("width", &Layer::width);
}

void EndlessBackground::Describe(Engine::Class<EndlessBackground>& type) {
    type.Field("scrollItemController", &EndlessBackground::m_ScrollItemController).Needed();
    type.Field("layers", &EndlessBackground::m_Layers);
}

void EndlessBackground::OnLateUpdate() {
    constexpr float FarthestStep = 200.0f; // a cell that went farther came in again at the other end
    // Measured on the last frame's cell before a new leader is taken, so a change of selection
    // doesn't count as movement.
    const float way = m_Leader ? m_Leader->GetTransform().GetPosition().x - m_LeaderPlace : 0.0f;
    m_Leader = m_ScrollItemController->GetItemContainer(m_ScrollItemController->GetSelectedIndex());
    if (m_Leader) m_LeaderPlace = m_Leader->GetTransform().GetPosition().x;
    // The leader's new place is stored by now, so a jump that is left out here isn't counted in
    // the next frame either.
    if (way == 0.0f || std::abs(way) > FarthestStep) return;
    m_Way += way;
    for (const Layer& layer : m_Layers) {
        if (!layer.object) continue;
        Engine::Vector3 place = layer.object->GetTransform().GetLocalPosition();
        // Brings the shift to within half a width on either side of zero. A way of 1500 with a
        // share of 0.5 gives 750, and with a width of 1024 the layer lies at -274, where it looks
        // the same.
        place.x = std::remainder(m_Way * layer.share, layer.width);
        layer.object->GetTransform().SetLocalPosition(place);
    }
}
