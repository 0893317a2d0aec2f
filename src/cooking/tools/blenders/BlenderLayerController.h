#pragma once
// Stacks the layers of a jar from its bottom up, each a little into the one below, for as long as there is room.
// It stands in the jar, and owns none of them.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class BlenderLayer;
class SpecialIngredient;

class BlenderLayerController : public Engine::Component {
public:
    static void Describe(Engine::Class<BlenderLayerController>& type);

    static constexpr float LAYER_OVERLAP_FACTOR = 0.2f;
    static constexpr float Z_DISTANCE_BTW_LAYERS = 0.5f;

    const std::vector<Engine::Ref<BlenderLayer>>& Layers() const { return m_Layers; } // the oldest first

    virtual void ShowLayers();
    virtual void HideLayers(float ratio);
    // Pieces that are no layers are left alone. A layer that leaves, leaves a gap.
    virtual void OnSpecialIngredientAdded(SpecialIngredient& piece);
    virtual void OnSpecialIngredientRemoved(SpecialIngredient& piece);
    // Where the next thing lands.
    virtual Engine::Vector3 GetLastLayerPosition() const;
    virtual bool IsExceedingOnAdd(float layerHeight) const;

protected:
    virtual void AddLayer(BlenderLayer& layer);
    virtual void RemoveLayer(BlenderLayer& layer);
    virtual void PositionLastLayer();
    virtual void CheckReachedTop();

private:
    // Among so many of the oldest.
    BlenderLayer* GetLastLayerContainingCollider(size_t count) const;

    float m_LayerOverlapFactor = LAYER_OVERLAP_FACTOR;
    float m_DepthBTWLayers = Z_DISTANCE_BTW_LAYERS;
    float m_Stagger = 0.0f; // small things lie so far to the left and to the right by turns
    Engine::Ref<Engine::Transform> m_MinLayer, m_MaxLayer;
    std::vector<Engine::Ref<BlenderLayer>> m_Layers;
    bool m_IsTopReached = false;
};
