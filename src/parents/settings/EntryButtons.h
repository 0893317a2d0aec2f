#pragma once
// Sprite buttons by which a screen of the game leads to the parents' section; each names its flow action.
// Owned by their scene objects.

#include "gameui/buttons/ActionUIButton.h"
#include "parents/gate/AgeGate.h"

// Asks the gate first. It does nothing while an advertisement or the page of other games shows.
class InfoMenuButton : public UIButton {
public:
    static void Describe(Engine::Class<InfoMenuButton>& type);

    void OnButtonFire() override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnMoreAppsTapped() { m_IsMoreAppsNotOpened = false; }
    void OnMoreAppsClosed() { m_IsMoreAppsNotOpened = true; }
    void Enter();

    AgeGate::eChallengeType m_AgeGateChallengeType = AgeGate::eChallengeType::DEFAULT;
    bool m_ShowLeavingAgeGate = true;
    bool m_IsMoreAppsNotOpened = true;
};

// Leaves the gate to whatever its action leads to.
class ParentsCornerButton : public ActionUIButton {
public:
    std::string GetTelemetryLocation() const { return ""; }
};
