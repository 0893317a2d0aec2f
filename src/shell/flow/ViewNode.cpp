/*
 * Reads one view of the flow graph from its XML element, filling gaps from a base view if there is
 * one. Its own parameters and actions are added first and the base's after them; as the first of a
 * key stays, the view's own win.
 */
#include "shell/flow/ViewNode.h"

#include "engine/base/Log.h"
#include "shell/flow/FlowAttribute.h"

ViewNode::ViewNode(const Engine::XmlElement& element, const ViewNode* baseView) {
    // Looks first at the element, then at the same field of the base view, and ends with an empty
    // string.
    const auto inherited = [&](const char* attribute, std::string ViewNode::* field) {
        return element.Attribute(attribute, baseView ? baseView->*field : "");
    };
    using FlowAttribute::Read;
    Key = inherited("key", &ViewNode::Key);
    Name = inherited("name", &ViewNode::Name);
    DefaultAction = inherited("defaultAction", &ViewNode::DefaultAction);
    // Read as text, to tell a missing attribute from a false one. With a base that says true, a
    // missing attribute gives true and "false" gives false; without a base, anything but "true" is
    // false.
    const std::string exitsOnBack = element.Attribute("exitsOnBack", "");
    ExitsOnBack = exitsOnBack.empty() && baseView ? baseView->ExitsOnBack : exitsOnBack == "true";
    ContextName = element.Attribute("contextName", "");
    // A view with a name of its own doesn't take over the base's context. If the base has the
    // context "Kitchen", a view named "Pantry" gets "Pantry", and one without a name attribute
    // gets "Kitchen".
    if (ContextName.empty()) ContextName = baseView && !element.Has("name") ? baseView->ContextName : Name;
    OverlayOffset = Read(element, "overlayOffset", OverlayOffset);
    TrackTelemetry = Read(element, "trackTelemetry", TrackTelemetry);
    ClearActionQueue = Read(element, "clearActionQueue", ClearActionQueue);

    for (const Engine::XmlElement& parameter : element.Children("parameter"))
        AddParameter(parameter.Attribute("key", ""), FlowAttribute::ReadParameter(parameter));
    for (const Engine::XmlElement& action : element.Children("action"))
        AddAction(std::make_shared<ActionNode>(action));
    if (!baseView) return;
    // The action nodes are shared with the base view, not copied, which is why they are const.
    for (const auto& [key, action] : baseView->Actions)
        AddAction(action);
    for (const auto& [key, value] : baseView->Parameters)
        AddParameter(key, value);
}

void ViewNode::AddParameter(std::string_view key, Engine::Value value) {
    if (Parameters.Has(key))
        Engine::Log::Information("A parameter with the key {0} already exists in the view {1}", key, Key);
    else
        Parameters.Set(key, std::move(value));
}

void ViewNode::AddAction(std::shared_ptr<const ActionNode> action) {
    if (Actions.Has(action->Key))
        Engine::Log::Information("An action with the key {0} already exists in the view {1}", action->Key, Key);
    else
        Actions.Set(action->Key, action);
}

// Null for an unknown key, so callers have to test the result.
std::shared_ptr<const ActionNode> ViewNode::GetAction(std::string_view actionKey) const {
    const auto* action = Actions.Find(actionKey);
    return action ? *action : nullptr;
}
