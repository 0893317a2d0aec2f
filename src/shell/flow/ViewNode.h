#pragma once
// A screen, as the flow graph describes it: which scene holds it, what it is told, where it leads.

#include "shell/flow/ActionNode.h"

struct ViewNode {
    // A view can build on another one: what it doesn't say itself is taken from there.
    explicit ViewNode(const Engine::XmlElement& element, const ViewNode* baseView = nullptr);

    // The first one of a key stays.
    void AddParameter(std::string_view key, Engine::Value value);
    void AddAction(std::shared_ptr<const ActionNode> action);
    std::shared_ptr<const ActionNode> GetAction(std::string_view actionKey) const;

    std::string Key;
    std::string Name; // of its scene and of the object at the top of it
    float OverlayOffset = 1.0f;
    std::string DefaultAction; // of the back key
    bool ExitsOnBack = false;  // or it asks whether to leave the game
    bool TrackTelemetry = true;
    bool ClearActionQueue = false;
    std::string ContextName; // for telemetry
    Engine::Table Parameters;
    Engine::OrderedMap<std::shared_ptr<const ActionNode>> Actions;
};
