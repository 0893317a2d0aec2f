#pragma once
// A named list of nodes along which the value tweens move things. Owned by its scene object;
// found by name while it is enabled.

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
template <class T>
class Class;
}

class WaypointPath : public Engine::Component {
public:
    using Nodes = std::vector<Engine::Vector3>;
    static void Describe(Engine::Class<WaypointPath>& type);

    // In the world, from the first enabled path of this name in upper or lower case. None, with a line in the log,
    // if there is none.
    static std::optional<Nodes> GetPath(std::string_view requestedName);
    static std::optional<Nodes> GetLocalPath(std::string_view requestedName);   // seen from the first node
    static std::optional<Nodes> GetReversePath(std::string_view requestedName); // the nodes as they were authored
    static std::optional<Nodes> GetReverseLocalPath(std::string_view requestedName);

    Nodes GetWorldSpaceNodes() const;
    Engine::Vector3 GetLastNode() const { return m_Nodes.empty() ? Engine::Vector3() : m_Nodes.back(); }
    void SetNode(int index, Engine::Vector3 node);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    static WaypointPath* Find(std::string_view requestedName);

    std::string m_PathName;
    Nodes m_Nodes{{}, {}};
    bool m_IsLocal = false;
};
