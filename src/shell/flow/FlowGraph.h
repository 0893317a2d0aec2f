#pragma once
// All screens and the ways between them. Its text may be one file, or a folder with a file for each family of screens.
// Owned by the flow manager.

#include "shell/flow/ViewNode.h"

struct FlowGraph {
    // What a later graph doesn't say stays as an earlier one had it.
    struct Settings {
        bool ClearActionQueue = true;
        float LoadingDepth = -75.0f;
        float OverlayDepth = -2.9f;
        float PopupDepth = -3.0f;
        float PopupDepthOffset = -1.0f; // for each view below the popup
        float OverlayOffset = 0.0f;     // from the present view; counts only if the graph has it
        bool HasOverlayOffset = false;
        // Where a change ends that failed and left no view, once the player has been there; until then the last view is
        // loaded anew.
        std::string FallbackView;
    };

    // Empty after a fault, which is logged with its place: half a graph would lead the player into nowhere.
    static FlowGraph Load(std::string_view path, Settings& settings);

    std::shared_ptr<const ViewNode> FindView(std::string_view key) const;
    std::shared_ptr<const ActionNode> FindAction(std::string_view key) const;
    // Whether any view knows it.
    bool HasAction(std::string_view key) const;
    // The first view that this scene holds; empty if none does.
    std::string GetViewKeyForSceneName(std::string_view name) const;

    Engine::OrderedMap<std::shared_ptr<const ViewNode>> Views;
    Engine::OrderedMap<std::shared_ptr<const ActionNode>> Actions; // those that every view knows

private:
    void Read(std::string_view path, Settings& settings);
    void AddViews(std::vector<Engine::XmlElement> elements);
};
