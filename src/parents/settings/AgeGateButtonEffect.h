#pragma once
// The base of what a button of the parents' section does behind the gate, and the two that hand over to a manager.
// Owned by their scene objects. Only the toolkit's signed configuration can take the gate away.

#include "parents/gate/AgeGate.h"
#include "parents/preferences/SettingsConfiguration.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

class AgeGateButtonEffect : public ZUIButtonEffect, public ISettingsConfigurable {
public:
    static void Describe(Engine::Class<AgeGateButtonEffect>& type);

    void SetConfiguration(const SettingsConfiguration& configuration) override;
    bool UseAgeGate() const { return m_UseAgeGate; }
    void SetUseAgeGate(bool isUsed) { m_UseAgeGate = isUsed; }
    AgeGate::eChallengeType ChallengeType() const { return m_ChallengeType; }
    // Only kept: the gate always opens by its own action.
    const std::string& AgeGateFlowAction() const { return m_AgeGateFlowAction; }
    void SetAgeGateFlowAction(std::string_view action) { m_AgeGateFlowAction = action; }

protected:
    void OnButtonReleased(IZUIButton& button) override;
    void OnConfigurationUpdated(const ZuvekUIConfiguration& config) override;

    // Asked before the gate. Whoever says no tells the player why.
    virtual bool ArePreconditionsSatisfied() { return true; }
    virtual void OnAgeGateCancellation() {}
    virtual void OnAgeGateFailure() {}
    virtual void OnAgeGateSuccess() {}

    const SettingsConfiguration* m_Configuration = nullptr; // none outside of the parents' section

private:
    std::string m_AgeGateFlowAction = "GO_TO_AGE_GATE";
    AgeGate::eChallengeType m_ChallengeType = AgeGate::eChallengeType::DEFAULT;
    bool m_ShowLeavingAgeGate = true, m_UseAgeGate = true;
};

class MoreAppsButtonEffect : public AgeGateButtonEffect {
protected:
    bool ArePreconditionsSatisfied() override;
    void OnAgeGateSuccess() override;
};

class RateThisAppButtonEffect : public AgeGateButtonEffect {
protected:
    bool ArePreconditionsSatisfied() override;
    void OnAgeGateSuccess() override;
};
