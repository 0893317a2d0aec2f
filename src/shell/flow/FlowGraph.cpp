/*
 * Reads the texts under a path into one graph of views and actions and finds them by key. Read
 * parses all documents first, then takes settings and actions from one after the other, but only
 * collects the views, since a view's base may stand in another document. AddViews builds them at
 * the end. An error on the way ends in Load, which logs it and gives an empty graph, while
 * settings read before the error stay changed.
 */
#include "shell/flow/FlowGraph.h"

#include "engine/base/Log.h"
#include "engine/resources/Resources.h"
#include "shell/flow/FlowAttribute.h"

using Engine::Log;
using Engine::XmlDocument;
using Engine::XmlElement;

FlowGraph FlowGraph::Load(std::string_view path, Settings& settings) {
    try {
        FlowGraph graph;
        graph.Read(path, settings);
        return graph;
    } catch (const std::exception& error) {
        Log::Error("The flow graph '{0}' isn't loaded. {1}", path, error.what());
        return {};
    }
}

void FlowGraph::Read(std::string_view path, Settings& settings) {
    std::vector<std::unique_ptr<XmlDocument>> documents;
    for (const auto& text : Engine::Resources::LoadAll<Engine::TextResource>(path)) {
        documents.push_back(XmlDocument::Parse(text->GetText(), text->GetPath()));
        if (!documents.back()) throw std::runtime_error(text->GetPath() + " can't be read.");
    }
    if (documents.empty()) throw std::runtime_error("There is no such text.");

    std::vector<XmlElement> views;
    // Reset for each load, unlike the other settings, so an offset from an earlier graph no longer
    // counts.
    settings.HasOverlayOffset = false;
    for (const auto& document : documents) {
        const XmlElement root = document->Root();
        // The present value is the fallback, so among several documents the last one that has the
        // attribute wins.
        const auto read = [&](const char* name, auto& setting) { setting = FlowAttribute::Read(root, name, setting); };
        read("clearActionQueue", settings.ClearActionQueue);
        read("loadingDepth", settings.LoadingDepth);
        read("overlayDepth", settings.OverlayDepth);
        read("popupDepth", settings.PopupDepth);
        read("popupDepthOffset", settings.PopupDepthOffset);
        read("overlayOffset", settings.OverlayOffset);
        settings.HasOverlayOffset |= root.Has("overlayOffset");
        settings.FallbackView = root.Attribute("fallbackView", settings.FallbackView.c_str());

        for (const XmlElement& element : root.Children("action")) {
            auto action = std::make_shared<ActionNode>(element);
            if (Actions.Has(action->Key))
                Log::Information("An action with the key {0} already exists in the FlowManager", action->Key);
            else
                Actions.Set(action->Key, action);
        }
        for (const XmlElement& element : root.Children("view"))
            views.push_back(element);
    }
    AddViews(std::move(views));
}

// In as many passes as it takes until every view's base is there.
void FlowGraph::AddViews(std::vector<XmlElement> elements) {
    while (!elements.empty()) {
        // What is added leaves the list. If C is based on B and B on A, the order C, B, A takes
        // three passes: A, then B, then C.
        const size_t added = std::erase_if(elements, [this](const XmlElement& element) {
            const std::string base = element.Attribute("base", "");
            const auto baseView = FindView(base);
            if (!base.empty() && !baseView) return false;
            auto view = std::make_shared<ViewNode>(element, baseView.get());
            if (Views.Has(view->Key)) {
                Log::Warning("A view with the key {0} already exists", view->Key);
                return false;
            }
            Views.Set(view->Key, view);
            return true;
        });
        // A pass that adds nothing can't be followed by a better one, as when two views are each
        // other's base. Without this stop the loop would never end.
        if (added > 0) continue;
        Log::Error(
            "There are remaining views to be added, however no more views can be qualified. Fix your inheritance "
            "hierarchies! The first one: {0}",
            elements.front().Place());
        return;
    }
}

std::shared_ptr<const ViewNode> FlowGraph::FindView(std::string_view key) const {
    // The caller shares the node, so a routine that holds one can go on after another graph has
    // taken this one's place.
    const auto* view = Views.Find(key);
    return view ? *view : nullptr;
}

std::shared_ptr<const ActionNode> FlowGraph::FindAction(std::string_view key) const {
    const auto* action = Actions.Find(key);
    return action ? *action : nullptr;
}

bool FlowGraph::HasAction(std::string_view key) const {
    return Actions.Has(key) ||
           std::ranges::any_of(Views, [&](const auto& view) { return view.second->GetAction(key); });
}

std::string FlowGraph::GetViewKeyForSceneName(std::string_view name) const {
    for (const auto& [key, view] : Views)
        if (view->Name == name) return key;
    return "";
}
