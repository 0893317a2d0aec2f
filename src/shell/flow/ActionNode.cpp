/*
 * Builds an action from its XML element. A flag whose attribute is missing or empty keeps its
 * member's default, and text that can't be converted raises an error. The parameters are gathered
 * last, and the first value of a key stays.
 */
#include "shell/flow/ActionNode.h"

#include "engine/base/Log.h"
#include "shell/flow/FlowAttribute.h"

ActionNode::ActionNode(const Engine::XmlElement& element)
    : Key(element.Attribute("key", "")), View(element.Attribute("view", "")) {
    using FlowAttribute::Read;
    Loading = Read(element, "loading", Loading);
    Popup = Read(element, "popup", Popup);
    Reload = Read(element, "reload", Reload);
    Reposition = Read(element, "reposition", Reposition);
    Overlay = Read(element, "overlay", Overlay);
    Queue = Read(element, "queue", Queue);
    UnstackAllPopup = Read(element, "unstackAllPopup", UnstackAllPopup);
    UnstackPreviousPopup = Read(element, "unstackPreviousPopup", UnstackPreviousPopup);
    // Goes in before the element's own parameters, so one with the key ACTION can't replace it and
    // is only logged.
    AddParameter(ACTION_PARAM, Key);
    for (const Engine::XmlElement& parameter : element.Children("parameter"))
        AddParameter(parameter.Attribute("key", ""), FlowAttribute::ReadParameter(parameter));
}

void ActionNode::AddParameter(std::string_view key, Engine::Value value) {
    if (Parameters.Has(key))
        Engine::Log::Information("A parameter with the key {0} already exists in the action {1}", key, Key);
    else
        Parameters.Set(key, std::move(value));
}
