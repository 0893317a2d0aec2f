#pragma once
// What the player holds while he paints a canvas: its picture follows the finger, and it makes the noise. It paints
// nothing itself; the step's screen, which owns it, hands its brush to the canvases.
// It is touched at the collider beside it, which usually covers the whole table.

#include "input/touch/TouchableComponent.h"
#include "recipes/items/ApplianceTool.h"

#include <optional>

namespace Engine {
class AudioClip;
class Texture;
class Transform;
} // namespace Engine

class RevealingTool : public ApplianceTool, public ITouchable {
public:
    static void Describe(Engine::Class<RevealingTool>& type);

    const std::shared_ptr<Engine::Texture>& GetBrushTexture() const { return m_BrushTexture; }
    float GetInLineBrushScale() const { return m_InLineBrushScale; }
    float GetOutLineBrushScale() const { return m_OutLineBrushScale; }
    Engine::Transform* GetToolVisual() const { return m_ToolVisual.Get(); }

    bool IsDragging() const { return m_FingerId.has_value(); }
    // It is heard only while it paints, not while it is held beside the dish.
    void SetPainting(bool isPainting);
    bool IsPainting() const { return m_IsPainting; }
    // Its picture lies there now, and goes back there after a while without a finger.
    void RestAt(Engine::Vector3 position);
    // Off, it lets go of the finger and lies still.
    void EnableAppliance(bool isEnabled) override;

    bool OnTouchBegan(const TouchEvent& evt) override;
    void OnTouchMoved(const TouchEvent& evt) override;
    void OnTouchEnded(const TouchEvent& evt) override;

protected:
    using Clip = std::shared_ptr<Engine::AudioClip>;

    void OnStarted() override;
    void OnUpdate() override;
    void OnDestroyed() override;

    virtual void PlaySFX();
    virtual void PlayNextSFX();
    virtual void StopSFX();

private:
    void MoveTo(const TouchEvent& evt);
    void Follow(float seconds);
    void LetGo();

    std::vector<Clip> m_RandomSFX; // one after another, while it paints
    Clip m_SFXStart, m_SFXLoop, m_SFXEnd;
    TouchHandler::Priority m_TouchPriority = TouchHandler::Priority::Lowest;
    bool m_SwallowsTouches = false;
    bool m_UseMultiTouches = true;
    float m_InLineBrushScale = 1.0f, m_OutLineBrushScale = 1.0f;
    std::shared_ptr<Engine::Texture> m_BrushTexture;
    Engine::Ref<Engine::Transform> m_ToolVisual;
    float m_RestDelay = 0.7f;    // seconds
    float m_RestSpeed = 7.0f;    // how briskly it glides back; 0: it stays where it was left
    float m_FollowSpeed = 18.0f; // and how briskly it comes to a new finger

    std::unique_ptr<TouchableComponent> m_TouchableComponent;
    std::optional<int> m_FingerId; // of several fingers the latest holds it
    std::optional<Engine::Vector2> m_RestPosition;
    Engine::Vector2 m_FingerPosition, m_WayToFinger; // the rest of it
    float m_TimeLeftAlone = 0.0f;
    bool m_IsApplianceEnabled = true;
    bool m_IsPainting = false;
    bool m_SFXIsPlaying = false, m_LoopIsPlaying = false;
};
