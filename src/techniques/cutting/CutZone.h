#pragma once
// A place of the rolled dough where a shape is cut out. The dough owns it; the step says in which state it is.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

class HintAnimation;
namespace Engine {
class Collider;
}

class CutZone : public Engine::Component {
public:
    static void Describe(Engine::Class<CutZone>& type);

    enum class eStates {
        IDLE = 0, // it is the next one
        BELOW_CUTTER = 1,
        CUT = 2
    };

    // Chooses the hint: where the cutter belongs, then how it is pressed.
    void SetState(eStates state);
    void StopHints();
    bool Completed() const { return m_Completed; }
    void SetCompleted(bool isCompleted) { m_Completed = isCompleted; }

    Engine::Collider* DraggingZone() const { return m_DraggingZone.Get(); }
    // Of the cutter, in the world: raised, and pressed.
    Engine::Vector3 UpPosition() const;
    Engine::Vector3 DownPosition() const;

protected:
    void OnCreated() override;

private:
    Engine::Ref<Engine::Collider> m_DraggingZone;
    Engine::Ref<Engine::Transform> m_Anchor, m_DownAnchor;
    Engine::Ref<HintAnimation> m_ActionHintAnimation, m_PositionHintAnimation;
    bool m_Completed = false;
};
