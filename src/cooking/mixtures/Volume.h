#pragma once
// One level in a bowl that is seen from above: the liquid, the heap, the batter. It puts a picture between an empty and
// a full marker: the first half of the filling makes it grow, the second half raises it.

#include "engine/scene/Component.h"

namespace Engine {
class Renderer;
}

class Volume : public Engine::Component {
public:
    static void Describe(Engine::Class<Volume>& type);

    static constexpr float HALF_RATIO = 0.5f;

    Engine::Transform& Level() const { return *m_Volume; } // what is scaled and moved
    Engine::Renderer* GetLevelRenderer() const;
    Engine::Transform& Empty() const { return *m_Empty; }
    Engine::Transform& Full() const { return *m_Full; }

    float Ratio() const { return m_Ratio; }
    void SetRatio(float ratio);
    bool IsTransfering() const { return m_IsTransfering; }
    void SetTransfering(bool isTransfering);
    // Once stirred, it is the mixture that places it.
    bool IsMixedVolume() const { return m_IsMixedVolume; }
    void SetMixedVolume(bool isMixed) { m_IsMixedVolume = isMixed; }
    void Reset();

protected:
    void OnCreated() override { Reset(); }
    virtual void UpdateRatio();
    // Each from 0 at the marker it starts from to 1 at the full one.
    void Place(const Engine::Transform& start, float grown, float raised);
    void Fill(float grown, float raised);

private:
    Engine::Ref<Engine::Transform> m_Volume, m_Full, m_Empty;
    Engine::Ref<Engine::Transform> m_EmptyTransfer; // in place of the empty one while it is poured out
    bool m_IsMixedVolume = false;
    float m_Ratio = 0.0f;
    bool m_IsTransfering = false;
};

// Grows and rises at once.
class VolumeMixingBowl : public Volume {
protected:
    void UpdateRatio() override { Fill(Ratio(), Ratio()); }
};
