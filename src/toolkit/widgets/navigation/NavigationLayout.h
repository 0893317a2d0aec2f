#pragma once
// Links a screen's widgets for keys and remote controls: each group among itself, and the screen's own layout between
// the groups. Owned by their scene objects.

#include "engine/canvas/Selectable.h"

class CanvasElementEvents;

class NavigationGroup : public Engine::Component {
public:
    // At and below its object, also those that are switched off.
    const std::vector<Engine::Ref<Engine::Selectable>>& Selectables() const { return m_Selectables; }
    void UpdateChildSelectables();
    // Each that takes part in navigation gets its nearest neighbours in this group.
    void UpdateNavigationLinks();

protected:
    void OnCreated() override { UpdateChildSelectables(); }

private:
    std::vector<Engine::Ref<Engine::Selectable>> m_Selectables;
};

class NavigationLayout : public Engine::Component {
public:
    static void Describe(Engine::Class<NavigationLayout>& type);

    virtual void UpdateNavigationLinks() = 0;
    // Links now, and again in every layout that those events report. With authored ones it does so when it starts.
    virtual void Initialize(CanvasElementEvents* canvasElementEvents);

protected:
    void OnStarted() override;
    void OnDestroyed() override { ClearCanvasElementEvents(); }

private:
    void ClearCanvasElementEvents();

    Engine::Ref<CanvasElementEvents> m_CanvasElementEvents;
};

// Settings that a screen may carry; nothing reads them.
class ScrollInputModifier : public Engine::Component {
public:
    static void Describe(Engine::Class<ScrollInputModifier>& type);

private:
    float m_ScrollActionsPerSecond = 100.0f, m_ScrollRepeatDelay = 0.5f;
};
