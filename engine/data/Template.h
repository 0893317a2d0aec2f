#pragma once
// An authored object with all below it, ready to be copied into the world as often as needed.
// It sleeps: its fields can be read as data, but none of its hooks ever runs.

#include "engine/resources/Resources.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class Template final : public Resource {
public:
    static const ResourceKind Kind;

    explicit Template(std::unique_ptr<SceneObject> root) : m_Root(std::move(root)) {}

    const SceneObject& GetRoot() const { return *m_Root; }
    // A live copy, named with "(Clone)" at its end.
    SceneObject& Make(SceneObject* parent = nullptr, Keep keep = Keep::Local) const {
        return m_Root->Copy(parent, keep);
    }

private:
    std::unique_ptr<SceneObject> m_Root;
};

} // namespace Engine
