#pragma once
// Tells others of the canvas's passes in which it takes part: one after it is enabled, and one after each ForceRebuild.
// Owned by its scene object.

#include "engine/base/Event.h"
#include "engine/canvas/CanvasUpdates.h"
#include "engine/scene/Component.h"

class CanvasElementEvents : public Engine::Component, public Engine::CanvasElement {
public:
    Engine::Event<> Rebuilt; // in each phase
    Engine::Event<> LayoutCompleted, GraphicUpdateCompleted;

    // Lays out its rectangle at once.
    void ForceRebuild();

protected:
    void OnEnabled() override { Engine::CanvasUpdates::RequestLayout(*this); }
    void OnDisabled() override { Engine::CanvasUpdates::Cancel(*this); }

private:
    void Rebuild(Engine::RebuildPhase) override { Rebuilt.Raise(); }
    void OnLayoutCompleted() override { LayoutCompleted.Raise(); }
    void OnGraphicsCompleted() override { GraphicUpdateCompleted.Raise(); }
};
