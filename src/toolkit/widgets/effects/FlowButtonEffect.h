#pragma once
// Leads to another screen when its button is released. The configuration may name another action.

#include "engine/base/Value.h"
#include "toolkit/widgets/effects/ZUIButtonEffect.h"

class FlowButtonEffect : public ZUIButtonEffect {
public:
    static void Describe(Engine::Class<FlowButtonEffect>& type);

    // <parameters><Item key="SECTION">Help</Item></parameters>; the checker refuses a key that stands twice.
    using Parameters = Engine::OrderedMap<std::string>;
    // Without an action, or without a flow manager, nothing happens.
    static void TriggerFlowAction(std::string_view action, const Parameters& parameters);
    static Engine::Table ToDictionary(const Parameters& parameters);

    const std::string& Action() const { return m_Action; }
    void SetAction(std::string_view action) { m_Action = action; }

protected:
    void OnButtonReleased(IZUIButton& button) override { TriggerFlowAction(m_Action, m_Parameters); }
    void OnConfigurationUpdated(const ZuvekUIConfiguration& config) override;

    std::string m_Action;
    Parameters m_Parameters;
};
