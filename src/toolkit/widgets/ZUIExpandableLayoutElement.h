#pragma once
// The part of a row that slides open to its content's size and shut again, pushing what follows it in the layout.
// Owned by its scene object.

#include "engine/animation/Easing.h"
#include "toolkit/widgets/ZUIElements.h"

class CanvasElementEvents;

class ZUIExpandableLayoutElement : public ZUILayoutElement {
public:
    static void Describe(Engine::Class<ZUIExpandableLayoutElement>& type);
    static constexpr int RAM_THRESHOLD_FOR_ANIMATIONS = 1024; // MB

    Engine::Event<> OpenStarted, Opened;
    Engine::Event<> Closed; // also after each layout that its events report while it is closed

    // Each slides the whole way, wherever the last slide was.
    void Open();
    void Close();
    // Measures anew. For whoever has changed its content.
    void UpdateConstraints();
    // While it slides it is neither.
    bool IsOpen() const;
    bool IsClosed() const;

protected:
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

private:
    Engine::Vector2 MeasureContent();
    void Interpolate(float ratio);
    void SetContentActive(bool isActive);
    void OnOpenCompleted();
    void OnCloseCompleted();
    void OnLayoutCompleted() { m_WasLayoutRebuilt = true; }

    bool m_MatchContentWidth = false, m_MatchContentHeight = false;
    Engine::Ease m_CloseEaseType = Engine::Ease::QuadIn, m_OpenEaseType = Engine::Ease::QuadOut;
    float m_CloseDuration = 0.25f, m_OpenDuration = 0.25f;
    float m_ClosedWidth = 300.0f, m_ClosedHeight = 0.0f;
    float m_OpenedWidth = 300.0f, m_OpenedHeight = 300.0f;
    std::vector<Engine::Ref<Engine::SceneObject>> m_ToggleObjects; // switched off while it is closed

    Engine::Ref<CanvasElementEvents> m_CanvasElementEvents;
    bool m_WasLayoutRebuilt = false;
    bool m_IsOpening = false;
};
