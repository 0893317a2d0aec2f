#pragma once
// The tools that carry a colour: bag, press, glazing brush, spread knife. The step's screen owns the one in hand.

#include "techniques/canvases/RevealingTool.h"

class ZuvekSprite;

class IcingTool : public RevealingTool {
public:
    static void Describe(Engine::Class<IcingTool>& type);
    enum class eIcingTool { IcingBag = 0, IcingPen = 1 };

    eIcingTool GetKind() const { return m_IcingTool; }
    Engine::Color GetBrushColor() const { return m_BrushColor; }
    virtual void SetBrushColor(Engine::Color color, bool isSwapProgressive);

private:
    eIcingTool m_IcingTool = eIcingTool::IcingBag;
    std::vector<Engine::Ref<ZuvekSprite>> m_IcingSprites; // white pictures of what is in it
    Engine::Color m_BrushColor;
};

inline Engine::EnumMembers MembersOf(IcingTool::eIcingTool) {
    return {{"IcingBag", int(IcingTool::eIcingTool::IcingBag)}, {"IcingPen", int(IcingTool::eIcingTool::IcingPen)}};
}

// Its plunger goes down and up again for as long as the finger moves.
class IcingPressTool : public IcingTool {
public:
    static void Describe(Engine::Class<IcingPressTool>& type);

    void OnTouchMoved(const TouchEvent& evt) override;

protected:
    virtual void PlayAnimation();

private:
    Engine::Ref<Engine::Transform> m_ObjectToMove, m_PressedPosition, m_UnpressedPosition;
    float m_AnimationPressSpeed = 1.0f, m_AnimationUnpressSpeed = 4.0f; // whole ways a second
    bool m_Pressing = true;
    float m_AnimationRatio = 0.0f;
};

// A brush that drips with its glaze.
class GlazingTool : public IcingTool {
public:
    static void Describe(Engine::Class<GlazingTool>& type);

    void SetBrushColor(Engine::Color color, bool isSwapProgressive) override;

private:
    Engine::Ref<ZuvekSprite> m_GlazeLiquidSprite;
};

// A knife with a dollop on its blade, which melts from one colour into the next.
class SpreadKnifeTool : public IcingTool {
public:
    static void Describe(Engine::Class<SpreadKnifeTool>& type);

    void SetBrushColor(Engine::Color color, bool isSwapProgressive) override;

protected:
    void OnUpdate() override;
    virtual void ApplyColor(Engine::Color color);

private:
    Engine::Ref<ZuvekSprite> m_Spread;
    float m_ColorSwapSpeed = 5.0f; // whole changes a second

    bool m_ChangeColor = false;
    Engine::Color m_ShownColor, m_OldColor;
    float m_ColorSwapRatio = 0.0f;
};
