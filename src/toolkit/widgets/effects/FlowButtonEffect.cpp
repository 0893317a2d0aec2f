/*
 * Hands an action and its parameters to the flow manager on release. The action is the one from
 * the screen's data until a configuration names another.
 */
#include "toolkit/widgets/effects/FlowButtonEffect.h"

#include "engine/data/Describe.h"
#include "shell/flow/FlowManager.h"
#include "toolkit/widgets/ZuvekUIConfiguration.h"

void FlowButtonEffect::Describe(Engine::Class<FlowButtonEffect>& type) {
    type.Base<ZUIButtonEffect>().Field("action", &FlowButtonEffect::m_Action);
    type.Field("parameters", &FlowButtonEffect::m_Parameters);
}

void FlowButtonEffect::TriggerFlowAction(std::string_view action, const Parameters& parameters) {
    // The manager is asked for only once it is known to exist, and the table is built only when it
    // will be sent.
    if (!action.empty() && !FlowManager::IsInstanceNull())
        FlowManager::Instance().TriggerAction(action, ToDictionary(parameters));
}

Engine::Table FlowButtonEffect::ToDictionary(const Parameters& parameters) {
    Engine::Table table;
    for (const auto& [key, value] : parameters)
        table.Set(key, value);
    return table;
}

void FlowButtonEffect::OnConfigurationUpdated(const ZuvekUIConfiguration& config) {
    const ButtonEffectsSettings* settings = FindSettings(config);
    // Overwrites the action itself, so a later configuration that names none keeps the last one
    // set.
    if (settings && !settings->FlowAction().empty()) m_Action = settings->FlowAction();
}
