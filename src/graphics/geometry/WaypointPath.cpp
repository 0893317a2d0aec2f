/*
 * Keeps the enabled paths in one shared map and hands out their nodes by name. OnEnabled and
 * OnDisabled maintain the map, the static getters look a path up through Find, and what they
 * return is a copy, so a caller may change it freely and later calls of SetNode don't reach it.
 */
#include "graphics/geometry/WaypointPath.h"

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/base/Value.h"
#include "engine/data/Describe.h"
#include "engine/scene/Transform.h"

#include <algorithm>

using Engine::Vector3;

namespace {
Engine::Static<Engine::OrderedMap<Engine::Ref<WaypointPath>>> s_Paths; // by lower-case name
}

void WaypointPath::Describe(Engine::Class<WaypointPath>& type) {
    type.Field("pathName", &WaypointPath::m_PathName);
    type.Field("nodes", &WaypointPath::m_Nodes);
    type.Field("isLocal", &WaypointPath::m_IsLocal);
}

void WaypointPath::OnEnabled() {
    auto& registered = (*s_Paths)[Engine::Text::Lower(m_PathName)];
    // The first path under a name keeps it until it is disabled.
    if (!registered) registered = this;
}

void WaypointPath::OnDisabled() {
    // Another path of the same name may be the registered one.
    const std::string name = Engine::Text::Lower(m_PathName);
    // The name must still be the one that OnEnabled used, or the entry isn't found.
    const auto* registered = s_Paths->Find(name);
    if (registered && *registered == this) s_Paths->Remove(name);
}

WaypointPath* WaypointPath::Find(std::string_view requestedName) {
    const auto* found = s_Paths->Find(Engine::Text::Lower(requestedName));
    if (found && *found) return found->Get();
    Engine::Log::Warning("No path with that name exists! Are you sure you wrote it correctly?");
    return nullptr;
}

std::optional<WaypointPath::Nodes> WaypointPath::GetPath(std::string_view requestedName) {
    const WaypointPath* path = Find(requestedName);
    return path ? std::optional(path->GetWorldSpaceNodes()) : std::nullopt;
}

std::optional<WaypointPath::Nodes> WaypointPath::GetLocalPath(std::string_view requestedName) {
    auto nodes = GetPath(requestedName);
    if (!nodes || nodes->empty()) return nodes;
    // A copy, since the loop changes the first node as well: (2, 0, 0) and (5, 1, 0) become (0, 0,
    // 0) and (3, 1, 0).
    const Vector3 origin = nodes->front();
    for (Vector3& node : *nodes)
        node -= origin;
    return nodes;
}

std::optional<WaypointPath::Nodes> WaypointPath::GetReversePath(std::string_view requestedName) {
    const WaypointPath* path = Find(requestedName);
    return path ? std::optional(Nodes(path->m_Nodes.rbegin(), path->m_Nodes.rend())) : std::nullopt;
}

std::optional<WaypointPath::Nodes> WaypointPath::GetReverseLocalPath(std::string_view requestedName) {
    auto nodes = GetLocalPath(requestedName);
    // Reversed only after the shift, so the nodes stay relative to the authored first one, which
    // now comes last as zero.
    if (nodes) std::reverse(nodes->begin(), nodes->end());
    return nodes;
}

WaypointPath::Nodes WaypointPath::GetWorldSpaceNodes() const {
    Nodes nodes = m_Nodes;
    if (m_IsLocal)
        for (Vector3& node : nodes)
            node = GetTransform().ToWorld(node);
    return nodes;
}

void WaypointPath::SetNode(int index, Vector3 node) {
    if (index >= 0 && index < int(m_Nodes.size())) m_Nodes[index] = node;
}
