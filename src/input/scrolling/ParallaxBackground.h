#pragma once
// Layers behind a tray that move less the farther away they seem.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

class ParallaxObject : public Engine::Component {
public:
    static void Describe(Engine::Class<ParallaxObject>& type);

    enum class eOffsetType { POSITION = 0, TEXTURE = 1 };
    static constexpr float POSITION_PARALLAX_FACTOR = -0.01f;
    static constexpr float TEXTURE_PARALLAX_FACTOR = -1e-6f;

    // How far the tray has been scrolled.
    void SetOffset(Engine::Vector3 offset);
    Engine::Vector3 GetOffset() const { return m_CurrentOffset; }

protected:
    void OnCreated() override;

private:
    float m_ParallaxInfluence = 1.0f;
    eOffsetType m_OffsetType = eOffsetType::POSITION;
    Engine::Vector3 m_DefaultPosition, m_CurrentOffset;
};

class ParallaxBackground : public Engine::Component {
public:
    static void Describe(Engine::Class<ParallaxBackground>& type);

    Engine::Vector3 GetPerspectiveOffset() const { return m_PerspectiveOffset; }
    void SetPerspectiveOffset(Engine::Vector3 offset);

private:
    std::vector<Engine::Ref<ParallaxObject>> m_ParallaxObjects;
    bool m_UseHorizontalParallax = true;
    bool m_UseVerticalParallax = true;
    float m_EffectStrength = 1.0f;
    Engine::Vector3 m_PerspectiveOffset;
};
