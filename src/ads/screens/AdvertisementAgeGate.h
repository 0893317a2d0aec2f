#pragma once
// The older gate before ads. It no longer asks anything: it counts as passed, and leads on to the menu.

#include "parents/gate/legacy/LegacyAgeGateViews.h"

class AdvertisementAgeGate : public BirthYearAgeGateView {
public:
    static void Describe(Engine::Class<AdvertisementAgeGate>& type);

protected:
    void OnCreated() override;
    void OnLateUpdate() override;

    virtual const char* NextViewKey() const { return "GO_TO_MAIN_MENU"; }

private:
    Engine::Ref<Engine::SceneObject> m_AgeGateObject, m_MessageBox;
    bool m_IsLeaving = false;
};
