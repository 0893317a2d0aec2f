#pragma once
// A box of three pieces that grows with what it holds: one end piece moves away, the middle one fills the gap.

#include "engine/scene/Component.h"

namespace Engine {
class Transform;
}

class ScalableBox : public Engine::Component {
public:
    static void Describe(Engine::Class<ScalableBox>& type);
    void UpdateBoxSize(float contentSize);

protected:
    void OnStarted() override;

private:
    float Measure(const Engine::Ref<Engine::SceneObject>& piece) const;

    float m_ExtraPct = 0.2f;    // room around the content, as a part of it
    float m_DefaultSize = 0.0f; // of the content at the start; 0: as authored
    Engine::Ref<Engine::SceneObject> m_LeftPiece, m_MiddlePiece, m_RightPiece;
    Engine::Ref<Engine::Transform> m_ExpendAnchor; // where the moving end goes
    bool m_IsExpendingRight = true;                // or left
    bool m_StretchTexture = false;                 // or repeat it as often as needed
    bool m_ExpandVertically = false;               // measure heights
    float m_InitialSize = 0.0f, m_MiddleSize = 0.0f;
};
