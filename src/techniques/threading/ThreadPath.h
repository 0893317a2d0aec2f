#pragma once
// The shape of one lace: its curve, the part of it that may be used, how pieces pack there, and the zone in which a
// dropped piece belongs to it. It stands below its lace.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"
#include "techniques/threading/LaceLayout.h"

#include <string>

class CubicBezierCurve;
class ZuvekSprite;
namespace Engine {
class Collider;
}

class ThreadPath : public Engine::Component {
public:
    static void Describe(Engine::Class<ThreadPath>& type);
    using eAlignment = LaceLayout::eAlignment;

    ZuvekSprite* Sprite() const { return m_Sprite.Get(); }
    CubicBezierCurve& Bezier() const { return *m_Bezier; }
    CubicBezierCurve* DecorationRailBezier() const { return m_DecorationRailBezier.Get(); }
    Engine::Transform* DecorationAnchor() const { return m_DecorationAnchorPoint.Get(); }
    eAlignment Alignment() const { return m_Alignment; }
    float MinRatio() const { return m_MinRatio; }
    float MaxRatio() const { return m_MaxRatio; }
    float ThreadableObjectSpeedModifier() const { return m_ThreadableObjectSpeedModifier; }
    const std::string& Id() const { return m_Id; }
    void SetId(std::string_view id) { m_Id = id; }

    // The curve lies in the world: it has to be built again when the lace has moved.
    virtual void BuildBezier();
    virtual bool IsInSafeZone(Engine::Vector2 point) const;
    // Its picture keeps its texture. A path that names no material changes nothing.
    virtual void SetMaterial(std::string_view materialPath);

private:
    Engine::Ref<ZuvekSprite> m_Sprite;
    Engine::Ref<Engine::Collider> m_SafeZone; // a flat one
    Engine::Ref<CubicBezierCurve> m_Bezier, m_DecorationRailBezier;
    Engine::Ref<Engine::Transform> m_DecorationAnchorPoint;
    eAlignment m_Alignment = eAlignment::MIDDLE;
    float m_MinRatio = 0.0f, m_MaxRatio = 1.0f;
    float m_ThreadableObjectSpeedModifier = 1.0f;
    std::string m_Id;
};
