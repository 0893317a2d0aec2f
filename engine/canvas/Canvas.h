#pragma once
// Shows all graphics below its object, in the order of the hierarchy, and finds the one under a finger.
// Cameras draw it among the other renderers, by its depth. Owned by its scene object.

#include "engine/canvas/CanvasSurroundings.h"
#include "engine/data/FieldType.h"
#include "engine/graphics/renderers/Renderer.h"

namespace Engine {

class CanvasGroup;
class RectMask;

// In front of everything, in front of its camera, or where its object stands. The first two fill the camera's view.
enum class RenderMode { ScreenOverlay = 0, ScreenCamera = 1, World = 2 };
inline EnumMembers MembersOf(RenderMode) {
    return {{"ScreenOverlay", 0}, {"ScreenCamera", 1}, {"World", 2}};
}

class Canvas : public Renderer {
public:
    static void Describe(Class<Canvas>& type);

    RenderMode GetRenderMode() const { return m_RenderMode; }
    // The rectangle keeps the size that it had last.
    void SetRenderMode(RenderMode mode);
    const Ref<Camera>& GetCamera() const { return m_Camera; }
    void SetCamera(Camera* camera);
    // The one that was set, else the last one to draw it; none if no camera does.
    Camera* FindCamera() const;

    // The frontmost graphic that a finger there hits, on any canvas; none if there is none.
    static const Graphic* FindHit(Vector2 pixel);
    // Those whose place follows a camera take it now. For the frame loop.
    static void FitAllToViews();

    // Something came, went, or changed its place in the hierarchy.
    static void MarkStructureChanged();
    static const std::shared_ptr<Material>& GetPlainMaterial();

    Bounds GetBounds() const override;
    void Draw(Painter& painter, const Camera& camera) override;

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    // A group or a mask, and what it stands in.
    struct Frame {
        int parent;
        Ref<CanvasGroup> group;
        Ref<RectMask> mask;
    };
    struct Entry {
        Ref<Graphic> graphic;
        int frame;
    };
    void FitToView();
    void UpdateStructure();
    void Collect(const SceneObject& object, int frame);
    void UpdateSurroundings();
    const Graphic* FindHitOnThis(const Camera& camera, Vector2 pixel);

    RenderMode m_RenderMode = RenderMode::World;
    Ref<Camera> m_Camera;
    uint32_t m_StructureVersion = 0;
    std::vector<Frame> m_Frames;
    std::vector<Entry> m_Entries;                   // in the order of drawing
    std::vector<CanvasSurroundings> m_Surroundings; // of each frame
};

} // namespace Engine
