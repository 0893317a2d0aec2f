#pragma once
// The round hollows in which a tray's entries lie. They scroll with the cells, and stay when an entry is pulled out
// or throbs. It stands in the tray's template and makes a slot for each cell.

#include "engine/scene/Component.h"

#include <memory>
#include <vector>

class TrayDataController;
namespace Engine {
class Template;
}

class TraySlots : public Engine::Component {
public:
    static void Describe(Engine::Class<TraySlots>& type);

protected:
    void OnLateUpdate() override;

private:
    Engine::Ref<TrayDataController> m_TrayDataController;
    std::shared_ptr<Engine::Template> m_Slot;
    float m_WidestEntry = 130.0f; // what is wider lies on the bare tray
    std::vector<Engine::Ref<Engine::SceneObject>> m_Slots;
};
