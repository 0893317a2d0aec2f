/*
 * Places each new layer on top of the last one that has a box collider, measures whether the pile
 * has passed the upper mark, and answers whether more would fit. Adding a layer parents it,
 * positions it and only then tells it that it has dropped. The order of m_Layers is the order of
 * arrival, and position, stagger and depth are derived from it. m_IsTopReached is measured anew
 * whenever a layer with a collider is placed or a layer is removed.
 */
#include "cooking/tools/blenders/BlenderLayerController.h"

#include "cooking/tools/blenders/BlenderLayer.h"
#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

using namespace Engine;

namespace {

// Of the room that a layer takes, in the world.
struct Extent {
    // The layer must have a BoxCollider, as it is used unchecked. A box 20 high at scale 2 with
    // its centre at y 100 gives a height of 40, from 80 to 120.
    explicit Extent(const BlenderLayer& layer) {
        const BoxCollider& box = *layer.GetComponent<BoxCollider>();
        height = box.GetSize().y * layer.GetTransform().GetScale().y;
        bottom = layer.GetTransform().ToWorld(box.GetCenter()).y - height * 0.5f;
        top = bottom + height;
    }
    float bottom, top, height;
};

} // namespace

void BlenderLayerController::Describe(Class<BlenderLayerController>& type) {
    type.Field("minLayer", &BlenderLayerController::m_MinLayer).Needed();
    type.Field("maxLayer", &BlenderLayerController::m_MaxLayer).Needed();
    type.Field("layerOverlapFactor", &BlenderLayerController::m_LayerOverlapFactor)
        .Field("depthBTWLayers", &BlenderLayerController::m_DepthBTWLayers)
        .Field("stagger", &BlenderLayerController::m_Stagger);
}

void BlenderLayerController::ShowLayers() {
    for (const auto& layer : m_Layers)
        if (layer) layer->Show();
}

void BlenderLayerController::HideLayers(float ratio) {
    for (const auto& layer : m_Layers)
        if (layer && layer->DisappearsOnBlending()) layer->Hide(ratio);
}

// --- In and out

void BlenderLayerController::OnSpecialIngredientAdded(SpecialIngredient& piece) {
    if (auto* layer = dynamic_cast<BlenderLayer*>(&piece)) AddLayer(*layer);
}

void BlenderLayerController::OnSpecialIngredientRemoved(SpecialIngredient& piece) {
    if (auto* layer = dynamic_cast<BlenderLayer*>(&piece)) RemoveLayer(*layer);
}

void BlenderLayerController::AddLayer(BlenderLayer& layer) {
    m_Layers.emplace_back(&layer);
    layer.GetObject().SetParent(&GetObject(), Keep::Nothing);
    PositionLastLayer();
    // Comes after positioning, which may have called RemoveContent; a plain layer then finds no
    // frames and stays hidden.
    layer.OnDropped();
}

void BlenderLayerController::RemoveLayer(BlenderLayer& layer) {
    std::erase(m_Layers, &layer);
    // The layers that remain are not moved, but without this one the pile may be below the mark
    // again.
    CheckReachedTop();
}

// --- The stack

void BlenderLayerController::PositionLastLayer() {
    BlenderLayer& last = *m_Layers.back();
    if (!last.GetComponent<BoxCollider>()) return;
    Vector3 bottom = m_MinLayer->GetPosition();
    // The count includes the new layer, so the first, third and fifth go to the left, the others
    // to the right.
    bottom.x += m_Layers.size() % 2 ? -m_Stagger : m_Stagger;
    const Extent extent(last);
    if (const BlenderLayer* below = GetLastLayerContainingCollider(m_Layers.size() - 1)) {
        const Extent lower(*below);
        const float overlap = lower.height * m_LayerOverlapFactor;
        // The overlap is a share of the lower layer's height. If that is 40, its top is at 140 and
        // the factor is 0.2, the overlap is 8: a layer 30 high starts at 132, but one only 6 high
        // would sink in entirely and starts at 140.
        bottom.y = lower.top - (overlap < extent.height ? overlap : 0.0f);
    }
    // The distance from the layer's bottom to its origin, needed because SetPosition moves the
    // origin. It does not change with the move, so it can be measured beforehand.
    const float lift = last.GetTransform().GetPosition().y - extent.bottom;
    last.GetTransform().SetPosition(bottom + Vector3(0.0f, lift, -m_DepthBTWLayers * float(m_Layers.size() - 1)));
    CheckReachedTop();
    // A layer that passes the mark loses its sprites but stays in the list, and so still counts
    // for the stack.
    if (m_IsTopReached) last.RemoveContent();
}

void BlenderLayerController::CheckReachedTop() {
    const BlenderLayer* last = GetLastLayerContainingCollider(m_Layers.size());
    m_IsTopReached = last && Extent(*last).top > m_MaxLayer->GetPosition().y;
}

BlenderLayer* BlenderLayerController::GetLastLayerContainingCollider(size_t count) const {
    // Searches from the newest down, past empty references and layers without a box. A count of 0
    // gives null.
    while (count-- > 0)
        if (m_Layers[count] && m_Layers[count]->GetComponent<BoxCollider>()) return m_Layers[count].Get();
    return nullptr;
}

Vector3 BlenderLayerController::GetLastLayerPosition() const {
    return m_Layers.empty() ? m_MinLayer->GetPosition() : m_Layers.back()->GetTransform().GetPosition();
}

bool BlenderLayerController::IsExceedingOnAdd(float layerHeight) const {
    const BlenderLayer* last = GetLastLayerContainingCollider(m_Layers.size());
    // The overlap is not deducted, so the answer leans towards full: with the top at 90 and the
    // mark at 100, a layer of 15 is refused although an overlap of 8 would bring it to 97. With no
    // measured layer the answer is no.
    return m_IsTopReached || (last && Extent(*last).top + layerHeight > m_MaxLayer->GetPosition().y);
}
