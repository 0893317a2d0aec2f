#pragma once
// Marks in the world for developers, seen while their overlay is shown. Each has an object of its own, which it
// destroys after a while unless it is told to stay.

#include "core/timing/Timer.h"
#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Camera;
class FlatPolygonCollider;
} // namespace Engine
struct ImDrawList;

class Gizmo : public Engine::Component {
public:
    static void Describe(Engine::Class<Gizmo>& type);
    // They see no gizmo at all.
    static std::vector<Engine::Ref<Engine::Camera>>& IgnoredCameras();

    // Both count from its first frame on.
    bool IsAutoDestroy() const { return m_IsAutoDestroy; }
    void SetAutoDestroy(bool isAutoDestroy) { m_IsAutoDestroy = isAutoDestroy; }
    void SetAutoDestroyDelay(float seconds) { m_AutoDestroyDelay = seconds; }
    Engine::Color GetColor() const { return m_Color; }
    void SetColor(Engine::Color color) { m_Color = color; }

    void Hide(float hiddenTime);
    void DestroyGizmo();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnStarted() override;
    void OnUpdate() override;
    virtual void Draw(ImDrawList& list, const Engine::Camera& camera) const {}

    uint32_t GetDrawnColor() const;
    void DrawLines(ImDrawList& list, const Engine::Camera& camera, const std::vector<Engine::Vector3>& points,
                   bool isClosed) const;

private:
    void DrawForAllCameras();
    void Unhide() { m_IsHidden = false; }

    Timer m_HideTimer{0.0f}, m_AutoDestroyTimer{0.0f};
    bool m_IsAutoDestroy = true;
    bool m_IsHidden = false;
    float m_AutoDestroyDelay = 1.0f;
    Engine::Color m_Color = Engine::Color::Clear;
};

class GizmoDot : public Gizmo {
public:
    static void Describe(Engine::Class<GizmoDot>& type);
    float m_Radius = 5.0f;
    Engine::Vector3 m_Position;

protected:
    void Draw(ImDrawList& list, const Engine::Camera& camera) const override;
};

class GizmoLine : public Gizmo {
public:
    static void Describe(Engine::Class<GizmoLine>& type);
    Engine::Vector3 m_BeginPosition, m_EndPosition;

protected:
    void Draw(ImDrawList& list, const Engine::Camera& camera) const override;
};

class GizmoPolygon : public Gizmo {
public:
    static void Describe(Engine::Class<GizmoPolygon>& type);
    Engine::Ref<Engine::FlatPolygonCollider> m_Pollygon2D; // its turn and size don't count

protected:
    void Draw(ImDrawList& list, const Engine::Camera& camera) const override;
};
