#pragma once
// Keeps a tray's hint, or the place where it begins, over the entry that lies nearest to where the scene puts it:
// trays differ in how many entries they show, and a hand between two of them teaches nothing.

#include "engine/scene/Component.h"

class TrayController;

class NearestEntry : public Engine::Component {
protected:
    void OnCreated() override;
    void OnUpdate() override;

private:
    Engine::Ref<TrayController> m_Tray;
    float m_Wanted = 0.0f;
};
