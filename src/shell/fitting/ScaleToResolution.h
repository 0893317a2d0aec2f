#pragma once
// Scales an object once by how the window's shape differs from the designed one, and shifts it to an edge.

#include "engine/data/FieldType.h"
#include "engine/scene/Component.h"

namespace Engine {
class Camera;
}

class ScaleToResolution : public Engine::Component {
public:
    enum class AnchorPos { NONE, LEFT, RIGHT, BOTTOM, TOP };
    enum class ScaleType { ALL, WIDTH_ONLY, HEIGHT_ONLY };
    static void Describe(Engine::Class<ScaleToResolution>& type);

protected:
    void OnCreated() override;

private:
    Engine::Vector2 m_DefaultSize{1024.0f, 768.0f};
    AnchorPos m_Anchor = AnchorPos::NONE;
    ScaleType m_ScaleType = ScaleType::ALL;
    Engine::Ref<Engine::Camera> m_CameraToUse;
};
inline Engine::EnumMembers MembersOf(ScaleToResolution::AnchorPos) {
    return {{"NONE", 0}, {"LEFT", 1}, {"RIGHT", 2}, {"BOTTOM", 3}, {"TOP", 4}};
}
inline Engine::EnumMembers MembersOf(ScaleToResolution::ScaleType) {
    return {{"ALL", 0}, {"WIDTH_ONLY", 1}, {"HEIGHT_ONLY", 2}};
}
