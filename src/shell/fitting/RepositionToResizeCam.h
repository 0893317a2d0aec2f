#pragma once
// Keeps an object at its edge of the screen, or at its share of it, when a camera shows more or less of the world.
// Scenes are laid out for 1024 x 768 units.

#include "engine/base/Event.h"
#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

namespace Engine {
class Camera;
}

class RepositionToResizeCam : public Engine::Component {
public:
    enum class eAxis { X_AND_Y, X_ONLY, Y_ONLY };
    static void Describe(Engine::Class<RepositionToResizeCam>& type);

    // Told after every new place.
    Engine::Event<> PositionUpdated;

    virtual void Refresh(bool forceReposition);
    void ForceRefresh() { Refresh(true); }

protected:
    void OnCreated() override;
    void OnUpdate() override { Refresh(false); }

    virtual void Setup();
    virtual Engine::Vector2 GetVisibleSize() const;
    virtual Engine::Vector3 GetNewPosition(Engine::Vector2 visible) const;
    virtual bool ShouldReposition() const { return true; }
    void Reposition();

    Engine::Vector3 m_StartPosition; // as its scene has it

private:
    void OnCameraSizeChanged() { Refresh(false); }

    Engine::Ref<Engine::Camera> m_Camera; // the interface's, if the scene names none
    eAxis m_RepositionAxis = eAxis::X_AND_Y;
    Engine::Vector2 m_DefaultSize{1024.0f, 768.0f};
    float m_TweakOffset = 0.0f;
    bool m_UseAbsolutePosition = false; // at its distance from the edge, not at its share of the screen
    bool m_RespectSafeArea = false;

    Engine::Vector2 m_VisibleSize; // at the last new place
    bool m_Initialized = false;
};
inline Engine::EnumMembers MembersOf(RepositionToResizeCam::eAxis) {
    return {{"X_AND_Y", 0}, {"X_ONLY", 1}, {"Y_ONLY", 2}};
}
