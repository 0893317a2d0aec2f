#pragma once
// Windows for developers on top of the game, drawn with Dear ImGui. Owned by the frame loop; F1 shows and hides them.
// Whoever has something to show listens to Drawing() and calls ImGui from there.

#include "engine/base/Event.h"
#include "engine/base/FrameSystem.h"
#include "engine/graphics/device/Painter.h"

#include <memory>

union SDL_Event;
struct ImDrawCmd;
struct ImDrawList;
struct ImGuiContext;

namespace Engine {

class Material;

class DeveloperOverlay final : public FrameSystem {
public:
    DeveloperOverlay();
    ~DeveloperOverlay() override;

    static Event<>& Drawing();
    void SetShown(bool isShown);
    void Render() override;

private:
    void TakeEvent(const SDL_Event& event);
    void Start();
    void Draw(const ImDrawList& list, const ImDrawCmd& command);

    bool m_IsShown = false;
    ImGuiContext* m_Context = nullptr;
    std::shared_ptr<Material> m_Material;
    float m_FrameTimes[120] = {};
    int m_Frame = 0;
    int64_t m_Allocations = 0;
};

} // namespace Engine
